import { int, long, map, message, record } from 'com/common/connect/structure/declare';

export class SeasonTimeVO extends record({ type: int, openTime: long, closeTime: long }) {}

export class SM_SeasonOpenAndEndTime extends message(3901, { seasonTimeMap: map(int, SeasonTimeVO) }) {}
