/*
 * Keeps the levels of a player's elites and suits, the squads and the awakening stage, and answers
 * the requests that change them. Levels are the base of the rest: an elite must have one to join a
 * squad, suits ask for members at certain levels, and awakening adds up the levels of the rarest
 * elites. Attributes come from levels, suits and stage, so those changes send them again. Squads
 * only affect what is shown of the player here, so changing them does not.
 */
import { attrsAtLevel } from 'com/game/elitemonster/model/attrsAtLevel';
import {
  CM_EliteMonsterLevelUp,
  CM_EliteMonsterSuiteLevelUp,
  CM_EliteMonsterSwitchSquad,
  CM_EliteMonsterTakeIn,
  EliteMonsterSquadVO,
  EliteMonsterVO,
  SM_EliteMonsterLevelUp,
  SM_EliteMonsterPlayerInfo,
  SM_EliteMonsterSuiteLevelUp,
  SM_EliteMonsterSwitchSquad,
  SM_EliteMonsterTakeIn,
} from 'com/zkProtocol/elitemonster';
import { CM_EliteSpecialEffectActivate, EliteSpecialVO, SM_EliteSpecialEffectInfo } from 'com/zkProtocol/elitespecial';
import { feature, on } from '../../game/feature';
import { make, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items } from '../bag/goods';
import { give, pay, SHOWN_SOURCE } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { count } from '../task/server';
import {
  AWAKENING_FUNCTION,
  ELITE_DRAW_FUNCTION,
  ELITE_FUNCTION,
  eliteId,
  pieceOf,
  SLOT_LEVELS,
  SQUAD_COUNT,
} from './content';

declare module '../../game/feature' {
  interface PlayerState {
    elites: {
      /** Of the elites that are owned, and of the suits. */
      levels: Record<number, number>;
      /**
       * Holds the level reached by each suit; a suit not yet raised has no entry.
       */
      suits: Record<number, number>;
      /** Squad → slot → elite. */
      squads: Record<number, Record<number, number>>;
      activeSquad: number;
      /**
       * 0 until the first awakening.
       */
      stage: number;
    };
  }
}

/**
 * At 10 pieces for each of the first levels, this pays for three levels of an elite.
 */
const START_PIECES = 30;
const SPECIAL_QUALITY = 9;

export default feature({
  functions: [ELITE_FUNCTION, ELITE_DRAW_FUNCTION, AWAKENING_FUNCTION],
  draws: { [ELITE_DRAW_FUNCTION]: { source: SHOWN_SOURCE } },
  fresh: () => ({ elites: { levels: {}, suits: {}, squads: {}, activeSquad: 1, stage: 0 } }),
  begin: (player) =>
    give(
      player,
      [1, 2].map((number) => items(pieceOf(eliteId(number)), START_PIECES)),
    ),
  tell(player, { elites }) {
    // Object keys are text, so ids are turned back into numbers before they become Map keys.
    player.send(SM_EliteMonsterPlayerInfo, {
      squadId: elites.activeSquad,
      monsterInfoMap: new Map(Object.keys(elites.levels).map((id) => [Number(id), toEliteVo(player, Number(id))])),
      squadMap: new Map(
        Object.entries(elites.squads).map(([id, slots]) => [
          Number(id),
          make(EliteMonsterSquadVO, { squadMap: toMap(slots) }),
        ]),
      ),
      suiteMap: toMap(elites.suits),
    });
    sendStage(player);
  },
  answers: [
    on(CM_EliteMonsterLevelUp, levelUp),
    on(CM_EliteMonsterTakeIn, place),
    on(CM_EliteMonsterSwitchSquad, switchSquad),
    on(CM_EliteMonsterSuiteLevelUp, raiseSuit),
    on(CM_EliteSpecialEffectActivate, (_, player) => awaken(player)),
  ],
  shows(player) {
    // A squad that was never filled has no entry and is shown as empty.
    const { squads, activeSquad } = player.state.elites;
    return { eliteMonsterVOList: Object.values(squads[activeSquad] ?? {}).map((id) => toEliteVo(player, id)) };
  },
  attributes(player) {
    const { tables } = player.game;
    // Every owned elite counts, in a squad or not, while one without a level is read at level 0. A
    // suit adds only the row equal to its level, so Wood and Water at level 2 gives 200 and not
    // 100 plus 200. The stage works the same way.
    const { levels, suits, stage } = player.state.elites;
    return readAttributes(tables, [
      ...tables.rows('ELITEMONSTERRESOURCE').flatMap(({ id, attrs = [] }) => attrsAtLevel(attrs, levels[id!] ?? 0)),
      ...tables
        .rows('ELITEMONSTERSUITERESOURCE')
        .flatMap(({ groupId, lv, attrs = [] }) => (suits[groupId!] === lv ? attrs : [])),
      ...(tables.row('ELITESPECIALEFFECTRESOURCE', stage)?.attr ?? []),
    ]);
  },
});

/**
 * Expects an owned elite, since the level is read without a fallback.
 */
function toEliteVo({ state }: Player, id: number): EliteMonsterVO {
  return make(EliteMonsterVO, { id, level: state.elites.levels[id] });
}

function levelUp({ id }: CM_EliteMonsterLevelUp, player: Player) {
  const { levels } = player.state.elites;
  const { levelMax = 0, consume = '' } = need(player.game.tables.row('ELITEMONSTERRESOURCE', id));
  // An elite without a level counts as 0, so the first rise is also what makes it owned.
  const level = levels[id] ?? 0;
  need(level < levelMax);
  // Picks the last price step that starts at or below the current level, so steps must be written
  // in rising order. With '0_10|5_20|10_40' at level 7, the step from 5 applies and costs 20
  // pieces.
  const [, pieces] = need(
    consume
      .split('|')
      .map(toNumbers)
      .findLast(([from]) => from <= level),
  );
  pay(player, [items(pieceOf(id), pieces)]);
  levels[id] = level + 1;
  player.send(SM_EliteMonsterLevelUp, { monsterVO: toEliteVo(player, id) });
  sendAttributes(player);
  count(player, 'ELITE_LEVEL_UP');
}

function place({ squadId, squadMap }: CM_EliteMonsterTakeIn, player: Player) {
  const { elites, growth } = player.state;
  const slotLevels: number[] = player.game.tables.value(SLOT_LEVELS);
  // An id of 0 marks an empty slot and is dropped.
  const taken = [...squadMap].filter(([, id]) => id > 0);
  needSquad(player, squadId);
  // Slots count from 0, so with levels 1, 5 and 10 slot 2 opens at level 10. A slot past the list
  // compares with undefined and is refused, as is an elite that is not owned.
  need(taken.every(([slot, id]) => growth.level >= slotLevels[slot] && elites.levels[id]));
  // The Set is smaller than the list when one elite fills two slots.
  need(new Set(taken.map(([, id]) => id)).size === taken.length);
  // Replaces the whole squad, so slots left out of the request become empty.
  elites.squads[squadId] = Object.fromEntries(taken);
  player.send(SM_EliteMonsterTakeIn, { squadId, monsterMap: new Map(taken) });
}

function switchSquad({ squadId }: CM_EliteMonsterSwitchSquad, player: Player) {
  needSquad(player, squadId);
  player.state.elites.activeSquad = squadId;
  player.send(SM_EliteMonsterSwitchSquad, { squadId });
}

function raiseSuit({ suiteId }: CM_EliteMonsterSuiteLevelUp, player: Player) {
  const { levels, suits } = player.state.elites;
  // Suits rise one level at a time, and a suit with no row for the next level is refused.
  const next = (suits[suiteId] ?? 0) + 1;
  const rows = player.game.tables.rows('ELITEMONSTERSUITERESOURCE');
  const { eliteList: wanted = [] } = need(rows.find(({ groupId, lv }) => groupId === suiteId && lv === next));
  // An elite that is not owned has no level, and comparing undefined with a number is false, so
  // the suit is refused.
  need(wanted.map(toNumbers).every(([id, least]) => levels[id] >= least));
  suits[suiteId] = next;
  player.send(SM_EliteMonsterSuiteLevelUp, { suiteMap: toMap(suits) });
  sendAttributes(player);
}

function awaken(player: Player) {
  const { tables } = player.game;
  const { elites } = player.state;
  // Reads the second number of the next stage's cell: '1_5' asks for 5. After the last stage there
  // is no row, which refuses the request.
  const [, needed] = toNumbers(need(tables.row('ELITESPECIALEFFECTRESOURCE', elites.stage + 1)?.level));
  const special = tables.rows('ELITEMONSTERRESOURCE').filter(({ quality = 0 }) => quality >= SPECIAL_QUALITY);
  // The levels are added up, so elites at 3 and 2 together reach 5. Nothing is spent.
  need(special.reduce((sum, { id }) => sum + (elites.levels[id!] ?? 0), 0) >= needed);
  elites.stage++;
  sendStage(player);
  sendAttributes(player);
}

function sendStage(player: Player) {
  player.send(SM_EliteSpecialEffectInfo, { vo: make(EliteSpecialVO, { id: player.state.elites.stage }) });
}

function needSquad({ game }: Player, squadId: number) {
  // Squads count from 1 and the last number is included, so a count of 2 allows 1 and 2.
  need(squadId >= 1 && squadId <= Number(game.tables.value(SQUAD_COUNT)));
}

/**
 * Splits one packed entry, so '5_20' becomes 5 and 20.
 */
function toNumbers(cell: string): number[] {
  return cell.split('_').map(Number);
}
