import { int, map, message } from 'com/common/connect/structure/declare';

// Purchases in the shop of the alliance war.

export class SM_MallGVGRecord extends message(-2704, {
  buyTimes: map(int, int), // by shop row
}) {}
