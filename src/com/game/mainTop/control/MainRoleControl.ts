import { sortRows } from 'ResourceSystem/data/rows';
import type { Pair } from 'ResourceSystem/row';
import { HorseModel } from 'com/game/horse/HorseModel';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NpcCfgObj } from 'com/game/map/vo/NpcCfgObj';
import { PlayerControl } from 'com/game/player/control/PlayerControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { EventDispatcher, Handler, single } from 'engine';

/** Every martial soul has a stretch of this width on the main strip. */
export const STRETCH_WIDTH = 1024;
const BIRTH_Y = 420;
const WALKING_SPEED = 200602;
/** With a missing speed the character would never arrive. */
const USUAL_SPEED = 200;

/** Where things stand on the main strip. Raises "CLICK_AGAIN". */
export class MainRoleControl extends EventDispatcher {
  static get ins() {
    return single(MainRoleControl);
  }

  /** The martial souls in the order of their stretches. */
  readonly dezarMapIdArr: readonly number[];
  /** Left edge of each martial soul's stretch. */
  readonly dezarId2OffsetPosX: ReadonlyMap<number, number>;
  /** Music of each stretch, 0 for none. */
  readonly bgmIdArr: readonly number[];
  readonly defaultMainRoleSpeed = ConfigValueHelper.getNumber(WALKING_SPEED);

  /** The player tapped the box while one was being opened. */
  isClickAgain = false;
  isSell = false;
  /** On the way to another martial soul. */
  isGotoExchange = false;

  constructor() {
    super();
    const souls = sortRows(SettingCfgObj.ins.getPlayerExchangeCfg(), ({ mapSort }) => mapSort);
    this.dezarMapIdArr = souls.map(({ id }) => id);
    this.dezarId2OffsetPosX = new Map(souls.map(({ id }, i) => [id, i * STRETCH_WIDTH]));
    this.bgmIdArr = souls.map(({ bgmId }) => bgmId);
  }

  /** Pixels a second. */
  get mainRoleSpeed(): number {
    const speed = HorseModel.ins.isOnHorse ? HorseModel.ins.moveSpeed : this.defaultMainRoleSpeed;
    return speed > 0 ? speed : USUAL_SPEED;
  }

  getOffsetPosX(dezarId: number): number {
    return this.dezarId2OffsetPosX.get(dezarId) ?? 0;
  }
  /** Where the character stands to open boxes. */
  get birthPosX(): number {
    return this.getBirthPosX(PlayerModel.ins.dezarId);
  }
  getBirthPosX(dezarId: number): number {
    return this.getOffsetPosX(dezarId) + place(soulOf(dezarId)?.rolePos, 0);
  }
  getBirthPosY(_dezarId: number): number {
    return BIRTH_Y;
  }
  getBgmId(stretch: number): number | undefined {
    return this.bgmIdArr[stretch];
  }
  getNpcPosX(npcId: number): number {
    const npc = NpcCfgObj.ins.getNpcById(npcId);
    return npc ? this.getOffsetPosX(npc.mapDezarId) + npc.px : 0;
  }

  /** 0 for a martial soul without a desk. */
  getDezarDeskSpineId(dezarId: number): number {
    return soulOf(dezarId)?.bgSpine ?? 0;
  }
  getDezarDeskPosX(dezarId: number): number {
    return this.getOffsetPosX(dezarId) + place(soulOf(dezarId)?.deskPos, 0);
  }
  getDezarDeskPosY(dezarId: number): number {
    return place(soulOf(dezarId)?.deskPos, 1);
  }
  /** Timer and picture quality of the figures in the scene. */
  getTimerType(): number {
    return 1;
  }
  getQualityLevel(): number {
    return 3;
  }

  /** Walks to another martial soul, to become it. */
  gotoPlayerExchange(dezarId: number) {
    MainTopControl.ins.interruptOpenBox();
    const arrived = Handler.create(this, this.exchange, [dezarId]);
    // Marked afterwards: the mark keeps others from walking.
    if (MainTopControl.ins.move(this.getBirthPosX(dezarId), arrived)) this.isGotoExchange = true;
  }
  private exchange(dezarId: number) {
    PlayerControl.ins.tocRoleDezar(dezarId);
    this.isGotoExchange = false;
  }

  onSell() {
    this.isSell = true;
  }
}

function soulOf(dezarId: number) {
  return SettingCfgObj.ins.getPlayerExchangeById(dezarId);
}

function place(position: Pair | undefined, axis: 0 | 1): number {
  return position?.[axis] ?? 0;
}
