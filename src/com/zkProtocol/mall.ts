import { int, map, message } from 'com/common/connect/structure/declare';

export class SM_MallGVGRecord extends message(-2704, { buyTimes: map(int, int) }) {}
