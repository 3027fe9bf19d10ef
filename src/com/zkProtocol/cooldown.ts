import { long, message, text } from 'com/common/connect/structure/declare';

export class SM_PublicCoolDownUpdate extends message(-3103, { coolDownType: text, cdTime: long }) {}
