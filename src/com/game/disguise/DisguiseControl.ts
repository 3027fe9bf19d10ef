/*
 * Joins the tables, the owned entries, the badges and the requests to the server for the screens,
 * which reach them all through `ins`. A screen selects an entry with `setId`, and the others learn
 * of it by event. The lookups of heads, titles and figures ask the tables and fall back to usual
 * pictures when a row is missing. One shared timer drives the countdowns that screens register by
 * key.
 */
import { BagModel } from 'com/game/bag/model/BagModel';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { EventDispatcher, type Handler, single, timer } from 'engine';
import { DisguiseType, USUAL_HEAD } from './codes';
import { DisguiseCfgObj } from './DisguiseCfgObj';
import { DisguiseModel } from './DisguiseModel';
import { DisguiseProtocol } from './DisguiseProtocol';
import { DisguiseRed } from './DisguiseRed';

const USUAL_FRAME = 'skins/disguise_quality1.png';
const USUAL_FIGURE = 30001;
const USUAL_SOUL = 3;
const COUNTDOWN_MS = 1000;

/**
 * Skins, heads and titles. Raises "UPDATE_INFO" when the player wears something else, "UPDATE_INFO_CHANGE" at any
 * change, and "UPDATE_ITEM_SELECT" with the entry that a screen has selected.
 */
export class DisguiseControl extends EventDispatcher<'UPDATE_INFO' | 'UPDATE_INFO_CHANGE' | 'UPDATE_ITEM_SELECT'> {
  static get ins() {
    return single(DisguiseControl);
  }

  // What the screens leave for each other.
  static isAuto = false;
  static toStar = false;
  static toStarFunc = () => {};

  /**
   * The parts receive a control whose later fields are not set yet. Their constructors may keep
   * it, but must not read `model` or `red` from it.
   */
  readonly config: DisguiseCfgObj = new DisguiseCfgObj(this);
  readonly model: DisguiseModel = new DisguiseModel(this);
  readonly red: DisguiseRed = new DisguiseRed(this);
  readonly protocol = new DisguiseProtocol();
  /** The selected entry. */
  id = 0;
  private readonly countdowns = new Map<string | number, Handler>();

  constructor() {
    super();
    // A change in the bag can make a next level payable, which the badges show.
    BagModel.ins.on('BAG_UPDATE', this, this.updateRed);
  }

  updateRed() {
    this.red.updateRed();
  }
  setRedData(ids: readonly number[] | null) {
    this.red.setRedData(ids);
  }
  hasRed(id: number): boolean {
    return this.red.hasRed(id);
  }
  /** Sets nothing: it is the check of the badge. */
  setRed(): boolean {
    return ReddotControl.ins.GetValue(ReddotConst.Disguise) > 0;
  }

  setId(id: number) {
    // The id is set first, because clearing the mark may raise "UPDATE_INFO_CHANGE", and its
    // listeners should find the new selection.
    this.id = id;
    this.model.clearNew(id);
    this.event('UPDATE_ITEM_SELECT', id);
  }
  /** The entry to select when a tab opens. */
  getSelectIndex(type: number, subtype: number, preferredId = 0): number | undefined {
    const ids = this.config.getEntries(type, subtype).map(({ id }) => id);
    // An entry with a badge wins over the preferred one, and that over the first. With 3, 5 and 8,
    // a badge on 8 and 5 preferred, it is 8. A tab without entries gives undefined.
    return ids.find((id) => this.hasRed(id)) ?? (ids.includes(preferredId) ? preferredId : ids[0]);
  }

  getSpineById(skin: number): number {
    return this.getSpineByDezar(skin, PlayerModel.ins.dezarId);
  }
  /** The figure of a skin outside the main scene. */
  getSpineByDezar(skin: number, dezarType: number): number {
    // Covers both an unknown skin and one without a look for this martial soul.
    return this.config.formatSpineData(skin, dezarType)?.spine ?? USUAL_FIGURE;
  }
  getMainSpineByDezar(skin: number, dezarType: number): number {
    return this.config.formatSpineData(skin, dezarType)?.mainSpine ?? USUAL_FIGURE;
  }

  getCurrHead(): string | null {
    return this.getPlayerHeadById(this.model.currHead);
  }
  getPlayerHeadById(head: number): string | null {
    const row = this.config.getCfgById(head);
    return row ? this.config.formatRes(row) : USUAL_HEAD;
  }
  /** Null for the head that is a player's own picture. */
  getHeadById(head: number, dezarType?: number): string | null {
    const row = this.config.getCfgById(head);
    if (!row) return USUAL_HEAD;
    // A type of 0 counts as absent, so the player's own martial soul is used, and if that is 0
    // too, the usual one, with an error logged.
    return this.config.getResByCfg(row, dezarType || PlayerModel.ins.dezarId || missingSoul('getHeadById'));
  }
  getHeadBgById(head: number): string {
    const row = this.config.getCfgById(head);
    // An id that belongs to a skin or a title gets the usual frame too.
    return row?.type === DisguiseType.HEAD ? this.config.formatIconBg(row) : USUAL_FRAME;
  }

  /** Null for an unknown title, and for one that `getEffById` shows. */
  getTitleById(title: number, dezarType?: number): string | null {
    const row = this.config.getCfgById(title);
    return row ? this.config.getResByCfg(row, dezarType || missingSoul('getTitleById')) : null;
  }
  getEffById(title: number): string | null {
    const effect = this.config.getCfgById(title)?.effect;
    return effect ? ResourceNames.getEffectUrl(effect) : null;
  }

  formatGuard(slot: { item?: { itemModelId: number } | null } | null | undefined): number | null {
    return slot?.item?.itemModelId ?? null;
  }

  // The countdowns of the screens.

  setTimeHandler(key: string | number, callback: Handler) {
    const replaced = this.countdowns.get(key);
    // The handler replaced under a key is released here. Registering the same one again must not
    // release it, as it goes on running.
    if (replaced !== callback) replaced?.recover();
    this.countdowns.set(key, callback);
  }
  openLoopTime() {
    // This drops the countdowns registered so far, so a screen must start the loop before it sets
    // its handlers.
    this.clearLoopTime();
    timer.loop(COUNTDOWN_MS, this, this.updateTime);
  }
  updateTime() {
    for (const callback of this.countdowns.values()) callback.run();
  }
  clearLoopTime() {
    // Handlers are released before the map forgets them, since nothing here could reach them
    // later.
    for (const callback of this.countdowns.values()) callback.recover();
    this.countdowns.clear();
    timer.clear(this, this.updateTime);
  }
}

function missingSoul(caller: string): number {
  console.error(`${caller}: no martial soul`);
  return USUAL_SOUL;
}
