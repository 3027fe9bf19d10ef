/*
 * Puts the course of a fight into Chinese log text. The functions named log… build a text and
 * print it through RoundFightUtil.Print, mostly by way of `line`, while those named describe…
 * return a string for the caller to place. Optional parts are written as conditions inside an
 * array, and `joined` drops those that do not apply. The start and end of the fight also go to the
 * console.
 */
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { skillLabel } from 'ResourceSystem/data/skillRows';
import { Lan } from 'com/lan/Lan';
import { FightResult } from '../constant/codes';
import { DamageType } from '../constant/DamageType';
import { RoleProperty } from '../constant/RoleProperty';
import { RoundFightConst } from '../constant/RoundFightConst';
import { RoundRoleConst } from '../constant/RoundRoleConst';
import type { BaseSkillVO } from '../vo/BaseSkillVO';
import type { DelegateSkillContainer } from '../vo/DelegateSkillContainer';
import type { RolePropertyContainer } from '../vo/RolePropertyContainer';
import type { RoundFightBuffLogicEffectVO as Effect } from '../vo/RoundFightBuffLogicEffectVO';
import type { RoundFightBuffLogicExistVO as Buff } from '../vo/RoundFightBuffLogicExistVO';
import type { RoundRoleVO as Role } from '../vo/RoundRoleVO';
import type { SkillResultVO } from '../vo/SkillResultVO';
import { RoundFightUtil } from './RoundFightUtil';

// The wording of the fight log. Callers ask `RoundFightUtil.showPrint` first, so that no text is built in vain.

const RANDOM_LIST_TEXT = 13548;
const SIDES_TEXT = 13549;
const BEGINNING_TEXT = 13550;
const DELEGATES_TEXT = 13551;
const NO_DELEGATES_TEXT = 13552;
const LEVEL_TEXT = 13589;
const WIN_TEXT = 13875;
const LOSS_TEXT = 13876;

/** A piece of a line, or the value whose absence leaves it out. */
type Piece = string | false | undefined;

/**
 * Every falsy piece is dropped, an empty string included, so conditions can stand inline with
 * `&&`. ['伤害50', false, '死亡'] gives '伤害50，死亡', and a list with nothing left gives ''.
 */
const joined = (pieces: readonly Piece[]) => pieces.filter(Boolean).join('，');
/**
 * Negative numbers bring their own sign, so only positive ones need one: 5 gives '+5', -5 gives
 * '-5' and 0 stays '0'.
 */
const signed = (value: number) => (value > 0 ? `+${value}` : `${value}`);
const sideName = (isOwn: boolean) => (isOwn ? '我方' : '敌方');
const describeAll = (roles: readonly Role[]) => roles.map((role) => `${role.GetDesc(true, true, true)}\n`).join('');

/**
 * Adds the line break itself, so the text must not end with one. The indent shows the depth: ''
 * for turns and headings, one gap for phases, two by default.
 */
function line(text: string, indent = RoundFightConst.STR_2GAP) {
  RoundFightUtil.Print(`${indent}${text}\n`);
}

export function logRandomList(list: readonly number[]) {
  RoundFightUtil.Print(`${Lan.getLan(RANDOM_LIST_TEXT, [list.join()])}\n`, true);
}

export function logStart(roles: readonly Role[]) {
  // The own side comes first, and the order matters because the text takes the two descriptions by
  // position. A side without fighters becomes ''.
  const sides = [true, false].map((isOwn) => describeAll(roles.filter((role) => role.isSelf === isOwn)));
  line(Lan.getLan(SIDES_TEXT, sides), '');
  console.warn('逻辑层，战斗开始');
}

export function logBeginning() {
  line(Lan.getLan(BEGINNING_TEXT), '');
}

export function logDelegates(container: DelegateSkillContainer) {
  const slots = container.GetDelegateSkillDesc();
  // The slot text ends each of its lines with a break already, so it is printed directly and not
  // through `line`. It is '' when no slot has a skill, which leads to the other branch.
  if (slots) RoundFightUtil.Print(`${Lan.getLan(DELEGATES_TEXT, [RoundFightConst.STR_GAP])}\n${slots}`);
  else line(Lan.getLan(NO_DELEGATES_TEXT), RoundFightConst.STR_GAP);
}

export function logTurn(turn: number, actor: Role) {
  line(`第${turn}回合，${actor.GetDesc()}行动，行动值${actor.turnPosition}`, '');
}

export function logPhase(name: string, actor?: Role) {
  line(name, RoundFightConst.STR_GAP);
  // A phase without an actor prints its name alone; with one who cannot act, the reason follows
  // one step deeper.
  if (actor && !actor.CanAct()) line(`${actor.GetDesc()}无法行动：${actor.GetUnactReasonDesc()}`);
}

export function logDraw(role: Role, number: number, purpose: number) {
  // The index is read from the fighter at this moment, so it fits the number only if the call
  // comes while the index still belongs to that draw.
  line(`${role.GetDesc()} 取第${role.randomSeedIndex}个随机数${number}，用途${purpose}`);
}

export function logPassive({ owner, skillName, triggerBuffList }: BaseSkillVO) {
  line(`${owner.GetDesc()} 触发被动技能${skillName}：${joined(triggerBuffList.map((each) => each.GetDesc()))}`);
}

export function logBuffChange(added?: Buff, removed?: Buff) {
  // If both are given, the added buff wins and the removal goes unmentioned; if neither is,
  // nothing is printed.
  const buff = added ?? removed;
  if (buff) line(`${buff.effectRole.GetDesc()} ${added ? '获得' : '移除'}buff[${buff.GetDesc()}]`);
}

export function logEnd(turns: number, result: number, byHiddenWeapon: boolean, roles: readonly Role[]) {
  // Every result other than WIN is worded as a loss.
  const text = `战斗结束，经过${turns}回合，结果：${Lan.getLan(result === FightResult.WIN ? WIN_TEXT : LOSS_TEXT)}`;
  console.warn(`逻辑层，${byHiddenWeapon ? '暗器导致' : ''}${text}`);
  RoundFightUtil.Print(`${text}\n${describeAll(roles)}`, false, true);
}

export function logEffect(effect: Effect) {
  const { effectRole: role, sourceRole: source, usePassiveSkill: passive, cureToSource } = effect;
  line(`${role.GetDesc()} 生效来自 ${source.GetDesc()} 的buff[${effect.GetDesc()}]`);
  // The effect on a living fighter is described only after the hp change, and not at all for a
  // dead one, since anger, shields or skills no longer matter then.
  const pieces = joined([
    describeHpChange(role, effect),
    effect.isRebirth && '复活',
    effect.hp !== 0 && `血量${effect.hp}`,
    cureToSource !== 0 && source.IsAlive() && `${source.GetDesc()}受到治疗${cureToSource}`,
    passive && `使用被动技能 ${skillLabel(passive[0])} ${Lan.getLan(LEVEL_TEXT, [passive[1]])}`,
    role.IsAlive() && describeEffectOnLiving(effect),
  ]);
  // With no pieces, `pieces &&` makes the indent '' as well, so a bare line break is printed. The
  // default indent does not step in, because it replaces only undefined.
  line(pieces, pieces && RoundFightConst.STR_3GAP);
}

function describeEffectOnLiving(effect: Effect): string {
  // An empty list of dispelled states is still truthy, so it is reported as '无', while undefined
  // leaves the piece out.
  const { replaceSkill, addBuff, dispelControlStateList: dispelled, transSufferData: passed } = effect;
  // The taunt target is a station on the side opposite to the affected fighter, hence the negated
  // `isSelf` where it is named. The `{}` default lets the attribute loop run when the effect
  // changes none.
  const { tauntTargetStationId: taunter, removeBenefitBuffType: removed, attrContainerObj = {} } = effect;
  return joined([
    effect.anger !== 0 && `怒气${signed(effect.anger)}`,
    effect.addShield > 0 && `护盾+${effect.addShield}`,
    replaceSkill && `替换技能 ${skillLabel(replaceSkill[0])} 为 ${skillLabel(replaceSkill[1])}`,
    effect.addSkill !== 0 && `增加技能 ${skillLabel(effect.addSkill)}`,
    addBuff && `产生buff[${BuffCfgObj.ins.getBuffName(addBuff[0])}(${addBuff[0]})]`,
    dispelled && `解除控制：${joined(dispelled.map(RoundRoleConst.GetStateName)) || '无'}`,
    taunter !== 0 && `设置嘲讽目标：${sideName(!effect.effectRole.isSelf)}${taunter}号位`,
    effect.settleBuffType && `结算${effect.settleBuffType}类Buff`,
    effect.resistType !== 0 && `抵挡本次${RoundFightUtil.GetAttackType(effect.resistType)}`,
    passed && `转移本次${RoundFightUtil.GetAttackType(passed[0])}给${passed[1].GetDesc()}`,
    removed && `移除增益类型为${removed[0]}的${removed[1]}个buff`,
    ...Object.entries(attrContainerObj).map(([name, value]) => RoleProperty.GetPropertyName(name) + signed(value)),
    effect.hpMax !== 0 && `最大生命为${effect.hpMax}`,
  ]);
}

export function describeSkillResult(role: Role, source: Role, result: SkillResultVO): string {
  // Unlike the log functions this returns its text, with the line break already added.
  const text = joined([
    `${role.GetDesc()} 受到 ${source.GetDesc()} 的技能${skillLabel(result.skillId)}`,
    DamageType.ContainDamageType(result.hurtType, DamageType.COUNTER) && '触发格挡',
    describeHpChange(role, result),
    result.counterBackHurt !== 0 && `反击伤害${signed(result.counterBackHurt)}`,
    result.anger !== 0 && `怒气${signed(result.anger)}`,
  ]);
  return `${text}\n`;
}

function describeHpChange(role: Role, { hurt, realHurt, subCure }: Effect | SkillResultVO): string {
  // The sign tells the kind: above zero is healing, below zero damage, so -120 reads '伤害120'.
  // `realHurt` counts only when `hurt` is 0.
  const change = hurt || realHurt;
  // With no change the hp, shield and death pieces are left out too, and the '' vanishes in the
  // caller's `joined`.
  if (!change) return '';
  return joined([
    change > 0 ? `治疗${change}` : `伤害${-change}`,
    subCure > 0 && `附加治疗${subCure}`,
    role.GetHpDesc(),
    role.GetShieldDesc(),
    !role.IsAlive() && '死亡',
  ]);
}

export function describeRole(role: Role): string {
  return sideName(role.isSelf) + (role.IsDelegateRole() ? '代理假人' : `${role.stationId}号 ${role.GetTypeDesc()}`);
}

export function describeState({ hp, anger }: Role): string {
  return `${RoundFightConst.STR_2GAP}状态：当前血量(${hp}) 当前怒气(${anger})`;
}

export function describeSkills({ normalAttackSkillVO, skillActiveList, skillPassiveList }: Role): string {
  const names = (skills: BaseSkillVO[]) => skills.map((skill) => skill.skillName).join() || '无';
  // Sorted on a copy, because `sort` works in place and would otherwise reorder the fighter's own
  // skill list.
  const active = names([...skillActiveList].sort((a, b) => a.skillId - b.skillId));
  const normal = normalAttackSkillVO?.skillId ?? '无';
  return `${RoundFightConst.STR_2GAP}技能：普攻(${normal}) 主动：${active} 被动：${names(skillPassiveList)}`;
}

export function describeAttributes(role: Role): string {
  // The names come from the container but the values from `read`, so the final attributes show
  // what `GetProperty` answers. The order is that of `attrList`, which the container sorts only
  // while printing is on.
  const listed = ({ attrList }: RolePropertyContainer, read: (name: string) => number) =>
    attrList.map(({ attrName }) => `${RoleProperty.GetPropertyName(attrName)}(${read(attrName)})`).join(' ');
  const base = listed(role.baseAttrContainer, (name) => role.baseAttrContainer.GetAttrByName(name));
  const final = listed(role.finalAttrContainer, (name) => role.GetProperty(name));
  return `${RoundFightConst.STR_2GAP}原始属性：${base}\n${RoundFightConst.STR_2GAP}最终属性：${final}`;
}
