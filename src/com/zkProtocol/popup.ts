import { list, message } from 'com/common/connect/structure/declare';
import { PopUpMessageVo } from './player';

export class SM_PopUpCPMessage extends message(-1147, { messageVos: list(() => PopUpMessageVo) }) {}
