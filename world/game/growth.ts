/*
 * Holds a player's level, experience and career stage, and works out the attributes and battle
 * score that follow from them. Experience runs through `grow` up to the limit of the stage; a
 * higher level then sends new attributes, adds tickets and opens functions. A rebirth raises the
 * stage, and with it the limit. Attributes are not stored but computed from the state on each
 * call, so a change to the state needs a `sendAttributes` before the client sees it.
 */
import { SM_AttributeUpdate } from 'com/zkProtocol/attribute';
import { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import { CM_Rebirth, SM_MiracleHandbookInfo, SM_Rebirth } from 'com/zkProtocol/miraclehandbook';
import { SM_BattleScore_Update, SM_PlayerUpgrade } from 'com/zkProtocol/player';
import { type Attributes, battleScore, finalAttributes, readAttributes, sum } from './attributes';
import { awakenedAttributes, awakenedBonus } from './awakening';
import { addItem } from './bag';
import { experienceNeeded, type Growth, grow, ticketId, ticketsPerLevel } from './boxRules';
import { raisedAttributes, wornAttributes } from './equipment';
import { openReached } from './functions';
import type { GameServer } from './GameServer';
import { make, toLong, toMap } from './make';
import type { Player } from './Player';
import type { Tables } from './tables';
import { addStageTasks, areStageTasksDone } from './tasks';

export interface GrowthState extends Growth {
  /** Stage of the player's career; each has a highest level, and a rebirth leads to the next. */
  rebirth: number;
}

export function newGrowth(): GrowthState {
  return { level: 1, exp: 0, rebirth: 0 };
}

export function installGrowth(game: GameServer) {
  game.onEntry((player) => player.send(SM_MiracleHandbookInfo, { rebirthLv: player.state.growth.rebirth }));
  // After a reconnect the client may have missed changes, so level and attributes are sent again;
  // the gain of 0 keeps it from counting as new experience.
  game.onReturn((player) => {
    sendLevel(player, 0);
    sendAttributes(player);
  });

  game.on(CM_Rebirth, (_, player) => {
    const { growth } = player.state;
    // A refused rebirth is answered with the stage that the server holds, so the client is not
    // left with a wrong one.
    if (!canBeReborn(player)) return player.send(SM_MiracleHandbookInfo, { rebirthLv: growth.rebirth });
    growth.rebirth++;
    player.send(SM_Rebirth, { rebirthLv: growth.rebirth });
    addStageTasks(player);
  });
}

/** What the player has from levels, equipment and all else. A feature that gives attributes joins in here. */
function originAttributes({ state, game: { tables } }: Player): Attributes {
  const others = sum(
    readAttributes(tables, tables.row('PLAYERLEVELRESOURCE', state.growth.level)?.attrs),
    raisedAttributes(tables, state.equipment),
    awakenedAttributes(tables, state.awakening),
  );
  // What is worn is computed from the sum of everything else, so `others` has to be complete
  // before this call and must not contain the worn part itself.
  return sum(others, wornAttributes(tables, state.equipment, others));
}

/**
 * `origin` is the plain sum of all sources; `final` has the awakening's bonus worked in, and the
 * battle score is taken from it.
 */
function allAttributes(player: Player): { origin: Attributes; final: Attributes } {
  const { state, game } = player;
  const origin = originAttributes(player);
  return { origin, final: finalAttributes(origin, awakenedBonus(game.tables, state.awakening, state.equipment)) };
}

export function scoreOf(player: Player): number {
  return battleScore(player.game.tables, allAttributes(player).final, player.state.growth.level);
}

/** Clients keep what they are not told about, so an attribute that the player has lost goes out as 0. */
export function attributeContainer(player: Player): AttributeContainerVO {
  const { origin, final } = allAttributes(player);
  // A zero for every attribute in the table. Added to the real values it changes none of them, but
  // fills in those that the player does not have.
  const none = Object.fromEntries(player.game.tables.rows('ATTRSHOWRESOURCE').map(({ id }) => [id, 0]));
  return make(AttributeContainerVO, {
    originAttribute: toMap(sum(none, origin), String),
    finalAttribute: toMap(sum(none, final), toLong),
  });
}

export function sendAttributes(player: Player) {
  player.send(SM_AttributeUpdate, { attributeContainer: attributeContainer(player) });
  player.send(SM_BattleScore_Update, { playerId: toLong(player.state.id), newBattleScore: toLong(scoreOf(player)) });
}

export function gainExperience(player: Player, gain: number) {
  const { growth } = player.state;
  const { tables } = player.game;
  // Has to be read before the assignment, which overwrites this same object.
  const before = growth.level;
  // `grow` returns the new values, which are copied into the existing object, so the player's
  // state keeps its reference. The limit is that of the present stage.
  Object.assign(growth, grow(tables, growth, gain, levelLimit(tables, growth.rebirth)));
  // Sent for every gain, also when the level stays the same.
  sendLevel(player, gain);
  if (growth.level > before) celebrateLevel(player);
}

/**
 * Sets the level directly: experience starts again at 0, there are no tickets, and the limit of
 * the stage is not consulted.
 */
export function setLevel(player: Player, level: number) {
  Object.assign(player.state.growth, { level, exp: 0 });
  sendLevel(player, 0);
  sendAttributes(player);
  openReached(player);
}

function celebrateLevel(player: Player) {
  // `setLevel` shares this step and the last one, but not the tickets.
  sendAttributes(player);
  addItem(player, ticketId, ticketsPerLevel);
  openReached(player);
}

function sendLevel(player: Player, gain: number) {
  const { id, growth } = player.state;
  const { level, exp } = growth;
  player.send(SM_PlayerUpgrade, { level, addExp: toLong(gain), exp: toLong(exp), playerId: toLong(id) });
}

function levelLimit(tables: Tables, rebirth: number): number {
  // A stage without a row has no highest level.
  return tables.row('CONVERTCAREERRESOURCE', rebirth)?.limit ?? Number.POSITIVE_INFINITY;
}

/** The stage is at its highest level, that level is full, and the tasks of the next stage are done. */
function canBeReborn(player: Player): boolean {
  const { level, exp, rebirth } = player.state.growth;
  const { tables } = player.game;
  // Without a row for the next stage this one is the last, and no rebirth is possible.
  if (!tables.row('CONVERTCAREERRESOURCE', rebirth + 1) || !areStageTasksDone(player)) return false;
  // `>=` rather than equality, since `setLevel` can put a player above the limit.
  return level >= levelLimit(tables, rebirth) && exp >= experienceNeeded(tables, level);
}
