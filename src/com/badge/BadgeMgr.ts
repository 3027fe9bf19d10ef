import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { single } from 'engine';
import type { Badge } from './Badge';
import { BaseBadgeMgr } from './BaseBadgeMgr';
import { registerChecks } from './badgeChecks';
import { growTree } from './badgeTree';

/** The game's numbered red dots. */
export class BadgeMgr extends BaseBadgeMgr {
  static get ins() {
    return single(BadgeMgr);
  }

  /** Names of the change events that somebody asked for; no others are raised. */
  private readonly badgeEnum2Key = new Map<number, string>();
  /** Function of the main menu → its dot. */
  private readonly _menuType2Badges = new Map<number, number>();

  protected override initBadge() {
    growTree(this);
  }
  protected override initBadgeFun() {
    registerChecks(this);
  }

  /** The event that tells of a dot's changes, for those who listen to it. */
  getChangeEventKey(id: number): string;
  /** The same, but nothing when nobody asked for the event yet. */
  getChangeEventKey(id: number, isCreated: boolean): string | undefined;
  getChangeEventKey(id: number, isCreated = true): string | undefined {
    if (isCreated) this.badgeEnum2Key.set(id, `badge_change_${id}`);
    return this.badgeEnum2Key.get(id);
  }

  /** Lets a button of the main menu follow a dot. */
  bindMenuType(id: number, menuType: number) {
    const badge = this._badgeMap.get(id);
    if (badge) badge.menuType = menuType;
    this._menuType2Badges.set(menuType, id);
  }
  getBadgeEnumByMenuType(menuType: number): number {
    return this._menuType2Badges.get(menuType) ?? 0;
  }
  getMenuTypeState(menuType: number): boolean {
    const id = this.getBadgeEnumByMenuType(menuType);
    return id > 0 && this.getStateByBadgeName(id);
  }

  updateRedByEnum(id: number) {
    this.updateByEnum(id);
  }
  updateAllEvent() {
    for (const id of this._badgeMap.keys()) this.updateBadgeState(id);
  }

  override badgeChanged({ redName, state, menuType }: Badge) {
    const key = this.getChangeEventKey(redName, false);
    try {
      if (key) this.event(key);
    } finally {
      if (menuType > 0) GameMenuModel.ins.setRed(menuType, state ? 1 : 0);
    }
  }
}
