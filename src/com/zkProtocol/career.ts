import { int, map, message, text } from 'com/common/connect/structure/declare';

// Counters of the player's career, by record; the numbers are texts.

export class SM_CareerLoad extends message(3601, { careerMap: map(int, text) }) {}
export class SM_CareerUpdate extends message(3602, { careerMap: map(int, text) }) {}
