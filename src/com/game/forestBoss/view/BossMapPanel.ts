import type { long } from 'com/common/connect/utils/long';
import { RoleConst } from 'com/game/battleVision/constant/RoleConst';
import { FlyNumber } from 'com/game/battleVision/view/FlyNumber';
import { Flight, Style } from 'com/game/battleVision/view/FlyNumberConst';
import type { BossPlayerVO } from 'com/game/dungeon/vo/BossPlayerVO';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { UserObj } from 'com/game/model/UserObj';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { BossMapPanelUI } from 'com/ui/BossMapPanelUI';
import { ROLE_LINES } from 'com/ui/BossRoleUI';
import { ToolKit } from 'com/utils/ToolKit';
import type { Place } from 'com/utils/toolkit/geometry';
import type { NeutralBossPlayerVO } from 'com/zkProtocol/packet';
import { type Box, Handler, Loader, loader, Point, type Sprite, Tween, timer } from 'engine';
import { ForestBossControl } from '../control/ForestBossControl';
import { roomPictures } from '../model/ForestBossCfgObj';
import { FULL_HP, type MapForestBossPkHpVo } from '../model/records';
import { BossRole, HP_BAR_WIDTH } from './BossRole';
import { BossRoleList } from './BossRoleList';
import { bossRecord, playerRecord } from './roleRecords';

const LAYER_KIND = 261;
const TICK_MS = 30;
const SORT_TICKS = 10;
const BOSS = { x: 420, y: 510, actTicks: 62, hitChance: 0.3 };
const HP_BOX = { x: -42, y: -98 };
/** Players come from the left, and from a little below their place; far below it where that is low. */
const ENTRANCE = { left: 160, spreadX: 50, spreadY: 100, lowPlace: 860, farBelow: 500 };
const HIT = { delay: 600, x: -40, y: -90 };
const WEAPON = { fromX: 20, fromY: -100, aimRaise: 20, landRaise: 10, delay: 200, flight: 200 };
const NUMBERS = { atlas: 'res/flynumber.json', priority: 1, x: 180, y: -30 };
const FACING_RIGHT = 90;
// biome-ignore format: a table
const STAND_POINTS: readonly Place[] = [
  { x: 113, y: 565 }, { x: 225, y: 334 }, { x: 230, y: 646 },
  { x: 111, y: 411 }, { x: 44, y: 473 }, { x: 61, y: 652 },
  { x: 320, y: 680 }, { x: 53, y: 357 }, { x: 422, y: 666 },
];

/** Draws a boss room: the boss, the players around him, and a show of fighting. `DungeonForestBoss` says who is there. */
export class BossMapPanel extends BossMapPanelUI {
  /** The places of the others, and the player's own. */
  readonly posArr = STAND_POINTS;
  readonly mainposArr: Place = { x: 226, y: 489 };
  /** Each player attacks at one of so many ticks. */
  readonly attackTime = 40;
  /** The places that are taken, by their index; and who has which, by the text of his id. */
  readonly standPointDic = new Map<number, Place>();
  readonly standPointIdDic = new Map<string, number>();
  monsterRole: BossRole | null = null;
  _OwnerId: long | null = null;
  m_pkHps: ReadonlyMap<string, MapForestBossPkHpVo> = new Map();
  isStop = false;
  /** Ticks of the depth sort, of the players' attacks, and of the boss's. */
  layoutCount = 0;
  attackCount = 0;
  attackCount1 = 0;
  playingHiddenWeaponEffList: VMCView[] = [];

  constructor() {
    super();
    this.layerKind = LAYER_KIND;
    this.isBlur = this.isNeedMask = this.isCanClose = this.isNeedBackPressedClose = false;
    this.startScale = 1;
  }

  override onFirstLoad() {
    this.centerX = 0;
  }

  override onOpen() {
    const control = ForestBossControl.ins;
    this.centerY = Number.NaN;
    this.bottom = 0;
    this.winbg.on('click', this, this.onClickBg);
    timer.loop(TICK_MS, this, this.__enterFrame);
    loader.load(NUMBERS.atlas, null, null, 'atlas', NUMBERS.priority);
    if (control.curCfg) [this.bg.skin, this.bg1.skin] = roomPictures(control.curCfg);
    control.on('PLAYER_CHANGE_HP', this, this.updatePlayerHp);
  }

  override onClose() {
    this.isStop = false;
    for (const weapon of [...this.playingHiddenWeaponEffList]) this.dropWeapon(weapon);
    timer.clearAll(this);
    this.standPointDic.clear();
    this.standPointIdDic.clear();
    for (const role of BossRoleList.ins.roles.values()) this.release(role);
    BossRoleList.ins.reset();
    ForestBossControl.ins.off('PLAYER_CHANGE_HP', this, this.updatePlayerHp);
  }

  /** Keeps taps from what lies below. */
  onClickBg() {}

  setPkHps(records: ReadonlyMap<string, MapForestBossPkHpVo>) {
    this.m_pkHps = records;
  }
  getPkVo(playerId: long): MapForestBossPkHpVo | undefined {
    return this.m_pkHps.get(String(playerId));
  }
  setOwnerId(playerId: long | null) {
    this._OwnerId = playerId;
  }
  stop() {
    this.isStop = true;
  }
  setMonsterDead() {
    this.monsterRole?.setAct('dead');
  }

  /**
   * Lets a living player walk in if there is a place for him; one who is there takes the new record. Once the scene has
   * stopped nobody walks, and a newcomer would stay where he appears.
   */
  createPlayers(player: NeutralBossPlayerVO) {
    const { playerId } = player;
    const record = this.getOrUpdateBossPlayerVO(player);
    const present = BossRoleList.ins.getRole(playerId);
    if (present) {
      present.info = record;
      return;
    }
    const hp = this.getPkVo(playerId);
    if (this.isStop || (hp && hp.curHp <= 0) || this.standPointIdDic.has(String(playerId))) return;
    const place = record.isMine ? this.mainposArr : this.takeStandPoint(playerId);
    if (!place) return;
    const role = this.addRole(record, entranceOf(place));
    role.once('complete', this, this.onArrive, [role]);
    role.pathByCoo(place.x, place.y, 0, false);
    if (hp) this.updatePlayerHp(hp);
  }

  createMonster(monsterId: number, levelText: string) {
    const record = bossRecord(monsterId, levelText);
    if (record?.playerId) this.removePlayer(record.playerId);
    this.monsterRole = record && this.addRole(record, BOSS);
  }

  removePlayer(playerId: long) {
    const role = BossRoleList.ins.getRole(playerId);
    if (!role) return;
    const index = this.standPointIdDic.get(String(playerId));
    if (index !== undefined) this.standPointDic.delete(index);
    this.standPointIdDic.delete(String(playerId));
    BossRoleList.ins.removeRole(role);
    this.release(role);
  }

  getOrUpdateBossPlayerVO(player: NeutralBossPlayerVO): BossPlayerVO {
    return playerRecord(player);
  }
  createByInfo(record: BossPlayerVO): BossRole {
    const role = new BossRole();
    role.info = record;
    role.setAct('stand');
    return role;
  }
  /** The index of the first free place; -1 when all are taken. */
  getUnStandPoint(): number {
    return this.posArr.findIndex((_, index) => !this.standPointDic.has(index));
  }

  /** Only the player's own avatar has a bar. It reaches the new value just when the challenge ends. */
  updatePlayerHp({ id, curHp, delayTime }: MapForestBossPkHpVo) {
    const role = BossRoleList.ins.getRole(id);
    if (!role || !UserObj.ins.checkIsMyPlayer(id) || !ForestBossControl.ins.curDungeon) return;
    const width = (HP_BAR_WIDTH * curHp) / FULL_HP;
    const remaining = delayTime - ToolKit.getServerTimeMS();
    role.hpBox.visible = true;
    Tween.clearAll(role.hpBar);
    if (remaining > 0) Tween.to(role.hpBar, { width }, remaining);
    else role.hpBar.width = width;
  }

  updateDamge(damage: number) {
    const label = this.monsterRole?.name_txt;
    if (!label?.isOnStage || !Loader.getRes(NUMBERS.atlas)) return;
    const number = FlyNumber.createItem();
    const sign = `flynumber/${Style.DAMAGE}_reduce`;
    number.SetDataByDamage(label, NUMBERS.x, NUMBERS.y, Flight.ASIDE, Style.DAMAGE, String(Math.abs(damage)), [sign]);
    number.DoFly();
  }

  /** Throws a ball of fire from a view at somebody who stands at the target. */
  PlayHiddenWeaponFlyEffect(source: Sprite, target: Place | null) {
    if (!target) return;
    const start = this.boxBackEffect.toLocal(source.toGlobal(new Point(WEAPON.fromX, WEAPON.fromY)));
    const [x, y] = [target.x + RoleConst.HIT_PIVOT_X, target.y + RoleConst.HIT_PIVOT_Y - WEAPON.aimRaise];
    const weapon = this.boxBackEffect.addChild(VMCView.createVMC()).pos(start.x, start.y);
    weapon.rotation = (Math.atan2(y - start.y, x - start.x) * 180) / Math.PI;
    weapon.updatePose(ResourceNames.getUCEffectUrl('fire_ball'), FACING_RIGHT);
    this.playingHiddenWeaponEffList.push(weapon);
    const landed = Handler.create(this, this.onWeaponLanded, [weapon]);
    Tween.to(weapon, { x, y: y - WEAPON.landRaise }, WEAPON.flight, null, landed, WEAPON.delay);
  }

  __enterFrame() {
    if (this.isStop) return;
    this.attackCount = this.attackCount > this.attackTime ? 0 : this.attackCount + 1;
    for (const role of BossRoleList.ins.roles.values()) {
      role.loop();
      this.carryParts(role);
      if (!role.isBoss && role.isArrive && role.arriveTime === this.attackCount) {
        role.playHiddenWeapon();
        this.hitBossSoon();
      }
    }
    this.layoutCount = (this.layoutCount + 1) % SORT_TICKS;
    if (this.layoutCount === 0) sortByDepth(this.boxSpineBottom);
    this.attackCount1 = (this.attackCount1 + 1) % BOSS.actTicks;
    if (this.attackCount1 === 0) this.monsterRole?.setAct(Math.random() < BOSS.hitChance ? 'hit' : 'attack');
  }

  private takeStandPoint(playerId: long): Place | null {
    const index = this.getUnStandPoint();
    if (index < 0) return null;
    this.standPointDic.set(index, this.posArr[index]);
    this.standPointIdDic.set(String(playerId), index);
    return this.posArr[index];
  }

  private addRole(record: BossPlayerVO, { x, y }: Place): BossRole {
    const role = this.boxSpineBottom.addChild(this.createByInfo(record)).pos(x, y);
    BossRoleList.ins.addRole(role);
    return role;
  }

  private release(role: BossRole) {
    role.off('complete', this, this.onArrive);
    role.stopPath();
    role.recover();
  }

  private onArrive(role: BossRole) {
    role.isArrive = true;
    role.arriveTime = Math.max(1, Math.ceil(this.attackTime * Math.random()));
  }

  /** Names lie above all figures and shadows below them, so these parts follow their avatar in layers of their own. */
  private carryParts(role: BossRole) {
    const { x, y } = role;
    const top = y - role.NameHeight;
    put(role.name_txt, this.boxTopTxtView, x + ROLE_LINES.x, top + ROLE_LINES.name);
    put(role.serverName_txt, this.boxTopTxtView, x + ROLE_LINES.x, top + ROLE_LINES.server);
    put(role.allianceTxt, this.boxTopTxtView, x + ROLE_LINES.x, top + ROLE_LINES.alliance);
    put(role.hpBox, this.boxTopView, x + HP_BOX.x, top + HP_BOX.y);
    put(role.shadow, this.boxBackEffect, x, y);
    role.setTitleVis(this._OwnerId?.equal(role.info?.playerId) ?? false);
  }

  /** Several blows are under way at once, so none replaces another. */
  private hitBossSoon() {
    timer.once(HIT.delay, this, this.showHit, null, false);
  }

  private showHit() {
    if (!this.monsterRole?.isOnStage) return;
    const effect = this.monsterRole.addChild(VMCView.createVMC()).pos(HIT.x, HIT.y);
    effect.updatePose(ResourceNames.getEffectUrl('eff_hit'), FACING_RIGHT, null, false, true, true);
  }

  private onWeaponLanded(weapon: VMCView) {
    this.dropWeapon(weapon);
    this.hitBossSoon();
  }

  private dropWeapon(weapon: VMCView) {
    this.playingHiddenWeaponEffList = this.playingHiddenWeaponEffList.filter((other) => other !== weapon);
    Tween.clearAll(weapon);
    if (weapon.parent === this.boxBackEffect) weapon.recover();
  }
}

function entranceOf({ x, y }: Place): Place {
  const { left, spreadX, spreadY, lowPlace, farBelow } = ENTRANCE;
  const stray = spreadY * Math.random();
  return { x: x - left - spreadX * Math.random(), y: y > lowPlace ? y + farBelow - stray : y + stray };
}

function put(part: Sprite, layer: Box, x: number, y: number) {
  if (part.parent !== layer) layer.addChild(part);
  part.pos(x, y);
}

/** What stands lower comes to the front; equals keep their order. Mostly nothing has to move. */
function sortByDepth(layer: Box) {
  const depthAt = (index: number) => (layer.getChildAt(index) as Sprite).y;
  for (let i = 1; i < layer.childCount; i++) {
    let place = i;
    while (place > 0 && depthAt(place - 1) > depthAt(i)) place--;
    if (place !== i) layer.setChildIndex(layer.getChildAt(i) as Sprite, place);
  }
}
