import { MapUtils } from 'com/ai/utils/path/MapUtils';
import { tile2Coo } from 'com/ai/utils/path/tiles';
import { GugeAni } from 'com/f1/ui/GugeAni';
import { TimerType } from 'com/game/battleVision/constant/codes';
import { clearEffects } from 'com/game/battleVision/view/effects';
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import type { BossPlayerVO } from 'com/game/dungeon/vo/BossPlayerVO';
import { MapObj } from 'com/game/map/model/MapObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { BossRoleUI } from 'com/ui/BossRoleUI';
import { ToolKit } from 'com/utils/ToolKit';
import { distance, getPointForwardPoint, getRandomInt, type Place } from 'com/utils/toolkit/geometry';
import { Box, Browser, Handler, Image, Tween, timer } from 'engine';
import { nearestFreePlace, searchWay, stepAlong, tileOf } from './ways';

export type Act = 'stand' | 'run' | 'attack' | 'hit' | 'dead';

export const HP_BAR_WIDTH = 80;
const Animation = { IDLE: 0, ATTACK: 1, DEATH: 5 };
const SHAKE = { angle: 35, out: 30, rest: 20, back: 200 };
const BOSS_NAME_HEIGHT = 70;
const BOSS_PRIORITY = 2;
const FIGURE_QUALITY = 2;
const WANDER_SECONDS = { least: 5, most: 29 };
const LOOKS = {
  boss: { color: '#FFFFF2', strokeColor: '#BD3C2F', fontSize: 18, shadow: 2 },
  own: { color: '#6FFF65', strokeColor: '#077545', fontSize: 16, shadow: 1 },
  other: { color: '#FFFFF2', strokeColor: '#5C5C5C', fontSize: 16, shadow: 1 },
};

/** A player or the boss in a boss room. It walks by the wall clock, and raises "complete" when it arrives. */
export class BossRole extends BossRoleUI {
  /** Pixels a second. */
  static readonly defaultRunSpeed = 360;
  static readonly roleScale = 0.6;

  /** Degrees: 0 up, 90 right, -90 left. */
  direct = 0;
  /** The figure of a player, and that of the boss. */
  roleAni: RoleBaseView | null = null;
  roleSpine: GugeAni | null = null;
  act: Act | null = null;
  /** The scene's notes: it has reached its place, and at which tick of their cycle it attacks. */
  isArrive = false;
  arriveTime = 0;
  readonly hpBox = this.addChild(new Box());
  readonly hpBar: Image;

  /** On a way, or steered. */
  isPathing = false;
  /** The waypoints after the one that it walks to, and the direction of the step to each. */
  path: Place[] = [];
  dirs: number[] = [];
  pathTarget: Place | null = null;
  /** The tile that it was sent to, and the middle of the tile on which the way ends. */
  destinationPX = 0;
  destinationPY = 0;
  armX = 0;
  armY = 0;
  /** Radians; not a number unless it is steered. */
  controlAngle = Number.NaN;

  private record: BossPlayerVO | null = null;
  private isShowed = false;
  /** The stretch to `pathTarget`. */
  private readonly segment = { x: 0, y: 0, startTime: 0, duration: 0 };
  private lastStepTime = 0;

  constructor() {
    super();
    this.hpBox.visible = false;
    this.hpBox.addChild(barPicture('skins/blood_f_bg.png')).setSize(HP_BAR_WIDTH + 2, 13);
    this.hpBar = this.hpBox.addChild(barPicture('skins/blood_f.png')).pos(1, 1).setSize(HP_BAR_WIDTH, 11);
  }

  get info(): BossPlayerVO | null {
    return this.record;
  }
  set info(record: BossPlayerVO | null) {
    if (record === this.record) return;
    this.record = record;
    this.updateUI();
  }
  get isBoss(): boolean {
    return (this.record?.bossId ?? 0) > 0;
  }
  /** How much higher than a player's its name stands. */
  get NameHeight(): number {
    return this.isBoss ? BOSS_NAME_HEIGHT : 0;
  }
  get showed(): boolean {
    return this.isShowed;
  }
  set showed(isShowed: boolean) {
    this.isShowed = isShowed;
    this.rolebox.visible = isShowed;
  }

  // How it looks.

  updateUI() {
    const { record, isBoss, name_txt, allianceTxt } = this;
    if (!record) return;
    const look = isBoss ? LOOKS.boss : record.isMine ? LOOKS.own : LOOKS.other;
    for (const label of [name_txt, allianceTxt]) {
      label.color = look.color;
      label.strokeColor = look.strokeColor;
    }
    name_txt.fontSize = look.fontSize;
    name_txt.text = record.nickname;
    allianceTxt.text = !isBoss && record.allianceName ? `[${record.allianceName}]` : '';
    this.serverName_txt.text = isBoss ? '' : SettingControl.ins.getServerNameByServerId(record.serverId);
    this.shadow.scale(look.shadow, look.shadow);
  }

  /** Marks it as the owner of the loot. */
  setTitleVis(isVisible: boolean) {
    if (isVisible === this.titlePic.visible) return;
    this.titlePic.visible = isVisible;
    this.shadow.skin = isVisible ? 'skins/role_shadow1.png' : 'skins/role_shadow.png';
  }

  updateHp(fraction: number, staysVisible = false) {
    this.hpBox.visible = fraction > 0 || staysVisible;
    if (this.hpBox.visible) this.hpBar.width = HP_BAR_WIDTH * fraction;
  }
  updateMonsterHp(current: number, maximum: number) {
    this.updateHp(current / maximum, true);
  }

  setAct(act: Act) {
    if (!this.record) return;
    this.createRole();
    if (act === this.act) return;
    this.act = act;
    this.loadOver();
  }
  playHiddenWeapon() {
    this.setAct('attack');
  }
  OnPlayComplete() {
    this.setAct('stand');
  }

  createRole() {
    const { record } = this;
    if (!record) return;
    if (this.isBoss) {
      if (!this.roleSpine) this.createBossFigure(record);
    } else if (!this.roleAni) this.createPlayerFigure(record);
    this.face(this.direct);
  }

  /** Plays the present act; again when the figure has come. */
  loadOver() {
    if (this.roleSpine) this.playOnBoss(this.roleSpine);
    else if (this.roleAni) this.playOnPlayer(this.roleAni);
  }

  /** Lets go of everything; it stays still from then on. */
  recover() {
    const { roleAni, roleSpine } = this;
    this.record = this.roleAni = this.roleSpine = this.act = null;
    this.isShowed = false;
    timer.clearAll(this);
    Tween.clearAll(this.hpBar);
    clearEffects(this);
    for (const part of [this.name_txt, this.serverName_txt, this.allianceTxt, this.shadow, this.hpBox, this]) {
      part.removeSelf();
    }
    roleAni?.scale(1, 1).removeSelf();
    roleAni?.destroy();
    if (!roleSpine) return;
    this.calmBoss(roleSpine);
    roleSpine.recover();
  }

  // How it walks.

  loop() {
    this.pathingUpdate();
  }

  /** Sets out for the middle of the tile with that point, around obstacles or straight. False when there is no way. */
  pathByCoo(x: number, y: number, range = 0, isSearched = true): boolean {
    const goal = isSearched ? nearestFreePlace(this, { x, y }) : { x, y };
    if (!goal) return false;
    const [from, to] = [tileOf(this), tileOf(goal)];
    if (this.pathTarget && to[0] === this.destinationPX && to[1] === this.destinationPY) return true;
    const tiles = isSearched ? searchWay(from, to, range) : [from, to];
    if (tiles.length < 2) return false;
    [this.destinationPX, this.destinationPY] = to;
    [this.armX, this.armY] = MapUtils.tile2CooXY(tiles[tiles.length - 1]);
    const steps = tiles.slice(1);
    return this.pathByAStarArray(
      steps.map(([tileX, tileY]) => ({ x: tile2Coo(tileX), y: tile2Coo(tileY) })),
      steps.map((tile, i) => MapUtils.countTileDirection(tiles[i], tile)),
    );
  }

  pathByAStarArray(waypoints: Place[], directions: number[]): boolean {
    this.path = waypoints;
    this.dirs = directions;
    this.controlAngle = Number.NaN;
    this.isPathing = true;
    this.setToNextTarget();
    return true;
  }

  /** Ends a walk where it is, without "complete". */
  stopPath() {
    if (this.isPathing) this.halt();
    Tween.clearAll(this);
  }

  /** Steers it at an angle in radians until it is given one that is not a number. */
  moveByAngle(angle: number) {
    if (Number.isNaN(angle)) {
      this.stopPath();
      return;
    }
    if (Number.isNaN(this.controlAngle)) this.lastStepTime = Browser.now();
    this.forgetPath();
    this.controlAngle = angle;
    this.isPathing = true;
    if (this.act === 'run') this.face(ToolKit.getAngleDir(0, 0, Math.cos(angle), Math.sin(angle)));
    else this.setAct('run');
  }

  /** True when the target is within reach; else it walks to where it is `offset` short of the target. */
  moveToTarget(x: number, y: number, range: number, offset = 0): boolean {
    const reach = range + offset;
    if (distance(this.x, this.y, x, y) <= reach) return true;
    const short = getPointForwardPoint(offset, x, y, this.x, this.y);
    const stop = MapObj.ins.canWalkByCoo(short.x, short.y) ? short : { x, y };
    const missedBy = distance(tile2Coo(this.destinationPX), tile2Coo(this.destinationPY), stop.x, stop.y);
    if (!this.isPathing || missedBy > reach) this.pathByCoo(stop.x, stop.y);
    return false;
  }

  /** After a while it strolls off to some free place. */
  readyStarAutoPlay() {
    timer.once(1000 * getRandomInt(WANDER_SECONDS.least, WANDER_SECONDS.most), this, this.wander);
  }

  pathingUpdate() {
    if (!this.record || !this.isPathing) return;
    if (this.pathTarget) this.followPath(this.pathTarget);
    else this.followAngle();
  }

  private followPath(target: Place) {
    const { x, y, startTime, duration } = this.segment;
    const elapsed = Browser.now() - startTime;
    if (elapsed < duration) {
      const done = elapsed / duration;
      this.pos(x + Math.ceil((target.x - x) * done), y + Math.ceil((target.y - y) * done));
    } else {
      this.pos(target.x, target.y);
      this.setToNextTarget(elapsed - duration);
    }
  }

  private followAngle() {
    const now = Browser.now();
    const { x, y } = stepAlong(this, this.controlAngle, ((now - this.lastStepTime) * BossRole.defaultRunSpeed) / 1000);
    this.pos(x, y);
    this.lastStepTime = now;
  }

  /** The time left over from one stretch is spent on the next, so that waypoints do not slow it down. */
  private setToNextTarget(carriedTime = 0) {
    const target = this.path.shift();
    this.dirs.shift();
    if (target) this.setToTarget(target, carriedTime);
    else this.arrive();
  }

  private setToTarget(target: Place, carriedTime: number) {
    const { x, y, segment } = this;
    this.pathTarget = target;
    this.direct = ToolKit.getAngleDir(x, y, target.x, target.y);
    this.setAct('run');
    segment.x = x;
    segment.y = y;
    segment.startTime = Browser.now() - carriedTime;
    segment.duration = (1000 * distance(x, y, target.x, target.y)) / BossRole.defaultRunSpeed;
    if (carriedTime > 0) this.pathingUpdate();
  }

  private arrive() {
    this.halt();
    this.event('complete');
  }

  private halt() {
    this.forgetPath();
    this.controlAngle = Number.NaN;
    this.isPathing = false;
    this.setAct('stand');
  }

  private forgetPath() {
    this.path = [];
    this.dirs = [];
    this.pathTarget = null;
  }

  private wander() {
    const { x, y } = MapObj.ins.getRandomPos();
    this.pathByCoo(x, y);
  }

  // Its figure.

  private face(direct: number) {
    this.direct = direct;
    if (this.roleAni) this.roleAni.scaleX = direct < 0 ? -BossRole.roleScale : BossRole.roleScale;
  }

  private createBossFigure({ skinCfg }: BossPlayerVO) {
    const figure = this.rolebox.addChild(GugeAni.createGugeAni()).pos(0, 0).scale(-1, 1);
    this.roleSpine = figure;
    figure.priority = BOSS_PRIORITY;
    figure.once('complete', this, this.loadOver);
    if (skinCfg) figure.loadAni(ResourceNames.getSpineUrl(skinCfg.spinePath));
  }

  private createPlayerFigure({ showVO }: BossPlayerVO) {
    const { roleScale } = BossRole;
    this.roleAni = this.rolebox.addChild(new RoleBaseView(TimerType.MAIN, FIGURE_QUALITY)).scale(roleScale, roleScale);
    const skin = DisguiseControl.ins.getSpineByDezar(showVO?.currSkin ?? 0, showVO?.dezarType ?? 0);
    this.roleAni.LoadRes(skin, 0, true, Handler.create(this, this.loadOver));
  }

  private playOnPlayer(figure: RoleBaseView) {
    const { act } = this;
    if (act === 'attack') figure.PlayAnimeByIndex(Animation.ATTACK, false, Handler.create(this, this.OnPlayComplete));
    else if (act === 'stand' || act === 'run') {
      figure.ClearPlayerCompleteHandler();
      figure.PlayAnimeByIndex(Animation.IDLE, true);
    }
  }

  private playOnBoss(figure: GugeAni) {
    const { act } = this;
    this.calmBoss(figure);
    if (act === 'attack') {
      figure.playAnim(Animation.ATTACK, false);
      figure.sln?.once('stopped', this, this.OnPlayComplete);
    } else if (act === 'dead') figure.playAnim(Animation.DEATH, false);
    else figure.playAnim(Animation.IDLE, true);
    if (act !== 'hit') return;
    const { angle, out, rest, back } = SHAKE;
    Tween.to(figure, { rotation: angle }, out);
    Tween.to(figure, { rotation: 0 }, back, null, Handler.create(this, this.OnPlayComplete), out + rest);
  }

  /** An attack or a shake that went on would end in "stand", even after death. */
  private calmBoss(figure: GugeAni) {
    figure.sln?.off('stopped', this, this.OnPlayComplete);
    Tween.clearAll(figure);
    figure.rotation = 0;
  }
}

function barPicture(skin: string): Image {
  const picture = new Image(skin);
  picture.sizeGrid = '0,2,0,2';
  return picture;
}
