import { pending, type Sprite, single } from 'engine';

/** The game's numbered red dots. */
export class BadgeMgr {
  static get ins() {
    return single(BadgeMgr);
  }

  onInit(): void {
    return pending('BadgeMgr.onInit');
  }
  /** Shows the dot of that id on a node, for as long as its owner lives. */
  regBadgeCom(_id: number, _host: Sprite, _owner: object, _x = 0, _y = 0): void {
    return pending('BadgeMgr.regBadgeCom');
  }
  uniBadgeCom(_owner: object): void {
    return pending('BadgeMgr.uniBadgeCom');
  }
}
