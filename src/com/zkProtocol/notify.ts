import { message } from 'com/common/connect/structure/declare';
import { I18nUtils } from './model';

// Notices of the server.

export class SM_Notify_Message extends message(-1001, { infos: () => I18nUtils }) {}
