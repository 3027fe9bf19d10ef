import { int, long, record } from 'com/common/connect/structure/declare';

// Item records of an older bag. No message carries them.

export class Item extends record({ itemModeId: int, num: int, state: int, deprecatedTime: long, onlyId: long }) {
  isNew = false;
}

export class AUCTIONITEM extends Item {}
export class BAPTIZESTONE extends Item {}
export class Fruit extends Item {}
export class Gem extends Item {}
export class Jewel extends Item {}
export class Medicine extends Item {}
export class NotUseProps extends Item {}
export class OnHookCard extends Item {}
export class PROPADD extends Item {}
export class Pandora extends Item {}
export class Resetstatsscroll extends Item {}
