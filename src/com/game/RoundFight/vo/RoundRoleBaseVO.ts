import { StateValueCfgObj } from 'ResourceSystem/data/StateValueCfgObj';
import { Camp, Row, WHOLE } from '../constant/codes';
import { RoleProperty } from '../constant/RoleProperty';
import { complain } from '../util/complain';
import type { ActiveSkillVO } from './ActiveSkillVO';
import type { PassiveSkillVO } from './PassiveSkillVO';
import { RolePropertyContainer } from './RolePropertyContainer';
import type { RoundFightBuffLogicExistVO } from './RoundFightBuffLogicExistVO';
import type { RoundRoleVO } from './RoundRoleVO';
import type { SkillShowVo } from './SkillShowVo';

const ROW_OF_STATION = [Row.NONE, Row.FRONT, Row.FRONT, Row.BACK, Row.BACK, Row.BACK];

/** No single buff takes more than 99 % of a rate away. */
const LEAST_BATTLE_FACTOR = 0.01;

/** The `type` of a state value's row. */
const StateValue = { BUFF_COUNT: 1, HAS_BUFF: 2, COMPUTED: 3 } as const;

const COMPUTED_VALUES: Record<string, ((role: RoundRoleBaseVO) => number) | undefined> = {
  ANGER: (role) => role.anger,
  HP: (role) => role.hp,
  HP_RATE: (role) => role.GetHpRate(),
  HP_LOST_RATE: (role) => WHOLE - role.GetHpRate(),
  HP_START: (role) => role.hpMaxStart,
  ATK_START: (role) => role.atkStart,
  DEF_START: (role) => role.defStart,
  ACTOR_DAMAGE_SUMMARY: (role) => role.damageInTurn,
  STATE_SELF_TAUNT: (role) => Number(role.tauntTargetStationIds.length > 0),
  STATE_SELF_BE_TAUNT: (role) => Number(role.tauntStationId !== 0),
};

/** What a fighter is and has. What it does stands in `RoundRoleVO`. */
export class RoundRoleBaseVO {
  /** Its own place in the fight's random list. */
  randomSeedIndex = 0;
  deadCount = 0;
  normalAttackCount = 0;
  activeSkillCount = 0;
  attackCount = 0;
  /** Hits taken: from normal attacks, from active skills, from any skill. */
  normalAttackedCount = 0;
  activeSkilledCount = 0;
  attackedCount = 0;
  counterCount = 0;
  blockCount = 0;
  criticalCount = 0;
  lastActiveSkillId = 0;
  /** By buff id, then by the camp and station of the origin. */
  readonly buffList: RoundFightBuffLogicExistVO[] = [];
  hp = 0;
  anger = 0;
  shield = 0;
  /** As they stood after the buffs of the fight's beginning. */
  atkStart = 0;
  defStart = 0;
  hpMaxStart = 0;
  hpLostTotal = 0;
  /** The damage and the targets of its latest cast. */
  damageInTurn = 0;
  activeSkillTargets: readonly RoundRoleVO[] = [];
  /** Speed gathered since it last acted. */
  turnPosition = 0;
  lastTauntStationId = 0;
  /** Where the opponent stands that taunts it; 0 for none. */
  tauntStationId = 0;
  /** Where the opponents stand that it taunts. */
  readonly tauntTargetStationIds: number[] = [];
  isDizzy = false;
  isFrozen = false;
  isSilence = false;
  isBleed = false;
  isBurn = false;
  isPoison = false;
  isDot = false;
  camp = 0;
  stationId = 0;
  roleType = 0;
  configId = 0;
  atkType = 0;
  /** 1 warrior, 2 assassin, 3 wizard, 4 tank, 5 assist. */
  profession = 0;
  skinId = 0;
  level = 0;
  teamLevel = 0;
  starLevel = 0;
  battleScore = 0;
  heroskillList: SkillShowVo[] = [];
  soulLoopSkillList: SkillShowVo[] = [];
  normalAttackSkillVO: ActiveSkillVO | undefined = undefined;
  /** The first that can be released is cast. */
  skillActiveList: ActiveSkillVO[] = [];
  skillPassiveList: PassiveSkillVO[] = [];
  originAttrContainer!: RolePropertyContainer;
  stationAttrContainer!: RolePropertyContainer;
  hiddenWeaponAttrContainer!: RolePropertyContainer;
  /** A layer for each attribute buff. */
  readonly battleAttrContainerList: RolePropertyContainer[] = [];
  baseAttrContainer!: RolePropertyContainer;
  finalAttrContainer!: RolePropertyContainer;

  get isSelf(): boolean {
    return this.camp === Camp.OWN || this.camp === Camp.DELEGATE;
  }
  get campOpposite(): number {
    return this.isSelf ? Camp.ENEMY : Camp.OWN;
  }

  get hpMax() {
    return this.GetProperty('MAXHP');
  }
  get atk() {
    return this.GetProperty('ATK');
  }
  get def() {
    return this.GetProperty('DEFENSE');
  }
  get speed() {
    return this.GetProperty('SPEED');
  }
  get addDamage() {
    return this.GetProperty('ADD_DAMAGE');
  }
  get reduceDamage() {
    return this.GetProperty('REDUCE_DAMAGE');
  }
  get addDamageVip() {
    return this.GetProperty('ADD_VIP_DAMAGE');
  }
  get reduceDamageVip() {
    return this.GetProperty('REDUCE_VIP_DAMAGE');
  }
  get vulnerableDamage() {
    return this.GetProperty('VULNERABLE');
  }
  get addNormalDamage() {
    return this.GetProperty('COMMON_HURT_RATE');
  }
  get reduceNormalDamage() {
    return this.GetProperty('REDUCE_COMMON_HURT_RATE');
  }
  get addSkillDamage() {
    return this.GetProperty('ADD_SKILL_DAMAGE');
  }
  get reduceSkillDamage() {
    return this.GetProperty('REDUCE_SKILL_DAMAGE');
  }
  get getCure() {
    return this.GetProperty('GET_CURE');
  }
  get addHeal() {
    return this.GetProperty('CURE_RATE');
  }
  get critical() {
    return this.GetProperty('CRI_RATE');
  }
  get criticalResis() {
    return this.GetProperty('CRI_RATE_RESISTANCE');
  }
  get criticalDamage() {
    return this.GetProperty('CRI_DAMAGE');
  }
  get criticalDamageResis() {
    return this.GetProperty('CRI_DAMAGE_RESISTANCE');
  }
  get counter() {
    return this.GetProperty('COUNTER_RATE');
  }
  get counterResis() {
    return this.GetProperty('COUNTER_RATE_RESISTANCE');
  }
  get block() {
    return this.GetProperty('BLOCK_RATE');
  }
  get blockResis() {
    return this.GetProperty('BLOCK_RATE_RESISTANCE');
  }
  get ignorDef() {
    return this.GetProperty('IGNORE_DEF');
  }
  get ignorDefResis() {
    return this.GetProperty('IGNORE_DEF_RESISTANCE');
  }
  get suckBloodPhysic() {
    return this.GetProperty('SUCKBLOOD_PHYSIC');
  }
  get suckBloodWizard() {
    return this.GetProperty('SUCKBLOOD_WIZARD');
  }
  get suckBloodAll() {
    return this.GetProperty('SUCKBLOOD_ALL');
  }
  get getShieldRate() {
    return this.GetProperty('SHIELD_RATE');
  }

  /** Starts anew with counters, skill lists and attributes. */
  Init() {
    this.randomSeedIndex = 0;
    this.normalAttackCount = this.activeSkillCount = this.attackCount = 0;
    this.normalAttackedCount = this.activeSkilledCount = this.attackedCount = 0;
    this.counterCount = this.blockCount = this.criticalCount = 0;
    this.skillActiveList = [];
    this.skillPassiveList = [];

    this.originAttrContainer = new RolePropertyContainer(this);
    this.stationAttrContainer = new RolePropertyContainer(this);
    this.hiddenWeaponAttrContainer = new RolePropertyContainer(this);
    this.baseAttrContainer = new RolePropertyContainer(this);
    this.baseAttrContainer.isBaseContainer = true;
    this.baseAttrContainer.AddChildContainer(this.originAttrContainer);
    this.baseAttrContainer.AddChildContainer(this.stationAttrContainer);
    this.baseAttrContainer.AddChildContainer(this.hiddenWeaponAttrContainer);
    this.finalAttrContainer = new RolePropertyContainer(this);
    this.finalAttrContainer.isFinalContainer = true;
    this.finalAttrContainer.AddChildContainer(this.baseAttrContainer);
  }

  SetOriginProperty(name: string, value: number) {
    this.originAttrContainer.AddOrSetAttr(name, value);
  }
  SetStationProperty(name: string, value: number) {
    this.stationAttrContainer.AddOrSetAttr(name, value);
  }
  SetHiddenWeaponProperty(name: string, value: number) {
    this.hiddenWeaponAttrContainer.AddOrSetAttr(name, value);
  }

  /** A state value or an attribute. */
  GetProperty(name: string): number {
    if (RoleProperty.IsStateValue(name)) return this.GetStateValue(name) ?? unknownProperty(name);
    const type = RoleProperty.attrTypes.get(name);
    if (!type) return unknownProperty(name);
    if (type === RoleProperty.TYPE_NORMAL) return this.finalAttrContainer.GetAttrByName(name);
    return this.GetIndependProperty(name, type, RoleProperty.GetBattleAttrType(name));
  }

  /** A rate whose layers apply one after the other. Only the station's is added. */
  GetIndependProperty(name: string, type: number, battleType: number): number {
    const isIncrease = type === RoleProperty.TYPE_INDEPEND_INCREASE;
    const sign = isIncrease ? 1 : -1;
    const product =
      factorOf(sign * this.originAttrContainer.GetAttrByName(name)) *
      factorOf(sign * this.battleRate(name, sign, battleType)) *
      factorOf(sign * this.hiddenWeaponAttrContainer.GetAttrByName(name));
    const station = this.stationAttrContainer.GetAttrByName(name);
    if (isIncrease) return Math.max(0, roundRate(WHOLE * (product - 1)) + station);
    return roundRate(WHOLE - WHOLE * product) + station;
  }

  GetStateValue(name: string): number | undefined {
    const row = StateValueCfgObj.ins.getCfgByName(name);
    if (row?.type === StateValue.BUFF_COUNT) return this.GetBuffNum(row.param);
    if (row?.type === StateValue.HAS_BUFF) return Number(this.GetBuffNum(row.param) > 0);
    return row?.type === StateValue.COMPUTED ? COMPUTED_VALUES[name]?.(this) : undefined;
  }

  GetRowIndex(): number {
    return ROW_OF_STATION[this.stationId] ?? Row.NONE;
  }
  GetHpRate(): number {
    const { hpMax } = this;
    // Divided last: the noise of a fraction would add a whole point.
    return hpMax > 0 ? Math.min(WHOLE, Math.ceil((WHOLE * this.hp) / hpMax)) : 0;
  }
  IsAlive(): boolean {
    return this.hp > 0;
  }
  IsMonster(): boolean {
    return false;
  }

  GetBuffNum(kind: string): number {
    return this.buffList.filter((buff) => buff.kind === kind).length;
  }
  HasDotBuff(): boolean {
    return this.buffList.some((buff) => buff.IsDotBuff());
  }

  /** What the buffs together give of a rate; `sign` is -1 for a reduction. */
  private battleRate(name: string, sign: number, battleType: number): number {
    const layers = this.battleAttrContainerList;
    if (battleType !== RoleProperty.TYPE_BATTLE_ATTR_MULTI) {
      return layers.reduce((sum, layer) => sum + layer.GetAttrByName(name), 0);
    }
    const product = layers.reduceRight(
      (soFar, layer) => soFar * Math.max(1 + (sign * layer.GetAttrByName(name)) / WHOLE, LEAST_BATTLE_FACTOR),
      1,
    );
    return roundRate(WHOLE * sign * (product - 1));
  }
}

const factorOf = (rate: number) => (WHOLE + rate) / WHOLE;

/** To three decimals, which drops the noise of fractions, and then up. */
function roundRate(rate: number): number {
  return Math.ceil((Math.sign(rate) * Math.round(Math.abs(rate) * 1000)) / 1000);
}

function unknownProperty(name: string): number {
  complain(`战斗属性${name}未配置，按0处理`);
  return 0;
}
