/*
 * Lets a player march from city to city on a war map, fight whoever holds the next city and
 * collect score and war coins for cities entered for the first time. The whole state is one War
 * record per player, in state.cityWar. A march request goes through needBattle, then fight if the
 * city is held, then enter if the way is free or the fight was won, and sendMove reports the
 * outcome. The timetable clears tiredness after the rest, settles the war after stage2 and puts a
 * new record in place when the closed phase ends.
 */
import * as wire from 'com/zkProtocol/alliancecountrywar';
import type { BattleReportRoleVO, BattleUnitReport } from 'com/zkProtocol/fight';
import { diamonds } from '../../content/rows';
import { DAY, MINUTE } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { need } from '../../game/notices';
import { FIRST_MADE_UP_ID, type Player } from '../../game/Player';
import { allianceOf, leaderOf, needAlliance } from '../alliance/alliances';
import { items, readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { decide } from '../battle/reports';
import { teamOf } from '../battle/teams';
import { mailPrize } from '../contests/prizes';
import { rivalOf } from '../contests/rivals';
import { isOpen, sendOpen } from '../functions/server';
import { phaseOf } from '../phases/server';
import { CAPITAL, refusals, START, TIRING, WAR_COIN, WAR_FUNCTION, WAR_SHOP } from './content';
import {
  ANNOUNCEMENT,
  alliancesByScore,
  type Battle,
  STAGES,
  sendBattle,
  sendMap,
  sendMove,
  sendRanking,
  sendSchedule,
  sendShop,
  sendSituation,
  type War,
} from './records';

declare module '../../game/feature' {
  interface PlayerState {
    cityWar: War;
  }
}

/**
 * Older battles fall off the end of the list, and a request to view one of them is then refused.
 */
const KEPT_BATTLES = 20;
const LEAST_HEALTH = 0.05;
/**
 * The price and the attack bonus are for one step. All 5 steps cost 100 diamonds and multiply ATK
 * by 1 + 0.1 * 5 = 1.5.
 */
const INSPIRATION = { diamonds: 20, most: 5, attack: 0.1 };

export default feature({
  functions: [WAR_FUNCTION],
  after: ['alliance'],
  fresh: () => ({ cityWar: newWar() }),
  madeUp({ state }, place) {
    state.cityWar.score = place;
  },
  timetables: {
    war: {
      phases: [
        ['stage1', 30 * MINUTE],
        ['rest', 30 * MINUTE],
        ['stage2', 30 * MINUTE],
        ['closed', DAY],
        ['announced', ANNOUNCEMENT],
      ],
      // The record survives the whole closed phase, so that score and winner can still be shown,
      // and is replaced only when that phase ends, before the next announcement. Clearing
      // tiredness at the end of the rest lets stage2 begin at full health.
      ended(player, name) {
        if (name === 'stage2') endWar(player);
        else if (name === 'rest') player.state.cityWar.tiredness = 0;
        else if (name === 'closed') player.state.cityWar = newWar();
      },
    },
  },
  tell(player, _, occasion) {
    sendWar(player);
    // Only the news of a function makes the client see whether its map may stay open.
    if (occasion === 'time' || occasion === 'return') sendOpen(player, [WAR_FUNCTION], false);
  },
  // Sends nothing while the function is closed to the player.
  allianceChanged: (player) => isOpen(player, WAR_FUNCTION) && sendWar(player),
  counter: (player, { type }) => type === WAR_SHOP && { sold: () => sendShop(player) },
  answers: [
    on(wire.CM_CityChallenge, march),
    on(wire.CM_AllianceWarInspire, inspire),
    on(wire.CM_ViewRank, sendRanking),
    on(wire.CM_ViewChallengeRecord, (_, player) => sendSituation(player)),
    on(wire.CM_ViewBattle, ({ id }, player) => {
      // Searches only the player's own kept battles. The id arrives as a Long and must become a
      // number to equal the stored one.
      sendBattle(player, need(player.state.cityWar.battles.find((battle) => battle.id === id.toNumber())));
    }),
  ],
});

/** The further in, the stronger the holder. */
function newWar(): War {
  // A city without an entry here is free to enter without a fight. The object has to be made anew
  // for each war, because enter deletes from it.
  const holders = { 6: FIRST_MADE_UP_ID, 8: FIRST_MADE_UP_ID + 14, [CAPITAL]: FIRST_MADE_UP_ID + 20 };
  return { position: START, holders, taken: [], score: 0, tiredness: 0, inspired: 0, battles: [], winner: null };
}

function sendWar(player: Player) {
  sendSchedule(player);
  sendMap(player);
  sendShop(player);
}

/**
 * Guards both marching and inspiring: the player needs an alliance, and the current phase must be
 * a key of STAGES.
 */
function needBattle(player: Player) {
  needAlliance(player);
  need(phaseOf(player, 'war').name in STAGES, refusals.noBattle);
}

function march({ cityId }: wire.CM_CityChallenge, player: Player) {
  const { game, state } = player;
  const war = state.cityWar;
  needBattle(player);
  // Roads can be walked both ways, so the neighbours on both sides count. A city at the edge may
  // lack one of the lists, which then counts as empty.
  const { nextPoints = [], previousPoints = [] } = need(game.tables.row('ALLIANCELAYOUTRESOURCE', war.position));
  need([...nextPoints, ...previousPoints].includes(cityId), refusals.tooFar);
  // A free city gives null and is entered at once. After a lost fight the player stays where he
  // was, but the battle is logged and has tired him.
  const battle = cityId in war.holders ? fight(player, cityId) : null;
  if (!battle || battle.won) enter(player, cityId);
  sendMove(player, battle ? [battle] : []);
}

function enter(player: Player, cityId: number) {
  const war = player.state.cityWar;
  war.position = cityId;
  // Once entered, a city has no holder any more, so coming back through it needs no fight.
  delete war.holders[cityId];
  const score = player.game.tables.row('ALLIANCEWARCITYRESOURCE', cityId)?.score;
  // Score and coins are paid once per city and war. Walking back into a taken city changes only
  // the position, and a city without a score is never recorded as taken.
  if (!score || war.taken.includes(cityId)) return;
  war.taken.push(cityId);
  war.score += score;
  give(player, [items(WAR_COIN, score)]);
}

function fight(player: Player, cityId: number): Battle {
  const { game, state } = player;
  const war = state.cityWar;
  const rivalId = war.holders[cityId];
  const team = teamOf(player);
  // TIRING is the percentage of health lost per earlier fight of the stage. If it were 10, a
  // tiredness of 3 would give 1 - 30 / 100 = 0.7, and from 10 fights on the floor of 0.05 would
  // hold.
  const health = Math.max(LEAST_HEALTH, 1 - (game.tables.value(TIRING) * war.tiredness) / 100);
  // Has to happen before decide, which fights with these very values. The rival's team gets
  // neither the bonus nor the tiredness.
  for (const fighter of team.fighters) {
    const { attributes } = fighter;
    if (!attributes) continue;
    attributes.ATK *= 1 + INSPIRATION.attack * war.inspired;
    fighter.hp = Math.ceil(health * attributes.MAXHP);
  }
  const { won, reportId, report } = decide(game, team, teamOf(rivalOf(player, rivalId)));
  const own = healthOf(report.selfRoleList, report.brief?.attackerReports);
  const enemy = healthOf(report.enemyRoleList, report.brief?.defenderReports);
  const battle = { id: reportId, rivalId, cityId, won, time: game.now, own, enemy };
  war.battles = [battle, ...war.battles].slice(0, KEPT_BATTLES);
  // Counts won and lost fights alike, and only after the health above was worked out, so the first
  // fight is at full health.
  war.tiredness++;
  player.send(wire.SM_EnterBattle);
  sendBattle(player, battle);
  return battle;
}

/**
 * Gives the health of one side before and after the battle. With 1000 at the start, 700 injured
 * and 200 cured, the loss is 500 and the pair is [1000, 500]. The clamp keeps the end between 0
 * and the start, even when damage exceeds the health or cures exceed the damage. Without a brief
 * nothing counts as lost.
 */
function healthOf(roles: BattleReportRoleVO[], sums: BattleUnitReport[] = []): Battle['own'] {
  const begin = roles.reduce((sum, { hp }) => sum + hp.toNumber(), 0);
  const lost = sums.reduce((sum, { injure, cure }) => sum + injure.toNumber() - cure.toNumber(), 0);
  return [begin, Math.min(begin, Math.max(0, begin - lost))];
}

function inspire(_: wire.CM_AllianceWarInspire, player: Player) {
  const war = player.state.cityWar;
  needBattle(player);
  // Stands before the payment, so that a sixth step is refused without costing diamonds.
  need(war.inspired < INSPIRATION.most);
  pay(player, readGoods([diamonds(INSPIRATION.diamonds)]));
  player.send(wire.SM_AllianceWarInspire, { inspireValue: ++war.inspired });
}

function endWar(player: Player) {
  const war = player.state.cityWar;
  // Must be sorted with the best first: the first entry becomes the winner, and the index of the
  // player's own alliance plus one is the rank for the prize.
  const alliances = alliancesByScore(player);
  war.winner = { alliance: alliances[0].name, leader: leaderOf(player.game, alliances[0]).state.name };
  const own = allianceOf(player);
  // Who has scored nothing in this war gets no prize, whatever the rank of the alliance.
  if (own && war.score > 0) mailPrize(player, alliances.indexOf(own) + 1);
}
