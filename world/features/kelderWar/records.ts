/*
 * Builds and sends the messages about the war: the schedule, the map, moves, the shop, battles and
 * rankings. The map and the battles come from the player's own record, while the rankings draw on
 * the scores of other players as well. The functions read the record and do not change it, so a
 * caller has to update it first and send afterwards. Ids and times are turned into long values
 * only on the way out, where a message asks for them.
 */
import { CityType, WarStatus } from 'com/game/kelderWar/model/KelderWarConst';
import * as wire from 'com/zkProtocol/alliancecountrywar';
import { MINUTE } from '../../game/Clock';
import { make, toLong, toMap } from '../../game/make';
import type { Player } from '../../game/Player';
import { type Alliance, allianceOf, membersOf, rankedAlliances } from '../alliance/alliances';
import { phaseOf } from '../phases/server';
import { looksOf } from '../profile/looks';
import { ranking } from '../rank/server';
import { START, WAR_SHOP } from './content';

/** What the client is told of the war. Each player has a map of his own. */

type Health = [begin: number, end: number];

/**
 * One attack by the player. The rival is kept as an id and looked up when a message is built, so
 * the message shows the rival's current name.
 */
export interface Battle {
  id: number;
  rivalId: number;
  cityId: number;
  won: boolean;
  time: number;
  own: Health;
  enemy: Health;
}

/**
 * One player's record of the war. The winner is null while there is none to show, and the schedule
 * then carries empty names and server 0.
 */
export interface War {
  /**
   * The id of a layout, which is also the id of the city on it.
   */
  position: number;
  /** By layout: the made-up player who holds it. */
  holders: Record<number, number>;
  /** The layouts that have been scored. */
  taken: number[];
  score: number;
  tiredness: number;
  inspired: number;
  /** The newest first. */
  battles: Battle[];
  winner: { alliance: string; leader: string } | null;
}

export const ANNOUNCEMENT = 30 * MINUTE;
const GROUP = 1;
const RankKind = { ALLIANCES: 1, PLAYERS: 2 };
/**
 * Keyed by the name of the phase. The number of entries is also sent as the total of stages.
 */
export const STAGES: Readonly<Record<string, number>> = { stage1: 1, stage2: 2 };
/**
 * A phase that is not listed here counts as running, which includes both stages.
 */
const statuses: Readonly<Record<string, number>> = { rest: WarStatus.RESTING, closed: WarStatus.CLOSED };

/**
 * At most one of the two end times is set: the battle's during a stage, the rest's during the
 * rest. In other phases both are 0.
 */
export function sendSchedule(player: Player) {
  const { name, end, startOf } = phaseOf(player, 'war');
  const { score, winner } = player.state.cityWar;
  // The opening comes half an hour after the announced phase starts: an announcement at 19:30
  // gives 20:00.
  const nextOpening = startOf('announced') + ANNOUNCEMENT;
  player.send(wire.SM_AllianceCountryWarInfo, {
    status: statuses[name] ?? WarStatus.RUNNING,
    battleStage: STAGES[name] ?? 0,
    totalStage: Object.keys(STAGES).length,
    stageBattleEndTime: toLong(name in STAGES ? end : 0),
    stageRestEndTime: toLong(name === 'rest' ? end : 0),
    endTime: toLong(startOf('closed')),
    nextOpenTime: toLong(nextOpening),
    serverId: winner ? player.state.server : 0,
    allianceName: winner?.alliance ?? '',
    leaderName: winner?.leader ?? '',
    score,
  });
  // The winner is announced only in the closed phase. The first message gives the moment that
  // phase ends, the second the time left until then.
  if (!winner || name !== 'closed') return;
  player.send(wire.SM_UpdateKelderCityInfo, { name: winner.alliance, endTime: toLong(end) });
  const duration = toLong(end - player.game.now);
  player.send(wire.SM_AllianceRewardBuffInfo, { allianceName: winner.alliance, nickName: winner.leader, duration });
}

/**
 * Sends every battle on record, whereas a move sends only the new ones.
 */
export function sendMap(player: Player) {
  const { battles, inspired } = player.state.cityWar;
  const fields = { ...standing(player, battles), cityInfoVOList: cities(player), inspireValue: inspired };
  player.send(wire.SM_AllianceCityInfo, fields);
}

/** The position goes first: the client guides the player only into a city that is still free. */
export function sendMove(player: Player, newBattles: Battle[]) {
  player.send(wire.SM_UpdateMyCityInfo, standing(player, newBattles));
  player.send(wire.SM_UpdateAllianceCityInfo, { cityInfoVOList: cities(player) });
  player.send(wire.SM_UpdateScore, { score: player.state.cityWar.score });
}

export function sendShop(player: Player) {
  const { game, state } = player;
  const goods = game.tables.rows('MALLRESOURCE').filter(({ type }) => type === WAR_SHOP);
  // Maps each of the war's goods to the number bought, with 0 for those the player has not bought.
  const refreshGoods = new Map(goods.map(({ id = 0 }) => [id, state.mallBuys[id] ?? 0]));
  player.send(wire.SM_AllianceCountryMallInfo, { refreshGoods });
}

export function sendBattle(player: Player, { rivalId, cityId, won, time, own, enemy }: Battle) {
  // The message takes health as a map, and here each side has a single value under key 1.
  const health = (value: number) => toMap({ 1: value }, toLong);
  player.send(wire.SM_BattleResult, {
    cityId,
    result: won ? 1 : 2,
    time: toLong(time),
    attackerName: player.state.name,
    attackerBeginHp: health(own[0]),
    attackerEndHp: health(own[1]),
    defancerName: nameOf(player, rivalId),
    defancerBeginHp: health(enemy[0]),
    defancerEndHp: health(enemy[1]),
  });
}

export function sendSituation(player: Player) {
  const { name, cityWar } = player.state;
  // Here a win is 1 and a loss 0, unlike the battle messages, where a loss is 2. The player is the
  // attacker in each record.
  const challengeRecordList = cityWar.battles.map(({ id, time, rivalId, won }) => {
    const otherName = nameOf(player, rivalId);
    return make(wire.ChallengeRecordVO, { id, time: toLong(time), name, otherName, isSucc: Number(won), isAttack: 1 });
  });
  player.send(wire.SM_ChallengeRecord, { challengeRecordList });
}

/**
 * The type picks one of three lists: 1 for alliances, 2 for players and anything else for servers.
 */
export function sendRanking({ type }: wire.CM_ViewRank, player: Player) {
  const { game, state } = player;
  // A score of 0 is passed on as undefined, that is, as no score. These places serve the lists of
  // players and servers, while the alliances are ranked separately.
  const places = ranking(game, (each) => each.state.cityWar.score || undefined);
  if (type === RankKind.ALLIANCES) {
    const alliances = alliancesByScore(player);
    const rankVOList = alliances.map((each, i) =>
      make(wire.AllianceRankVO, { rank: i + 1, name: each.name, score: scoreOf(player, each) }),
    );
    const own = allianceOf(player);
    // An alliance that is not in the list has index -1, so its rank becomes 0, the same as for a
    // player without an alliance.
    player.send(wire.SM_AllianceCountryWarRank, { rankVOList, myRank: own ? alliances.indexOf(own) + 1 : 0 });
  } else if (type === RankKind.PLAYERS) {
    const playerRankVOList = places.map(({ player, rank, score }) =>
      make(wire.PlayerRankVO, { ...looksOf(player), rank, score: toLong(score) }),
    );
    player.send(wire.SM_KelderWarPlayerRank, { playerRankVOList, myCityId: state.cityWar.position });
  } else {
    // The list has a single server, so its rank is fixed at 1 and its score is the sum over all
    // ranked players.
    const score = places.reduce((sum, place) => sum + place.score, 0);
    const rankVOList = [make(wire.ServerRankVO, { rank: 1, serverId: state.server, score })];
    player.send(wire.SM_ServerRank, { rankVOList, myRank: 1 });
  }
}

/**
 * Uses the scores of this moment, so two calls can give a different order if a member has scored
 * in between.
 */
export function alliancesByScore(player: Player): Alliance[] {
  return rankedAlliances(player.game, (alliance) => scoreOf(player, alliance));
}

/**
 * An alliance stores no score of its own. Members with 30 and 10 make 40, and the sum changes as
 * soon as one joins or leaves.
 */
function scoreOf({ game }: Player, alliance: Alliance): number {
  return membersOf(game, alliance).reduce((sum, { state }) => sum + state.cityWar.score, 0);
}

/**
 * Holds the fields that the full map and a move have in common. The caller chooses which battles
 * go in, and the player is the attacker in all of them.
 */
function standing(player: Player, battles: Battle[]) {
  const { position, tiredness } = player.state.cityWar;
  const area = player.game.tables.row('ALLIANCELAYOUTRESOURCE', position)?.area;
  const battleReportList = battles.map(({ id, rivalId, cityId, won, time }) =>
    make(wire.BattleReporVO, {
      id: toLong(id),
      cityId,
      result: won ? 1 : 2,
      isAttacker: 1,
      battleTime: toLong(time),
      attacker: toMember(player),
      defancer: toMember(player.game.players.byId(rivalId)),
    }),
  );
  return { area, position, groupId: GROUP, tiredValue: tiredness, battleReportList };
}

/**
 * Builds the whole map afresh from the city table and the player's record, so two players can see
 * different holders in the same city.
 */
function cities(player: Player): wire.CityInfoVO[] {
  const { game, state } = player;
  return game.tables.rows('ALLIANCEWARCITYRESOURCE').map(({ id = 0, type }) => {
    // The player's own position goes before the recorded holder, so the city the player stands in
    // shows the player. Elsewhere a city without a holder has no dweller.
    const dweller = id === state.cityWar.position ? player : game.players.byId(state.cityWar.holders[id]);
    // A city that is neither a town nor the capital has no leader, though its dweller is still
    // listed as a member.
    const holder = type === CityType.TOWN || type === CityType.CAPITAL ? dweller : undefined;
    // The start shows the player's own alliance even while the player stands elsewhere. Other
    // cities show the alliance of their leader, if there is one.
    const side = id === START ? player : holder;
    const alliance = side && allianceOf(side);
    return make(wire.CityInfoVO, {
      id,
      leader: toMember(holder),
      member: dweller ? [toMember(dweller)] : [],
      allianceId: toLong(alliance?.id ?? 0),
      allianceName: alliance?.name ?? '',
    });
  });
}

/** Without a player it is the nobody who holds a free city. */
function toMember(player: Player | undefined): wire.MemberInfoVO {
  if (!player) return make(wire.MemberInfoVO, { nickName: '' });
  return make(wire.MemberInfoVO, { ...looksOf(player), allianceId: toLong(allianceOf(player)?.id ?? 0) });
}

/**
 * An id that belongs to no player gives an empty name, so a report can still be sent.
 */
function nameOf({ game }: Player, id: number): string {
  return game.players.byId(id)?.state.name ?? '';
}
