import { PlayerCfgObj } from 'ResourceSystem/data/PlayerCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { type Amounts, toNumber } from 'com/game/attribute/amounts';
import { BaseAttributeChangeControl } from 'com/game/attribute/BaseAttributeChangeControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { UserObj } from 'com/game/model/UserObj';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import type { Guard } from 'com/zkProtocol/item';
import type { PlayerDetailInfo } from 'com/zkProtocol/player';
import type { WingVO } from 'com/zkProtocol/wing';
import { Pool } from 'engine';
import { setQuietly } from './announce';
import { BuffAttributeCalc } from './calc/BuffAttributeCalc';
import { reportLevel } from './levelReport';
import { RoleRecord, roleKinds, type WornItem } from './RoleRecord';
import { computeAttributes, mergeAttributes } from './roleAttributes';
import { addStrengthURL, lookSlots, modelOfItem, modelOfWing } from './roleLook';

const levelUpSound = 411;
const maximumHealth = '30';

/** Fields that an idle role keeps until its next use. */
// biome-ignore format: a table
const keptFields = [
  'sex', 'headUrl', '_honourId', '_wingVo', '_anger', '_SD', 'createTime', 'guardBean', 'eliteMonsterVO',
  'monsterInfoMap', 'showAnger', 'serNum', 'plat', 'isFlyRole', 'isPerfectAttack', 'buffCalc',
];

/** One role of any kind. What others show of it raises an event when it is set. */
export class RoleInfo extends RoleRecord {
  /** By attribute number, as the server sent them. */
  attribute: Map<string, number> | null = null;
  readonly buffCalc = new BuffAttributeCalc();

  private _level = 0;
  private _exp: long | null = null;
  private _HP = 100;
  private _anger = 100;
  private _SD = 100;
  private _showID: string | null = '';
  private _wingVo: WingVO | null = null;
  private _useSkillList: number[] | null = null;
  /** With buffs and rates. */
  private computed: Map<string, number> | null = null;

  constructor() {
    super();
    this.buffCalc.setInfo(this);
  }

  /** The role is the own player. */
  isUser(): boolean {
    return UserObj.ins.checkIsMyPlayer(this.personId);
  }

  get level(): number {
    return this._level;
  }
  set level(level: number) {
    const isNew = level !== this._level;
    this.setLevel(level);
    if (isNew && level !== 1) GSoundManager.ins.playSound(levelUpSound);
  }
  /** Without the sound. */
  setLevel(level: number) {
    if (level !== this._level) {
      BaseAttributeChangeControl.ins.showPlayerLevelChange(level, this._level);
      this.conchUpgradeRole(level);
      this._level = level;
      this.event('update_lv');
    }
    this.attribute ??= new Map();
    if (this.isPlayer() && this.isUser()) gameBus.event('LEVEL', this.personId);
  }
  /** Tells the host of the player's new level. */
  conchUpgradeRole(level: number) {
    reportLevel(level);
  }
  getTotalLevel(): number {
    return 1;
  }
  getTotalAddPoint(): number {
    return 0;
  }
  getRealLevel(): number {
    return 10_000;
  }

  /** Within the level. */
  get exp(): long | null {
    return this._exp;
  }
  set exp(exp: long | null) {
    const gain = exp && this._exp ? exp.toNumber() - this._exp.toNumber() : 0;
    this._exp = exp;
    this.event('update_exp', Math.max(gain, 0));
  }

  get HP(): number {
    return this._HP;
  }
  set HP(health: number | long) {
    this._HP = toNumber(health);
    this.isDead = this._HP <= 0;
    this.event('update_hp', this);
  }
  get anger(): number {
    return this._anger;
  }
  set anger(anger: number) {
    this._anger = anger;
    this.event('UPDATE_ANGER', this);
  }
  /** The shield. */
  get SD(): number {
    return this._SD;
  }
  set SD(shield: number) {
    this._SD = shield;
    this.event('update_sd', this);
  }

  isAlive(): boolean {
    return Boolean(this.personId) && !this.isDead;
  }
  checkDead() {
    if (!this.isAlive()) this.event('dead', [this]);
  }
  relive(_health = -1) {
    this.event('relive');
  }

  /** Takes over values by number or name; the others stay. */
  updateAttriute(values: Amounts) {
    const isFirst = !this.attribute;
    this.attribute ??= new Map();
    const { gains, hasChanged, hasOtherPoints } = mergeAttributes(this.attribute, values);
    if (!isFirst && gains.size > 0) this.event('up_base_attribute', gains);
    if (hasChanged) this.event('up_org_attribute');
    if (hasOtherPoints) this.event('UPDATE_ATTRIBUTE_POINT');
    this.countAttriute();
    this.event('update_attribute');
  }
  /** The next update reports no gains. */
  resetAttribute() {
    this.attribute = null;
  }
  /** Works out the attributes with buffs and rates, and keeps the health within its maximum. */
  countAttriute() {
    this.buffCalc.count();
    this.computed = computeAttributes(this.attribute ?? new Map(), this.buffCalc.attribute);
    const most = this.attribute?.get(maximumHealth) ?? 0;
    if (this._HP <= most) return;
    this._HP = most;
    this.event('update_hp');
  }
  getAttriute(key: string | number): number {
    if (key === 'LV') return this.level;
    if (key === 'HP') return this.HP;
    return this.attribute?.get(AttributeType.string2NumKey(key)) ?? 0;
  }
  getFinalAttriute(key: string | number): number {
    return this.getAttriute(key);
  }
  getFinalAttriuteRebirthLV(key: string | number): number {
    if (key === 'LV') return this.rebirthLevel;
    if (key === 'HP') return this.HP;
    if (key === 'GTLevelOnRebirth') return this.getTotalLevel();
    return this.computed?.get(AttributeType.string2NumKey(key)) ?? 0;
  }

  get useSkillList(): number[] {
    this._useSkillList ??= [];
    return this._useSkillList;
  }
  set useSkillList(skills: number[]) {
    this._useSkillList = skills;
  }
  /** Only the own player learns. */
  addSkillToLearnList(skill: { id: number }, personId: long) {
    const learner = UserObj.ins.getTeammatesByPersonId(personId);
    if (!learner) return;
    learner.skillList ??= new Map();
    learner.skillList.set(skill.id, skill);
    learner.resetSkillList();
  }
  resetSkillList() {}
  getSummonPetNum(): number {
    return this.summonPetList?.length ?? 0;
  }

  /** Model of the body; until it is known, that of the job. */
  get showID(): string {
    return this._showID || PlayerCfgObj.ins.getDefaultRoleRes(this.job);
  }
  set showID(model: string | null) {
    this._showID = model || PlayerCfgObj.ins.getDefaultRoleRes(this.job);
    this.event('update_view');
  }

  get wingVo(): WingVO | null {
    return this._wingVo;
  }
  set wingVo(wing: WingVO | null) {
    this._wingVo = wing;
    this.wingShowID = wing && modelOfWing(wing, this.job);
    this.event('UpdateWingRefineLevel');
  }
  GetWingRefineVo(): WingVO | null {
    return this._wingVo;
  }
  GetWingRefineLevel(): number {
    return this._wingVo?.level ?? -1;
  }
  get isHasWing(): boolean {
    return this.GetWingRefineLevel() >= 1;
  }

  addStrengthURL(name: string, strength: number, suffix = ''): string {
    return addStrengthURL(name, strength, suffix);
  }
  /** Shows a model in a slot. */
  updateShowByPos(model: string | number, itemId: number, slot: number, strength: number, isNotified = true) {
    const name = String(model);
    if (slot === lookSlots.body) this.showID = addStrengthURL(name, strength);
    else if (slot === lookSlots.weapon) {
      setQuietly(this, 'weaponShowID', addStrengthURL(name, strength));
      this.weaponId = itemId;
    } else if (slot === lookSlots.secondWeapon) {
      setQuietly(this, 'otherWeaponShowID', name && addStrengthURL(`${name}01`, strength));
    } else if (slot === lookSlots.wing) setQuietly(this, 'wingShowID', name);
    else if (slot === lookSlots.pet && !this.isPreView) this.equipPetId = Number(model);
    if (isNotified) this.event('update_view');
  }
  /** Nothing happens for an item that does not exist. */
  updateShowByEquip(item: WornItem, slot: number, isNotified = true) {
    const itemId = item?.itemModelId ?? 0;
    const model = item ? modelOfItem(itemId, slot, this.job) : '';
    if (model !== null) this.updateShowByPos(model, itemId, slot, 0, isNotified);
  }
  updateShowByEquipList(items: readonly WornItem[]) {
    this.equipArr = items;
    this.updateShowByEquipObjs(new Map(items.entries()));
  }
  updateShowByEquipObjs(items: ReadonlyMap<number, WornItem>) {
    for (const [slot, item] of items) this.updateShowByEquip(item, slot, false);
    this.event('update_view');
  }
  updateShowByGuard(guard: Guard | null) {
    this.guardBean = guard;
    this.event('update_guard');
  }

  /** Makes the role ready for another use, out of the pool unless told otherwise. */
  recover(isPooled = true) {
    this.clearListeners();
    const fresh = Object.entries(new RoleInfo()).filter(([field]) => !keptFields.includes(field));
    Object.assign(this, Object.fromEntries(fresh), { skillList: null, weaponId: 0 });
    this.buffCalc.reset();
    if (isPooled) Pool.recover('com.game.info.RoleInfo', this);
  }
}

/**
 * The own player, with his purse. He stands beside his base class: what that one uses leads back to him, so he could
 * be loaded before it.
 */
export class PlayerInfo extends RoleInfo {
  /** The change that the last purse message told. */
  changeValue: long | null = null;
  /** Amounts by currency, each the number of an item. */
  currencies: Map<number, number> | null = null;
  /** May use the developer commands of the server. */
  isOpenGm = false;
  /** The server's attributes by number: those that ratings are worked out from, and those that fights count with. */
  originAttribute = new Map<number, string>();
  finalAttribute = new Map<number, long>();
  /** Finished steps of the guide. */
  newcomerGuideIDs: number[] | null = null;

  private _playerIntegral = 0;
  private _contribution: number | long = 0;
  private _playerActivity = 0;

  get playerIntegral(): number {
    return this._playerIntegral;
  }
  set playerIntegral(points: number) {
    this._playerIntegral = points;
    this.event('update_integral', points);
  }
  get contribution(): number | long {
    return this._contribution;
  }
  set contribution(points: number | long) {
    this._contribution = points;
    this.event('update_integral', points);
  }
  get playerActivity(): number {
    return this._playerActivity;
  }
  set playerActivity(points: number) {
    this._playerActivity = points;
    this.event('update_activity');
  }

  get gold(): number {
    return this.getCoinValueByType(1);
  }
  get coin(): number {
    return this.getCoinValueByType(2);
  }
  /** Cash coins, which lie in the bag. */
  getInnerCoin(): number {
    return BagModel.ins.getItemNumByModelId(ConfigValueHelper.getInteger(201804));
  }
  getCoinValueByType(type: number): number {
    return this.currencies?.get(type) ?? 0;
  }
  IsCurrency(type: number): boolean {
    return this.currencies?.has(type) ?? false;
  }
  setCoinValue(type: number, value: number | long) {
    this.currencies ??= new Map();
    this.currencies.set(type, toNumber(value));
    this.event(`UPDATE_COIN_TYPE_${type}`);
  }

  /** Takes over what the server tells at login. Currencies that it leaves out keep their amounts. */
  parseByDetailInfo(
    detail: PlayerDetailInfo,
    currencies: ReadonlyMap<number, number | long>,
    allianceId: long | null,
    allianceName: string | null,
    alliancePosition: number | null,
    haveTeamFlag: boolean,
    nickName: string | null,
    _unused: unknown = null,
    newcomerGuideIDs: number[] | null = null,
    playerIntegral = 0,
    playerActivity = 0,
    contribution: number | long = 0,
  ) {
    this.type = roleKinds.player;
    for (const [type, amount] of currencies) this.setCoinValue(type, amount);
    this.playerIntegral = playerIntegral;
    this.contribution = contribution;
    this.playerActivity = playerActivity;
    this.allianceId = allianceId;
    this.alliancePosition = alliancePosition;
    this.allianceName = allianceName;
    this.haveTeamFlag = haveTeamFlag;
    this.nickName = nickName;
    this.parseDetailInfo(detail);
    this.relive();
    this.newcomerGuideIDs = newcomerGuideIDs;
    this.event('change_playerinfo');
  }
  parseDetailInfo(detail: PlayerDetailInfo) {
    this.personId = detail.id;
    this.playerName = detail.name;
    this.job = detail.job;
    this.sex = detail.sex;
    this.wingVo = detail.wingVO;
    this.setLevel(detail.level);
    this.exp = detail.exp;
    const { expiredTime } = detail;
    this.expiredTime = expiredTime > 0 && expiredTime <= ToolKit.getServerTime() ? -1 : expiredTime;
    this.fightPower = detail.battleScore;
    this.createTime = detail.createTime;
    this.resetAttribute();
    const { originAttribute, finalAttribute } = detail.attributeContainerVO ?? {};
    this.updateAttriute(finalAttribute ?? new Map());
    this.originAttribute = new Map();
    this.finalAttribute = new Map();
    this.updateOriginalAttr(originAttribute ?? new Map(), finalAttribute ?? new Map());
  }

  /** Attributes that the server leaves out keep their values. */
  updateOriginalAttr(origin: ReadonlyMap<number, string>, final: ReadonlyMap<number, long>) {
    for (const [id, value] of origin) this.originAttribute.set(id, value);
    for (const [id, value] of final) this.finalAttribute.set(id, value);
    this.event('ON_ORIGIN_ATTRIBUTE_CHANGE');
  }
  /** The player is in full health after each update. */
  override updateAttriute(values: Amounts) {
    super.updateAttriute(values);
    this.HP = this.getFinalAttriute(maximumHealth);
  }

  canUpgaradeRebirthLv(): boolean {
    return false;
  }
  isMaxLevel(): boolean {
    return false;
  }
  isMaxRebirthAndLv(): boolean {
    return false;
  }
  getLevelRangeByRebirth(): number[] {
    return [];
  }
}
