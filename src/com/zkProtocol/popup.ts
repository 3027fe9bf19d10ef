import { list, message } from 'com/common/connect/structure/declare';
import { PopUpMessageVo } from './player';

// Entries for the pop-up buttons of the main screen.

export class SM_PopUpCPMessage extends message(-1147, { messageVos: list(() => PopUpMessageVo) }) {}
