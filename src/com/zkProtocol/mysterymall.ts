import { int, long, map, message } from 'com/common/connect/structure/declare';

export class SM_MysteryMallInfo extends message(1801, { refreshGoods: map(int, int), nextRefreshTime: long }) {}
