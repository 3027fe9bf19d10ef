import { SM_AttributeUpdate } from 'com/zkProtocol/attribute';
import { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import { CM_Rebirth, SM_MiracleHandbookInfo, SM_Rebirth } from 'com/zkProtocol/miraclehandbook';
import { SM_BattleScore_Update, SM_PlayerUpgrade } from 'com/zkProtocol/player';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import type { Tables } from '../../game/tables';
import { awakenedBonus } from '../awakening/server';
import { addItem } from '../bag/server';
import { experienceNeeded, type Growth, grow, ticketId, ticketsPerLevel } from '../box/rules';
import { whole } from '../console/words';
import { wornAttributes } from '../equip/server';
import { openAllFunctions, updateFunctions } from '../functions/server';
import { addStageTasks, areStageTasksDone, endSkippedStages } from '../task/server';
import { type Attributes, battleScore, finalAttributes, readAttributes, scaled, sum } from './attributes';

interface GrowthState extends Growth {
  /** Stage of the player's career; each has a highest level, and a rebirth leads to the next. */
  rebirth: number;
  /** The share of a level's attributes that the player has: below 1 only for the weakest made-up ones. */
  strength: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    growth: GrowthState;
  }
  interface Feature {
    /** What it adds to a player's attributes. It calls `sendAttributes` when that has changed. */
    attributes?(player: Player): Attributes;
  }
}

const LEVEL_OF_EVERYTHING = 60;
/** The first made-up players are weaker than a new one; the others rise from there to this level. */
const weaklings = [0.5, 0.6, 0.7, 0.8, 0.9];
const HIGHEST_MADE_UP_LEVEL = 70;

export default feature({
  isEarly: true,
  fresh: () => ({ growth: { level: 1, exp: 0, rebirth: 0, strength: 1 } }),
  tell(player, _, occasion) {
    sendStage(player);
    // At entry these come with the player's detail.
    if (occasion === 'entry') return;
    sendLevel(player, 0);
    sendAttributes(player);
  },
  answers: [on(CM_Rebirth, rebirth)],
  commands: {
    addExp: {
      takes: 'amount',
      help: 'gives experience',
      run: (player, amount) => gainExperience(player, Math.max(0, whole(amount))),
    },
    level: { takes: 'number', help: 'sets the level', run: (player, level) => setLevel(player, whole(level)) },
  },
  measures: { LEVEL: ({ state }) => state.growth.level, REBIRTH_LEVEL: ({ state }) => state.growth.rebirth },
  everything: growUp,
  madeUp({ state: { growth }, game }, place) {
    const share = Math.max(0, place - weaklings.length + 1) / (game.players.madeUp.length - weaklings.length);
    growth.level = Math.ceil(1 + (HIGHEST_MADE_UP_LEVEL - 1) * share ** 2);
    growth.rebirth = stageOf(game.tables, growth.level);
    growth.strength = weaklings[place] ?? 1;
  },
});

/** What fights count with. */
export function attributesOf(player: Player): Attributes {
  return allAttributes(player).final;
}

function allAttributes(player: Player): { origin: Attributes; final: Attributes } {
  const { game } = player;
  const { level, strength } = player.state.growth;
  const ofLevel = readAttributes(game.tables, game.tables.row('PLAYERLEVELRESOURCE', level)?.attrs);
  const others = sum(scaled(ofLevel, strength), ...game.all('attributes').map((attributes) => attributes(player)));
  const origin = sum(others, wornAttributes(player, others));
  return { origin, final: finalAttributes(origin, awakenedBonus(player)) };
}

export function scoreOf(player: Player): number {
  return battleScore(player.game.tables, attributesOf(player), player.state.growth.level);
}

/** Clients keep what they are not told about, so an attribute that the player has lost goes out as 0. */
export function attributeContainer(player: Player): AttributeContainerVO {
  const { origin, final } = allAttributes(player);
  const none = Object.fromEntries(player.game.tables.rows('ATTRSHOWRESOURCE').map(({ id }) => [id, 0]));
  return containerOf(sum(none, origin), sum(none, final));
}

export function containerOf(origin: Attributes, final = origin): AttributeContainerVO {
  return make(AttributeContainerVO, { originAttribute: toMap(origin, String), finalAttribute: toMap(final, toLong) });
}

export function sendAttributes(player: Player) {
  player.send(SM_AttributeUpdate, { attributeContainer: attributeContainer(player) });
  player.send(SM_BattleScore_Update, { playerId: toLong(player.state.id), newBattleScore: toLong(scoreOf(player)) });
}

export function gainExperience(player: Player, gain: number) {
  const { growth } = player.state;
  const { tables } = player.game;
  const before = growth.level;
  Object.assign(growth, grow(tables, growth, gain, levelLimit(tables, growth.rebirth)));
  sendLevel(player, gain);
  if (growth.level > before) celebrateLevel(player);
}

export function setLevel(player: Player, level: number) {
  need(player.game.tables.row('PLAYERLEVELRESOURCE', level));
  Object.assign(player.state.growth, { level, exp: 0 });
  sendLevel(player, 0);
  sendAttributes(player);
  updateFunctions(player);
}

function rebirth(_: CM_Rebirth, player: Player) {
  need(canBeReborn(player));
  player.send(SM_Rebirth, { rebirthLv: ++player.state.growth.rebirth });
  addStageTasks(player);
}

/** The functions open before the level rises, or each of them would be celebrated. */
function growUp(player: Player) {
  const { growth } = player.state;
  const level = Math.max(growth.level, LEVEL_OF_EVERYTHING);
  openAllFunctions(player);
  growth.rebirth = Math.max(growth.rebirth, stageOf(player.game.tables, level));
  endSkippedStages(player);
  sendStage(player);
  setLevel(player, level);
}

function sendStage(player: Player) {
  player.send(SM_MiracleHandbookInfo, { rebirthLv: player.state.growth.rebirth });
}

/** The first stage that reaches up to a level. */
function stageOf(tables: Tables, level: number): number {
  return tables.rows('CONVERTCAREERRESOURCE').find(({ limit = 0 }) => limit >= level)?.id ?? 0;
}

function celebrateLevel(player: Player) {
  sendAttributes(player);
  addItem(player, ticketId, ticketsPerLevel);
  updateFunctions(player);
}

function sendLevel(player: Player, gain: number) {
  const { id, growth } = player.state;
  const { level, exp } = growth;
  player.send(SM_PlayerUpgrade, { level, addExp: toLong(gain), exp: toLong(exp), playerId: toLong(id) });
}

function levelLimit(tables: Tables, rebirth: number): number {
  return tables.row('CONVERTCAREERRESOURCE', rebirth)?.limit ?? Number.POSITIVE_INFINITY;
}

/** The stage is at its highest level, that level is full, and the tasks of the next stage are done. */
function canBeReborn(player: Player): boolean {
  const { level, exp, rebirth } = player.state.growth;
  const { tables } = player.game;
  if (!tables.row('CONVERTCAREERRESOURCE', rebirth + 1) || !areStageTasksDone(player)) return false;
  return level >= levelLimit(tables, rebirth) && exp >= experienceNeeded(tables, level);
}
