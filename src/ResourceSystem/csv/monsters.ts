// biome-ignore-all format: a table is easier to read with several fields on a line
import { attributes, list, long, number, numbers, row, text } from '../row';

/** Monsters and bosses. */
export class OBJECTRESOURCE extends row({
  id: number, type: text, name: text, bossIcon: text, spineId: number,
  dezarSpineId: number, // second figure
  atkType: number, normalAttackSkillId: number, guardId: list, eliteId: list, wingsId: number, talentId: list,
  talentLevel: numbers, // levels whose attributes count in the battle score
  attackCoefficient: number, // scales the attribute of the monster's level, in 1/10000, as the next ones do
  defenseCoefficient: number, hpCoefficient: number, speedCoefficient: number, stunCoefficient: number,
  criCoefficient: number, doubleHitCoefficient: number, dodgeCoefficient: number, counterCoefficient: number,
  suckbloodCoefficient: number, stunResistanceCoefficient: number, criResistanceCoefficient: number,
  doubleHitResistanceCoefficient: number, dodgeResistanceCoefficient: number, counterResistanceCoefficient: number,
  suckBloodResistanceCoefficient: number, bossBloodSection: number, bloodShow: number, qSculptResid: text,
  qWeight: list, qDefaultSkill: number, qGethitType: number, qKillhp: number, maxHP: number, qAttackspeed: number,
  job: number, score: number, view: number, Born: list, Sound: number, DieSound: number, worldBossParam: list,
  dropreduction: number, expreduction: number, MonsterHeight: number, modelZoom: number, robotEquip: list,
  volume: number, isShowHp: number, broadcast: list, shieldExp: number, totalHitNum: number,
}) {}

/** Attributes of a monster at each level, whole numbers as text. */
export class MONSTERLEVELRESOURCE extends row({
  id: number, ATK: text, MAXHP: text, DEFENSE: text, SPEED: text, STUNRATE: text, CRIRATE: text, DOUBLEHITRATE: text,
  DODGERATE: text, COUNTERRATE: text, SUCKBLOODALL: text, STUNRATERESISTANCE: text, CRIRATERESISTANCE: text,
  DOUBLEHITRATERESISTANCE: text, DODGERATERESISTANCE: text, COUNTERRATERESISTANCE: text, SUCKBLOODALLRESISTANCE: text,
  wingsLevel: text, guardLevel: text, eliteCount: text, eliteLevel: text, pressLevel: number,
  specialAttrs: attributes, // taken unscaled
}) {}

/** Age and soul-level words of a monster level. */
export class OBJECTLEVELRESOURCE extends row({ id: number, age: text, soullv: text }) {}

/** Monster rates by level. */
export class OBJECTLEVELRATERESOURCE extends row({
  id: number, ATK: long, MAXHP: long, DEFENSE: long, NEWATKSPEED: long, DIZZYRATE: number, CRIRATE: number,
  DOUBLEHITRATE: number, NEWDODGE: number, REFLECTRATE: number, ATTACKRECOVER: number, DIZZYRATEREDUCE: number,
  CRIRATEREDUCE: number, DOUBLEHITRATEREDUCE: number, NEWDODGEREDUCE: number, REFLECTRATEREDUCE: number,
  ATTACKRECOVERREDUCE: number, extraAttr: text,
}) {}

/** Monster rates. */
export class OBJECTRATERESOURCE extends row({
  id: number, ATK: number, MAXHP: number, DEFENSE: number, NEWATKSPEED: number, DIZZYRATE: number, CRIRATE: number,
  DOUBLEHITRATE: number, NEWDODGE: number, REFLECTRATE: number, ATTACKRECOVER: number, DIZZYRATEREDUCE: number,
  CRIRATEREDUCE: number, DOUBLEHITRATEREDUCE: number, NEWDODGEREDUCE: number, REFLECTRATEREDUCE: number,
  ATTACKRECOVERREDUCE: number, extraAttr: list,
}) {}
