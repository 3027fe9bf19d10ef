import { MASS_HUNT_FUNCTION, TeamState, TeamStatus } from 'com/game/allianceMass/model/codes';
import * as wire from 'com/zkProtocol/allianceassemble';
import { HOUR, SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need, notify } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { allianceOf, membersOf, needAlliance, onlineMembers, postOf } from '../alliance/alliances';
import { reward } from '../bag/server';
import { decide } from '../battle/reports';
import { monsters, teamOf } from '../battle/teams';
import { sum } from '../growth/attributes';
import { attributesOf, containerOf, scoreOf } from '../growth/server';
import { FULL_FITNESS, LAYERS, notices, REFILL_SECONDS, REWARDED_HUNTS, TEAM_SIZE } from './content';
import {
  type Hunt,
  huntersOf,
  huntOf,
  huntsFor,
  layerOf,
  sendInfo,
  sendTeams,
  sendUpdate,
  toHunterVo,
  toRecordVo,
} from './hunts';

const GATHERING_MS = 20 * SECOND;
const FIGHT_MS = 3 * SECOND;
const AUTO_MS = HOUR;
const STATUS_FIGHTING = 3;
const KEPT_HUNTS = 50;

export default feature({
  functions: [MASS_HUNT_FUNCTION],
  after: ['alliance'],
  fresh: () => ({ hunter: { fitness: FULL_FITNESS, changedAt: 0, autoUntil: 0, hasLooked: false, today: 0, ever: 0 } }),
  shared: () => ({ hunts: { lastId: 0, running: [], past: [], layers: {} } }),
  tell,
  morning(_, { hunter }) {
    hunter.today = 0;
    hunter.hasLooked = false;
  },
  second(player, { hunter }) {
    const isRested = player.game.now >= hunter.changedAt + REFILL_SECONDS * SECOND;
    if (isRested && hunter.fitness < FULL_FITNESS) setFitness(player, FULL_FITNESS);
  },
  tick(game) {
    for (const hunt of game.shared.hunts.running.filter(({ dueAt }) => dueAt <= game.now)) {
      if (hunt.status === TeamStatus.GATHERING) setOut(game, hunt);
      else finish(game, hunt);
    }
  },
  allianceChanged(player, left) {
    const hunt = left && huntOf(player);
    if (hunt) quit(player, hunt);
    tell(player);
  },
  answers: [
    on(wire.CM_LoadAssemble, (_, player) => sendTeams(player)),
    on(wire.CM_CreateAssemble, create),
    on(wire.CM_JoinAssemble, join),
    on(wire.CM_QuitAssemble, (_, player) => quit(player, needGathering(huntOf(player)))),
    on(wire.CM_DismissAssemble, (_, player) => quit(player, needLed(player))),
    on(wire.CM_RejectAssemble, reject),
    on(wire.CM_InviteAssemble, invite),
    on(wire.CM_LoadAssembleAttr, ({ assembleId }, player) => {
      const hunt = need(huntsFor(player).find(({ id }) => id === assembleId.toNumber()));
      const container = containerOf(sum(...huntersOf(player.game, hunt).map(attributesOf)));
      player.send(wire.SM_LoadAssembleAttr, { container });
    }),
    on(wire.CM_UpdateAutoAssembleTime, (_, player) => joinBySelfUntil(player, player.game.now + AUTO_MS)),
    on(wire.CM_StopAutoMatch, (_, player) => joinBySelfUntil(player, 0)),
    on(wire.CM_RedRead, (_, player) => {
      player.state.hunter.hasLooked = true;
      sendInfo(player);
    }),
    on(wire.CM_AssembleRecord, ({ begin, end }, player) => {
      const hunts = huntsFor(player, player.game.shared.hunts.past).slice(begin - 1, end);
      player.send(wire.SM_AssembleRecord, { begin, end, list: hunts.map((hunt) => toRecordVo(player.game, hunt)) });
    }),
    on(wire.CM_AssembleCountRecord, sendCounts),
  ],
});

function tell(player: Player) {
  sendTeams(player);
  sendInfo(player);
}

function tellAlliance({ players }: GameServer, hunt: Hunt) {
  for (const player of players.online()) if (allianceOf(player)?.id === hunt.allianceId) sendTeams(player);
}

function tellHunters(game: GameServer, hunt: Hunt, state: number, except?: Player) {
  for (const hunter of huntersOf(game, hunt)) if (hunter !== except) sendUpdate(hunter, hunt, state);
  tellAlliance(game, hunt);
}

function setFitness(player: Player, fitness: number) {
  player.state.hunter.fitness = fitness;
  player.state.hunter.changedAt = player.game.now;
  sendInfo(player);
}

function joinBySelfUntil(player: Player, time: number) {
  player.state.hunter.autoUntil = time;
  sendInfo(player);
}

function needGathering(hunt: Hunt | undefined): Hunt {
  return need(hunt?.status === TeamStatus.GATHERING && hunt, notices.gone);
}

function needLed(player: Player): Hunt {
  const hunt = needGathering(huntOf(player));
  need(hunt.hunters[0] === player.state.id);
  return hunt;
}

/** Leading takes fitness; joining is free. */
function create({ targetId }: wire.CM_CreateAssemble, player: Player) {
  const { game, state } = player;
  const allianceId = needAlliance(player).id;
  const { layer = 0 } = need(game.tables.row('HUNTINGSOULLEVELRESOURCE', targetId));
  need(layer <= layerOf(player));
  need(!huntOf(player), notices.inTeam);
  need(state.hunter.fitness > 0, notices.tired);
  const { hunts } = game.shared;
  const gathering = { status: TeamStatus.GATHERING, dueAt: game.now + GATHERING_MS };
  const hunt = { id: ++hunts.lastId, allianceId, targetId, hunters: [state.id], ...gathering };
  hunts.running.push(hunt);
  setFitness(player, state.hunter.fitness - 1);
  tellHunters(game, hunt, TeamState.CREATED);
}

function join({ assembleId }: wire.CM_JoinAssemble, player: Player) {
  const hunt = needGathering(huntsFor(player).find(({ id }) => id === assembleId.toNumber()));
  need(!huntOf(player), notices.inTeam);
  need(hunt.hunters.length < TEAM_SIZE, notices.gone);
  hunt.hunters.push(player.state.id);
  sendUpdate(player, hunt, TeamState.JOINED);
  tellHunters(player.game, hunt, TeamState.CHANGED, player);
}

/** The leader takes the team with him. */
function quit(player: Player, hunt: Hunt) {
  const { game, state } = player;
  if (hunt.hunters[0] !== state.id) {
    sendUpdate(player, hunt, TeamState.LEFT);
    return takeOut(player, hunt);
  }
  disband(game, hunt);
  for (const hunter of huntersOf(game, hunt)) hunter.send(wire.SM_DismissAssemble, { assembleId: toLong(hunt.id) });
  tellAlliance(game, hunt);
}

function reject({ playerId }: wire.CM_RejectAssemble, player: Player) {
  const hunt = needLed(player);
  const [, ...members] = huntersOf(player.game, hunt);
  const member = need(members.find(({ state }) => state.id === playerId.toNumber()));
  member.send(wire.SM_RejectAssemble, { nickName: player.state.name, assembleId: toLong(hunt.id) });
  takeOut(member, hunt);
}

function takeOut({ game, state }: Player, hunt: Hunt) {
  hunt.hunters = hunt.hunters.filter((id) => id !== state.id);
  tellHunters(game, hunt, TeamState.CHANGED);
}

function invite(_: wire.CM_InviteAssemble, player: Player) {
  needGathering(huntOf(player));
  for (const member of onlineMembers(player.game, needAlliance(player))) {
    if (!huntOf(member)) notify(member, notices.invitation, player);
  }
  notify(player, notices.invited);
}

/** Free places go to members who join by themselves, then to made-up players. */
function setOut(game: GameServer, hunt: Hunt) {
  const members = membersOf(game, needAlliance(huntersOf(game, hunt)[0]));
  const helpers = new Set([
    ...members.filter(({ state }) => state.hunter.autoUntil > game.now),
    ...[...members, ...game.players.madeUp].filter(({ isMadeUp }) => isMadeUp),
  ]);
  const free = [...helpers].filter((helper) => !huntOf(helper)).map(({ state }) => state.id);
  hunt.hunters = [...hunt.hunters, ...free].slice(0, TEAM_SIZE);
  hunt.status = STATUS_FIGHTING;
  hunt.dueAt = game.now + FIGHT_MS;
  tellHunters(game, hunt, TeamState.FIGHTING);
}

function finish(game: GameServer, hunt: Hunt) {
  const { hunts } = game.shared;
  const target = need(game.tables.row('HUNTINGSOULLEVELRESOURCE', hunt.targetId));
  const { objectId = 0, monsterLevel = 1, layer = 0, membersReward } = target;
  const hunters = huntersOf(game, hunt);
  const fighters = hunters.map((hunter, i) => ({ ...teamOf(hunter).fighters[0], station: i + 1 }));
  const { won } = decide(game, { ...teamOf(hunters[0]), fighters }, monsters(game, [objectId], monsterLevel));
  disband(game, hunt);
  hunts.past = [{ ...hunt, won }, ...hunts.past].slice(0, KEPT_HUNTS);
  if (won) hunts.layers[hunt.allianceId] = Math.max(layerOf(hunters[0]), Math.min(layer + 1, LAYERS));
  const health = { attackHpPercent: toLong(won ? 100 : 0), defenderHpPercent: toLong(won ? 0 : 100) };
  for (const hunter of hunters.filter(({ isMadeUp }) => !isMadeUp)) {
    const counts = hunter.state.hunter;
    hunter.send(wire.SM_FightResult, { win: won, ...health });
    if (!won) continue;
    counts.ever++;
    if (counts.today >= REWARDED_HUNTS) continue;
    counts.today++;
    reward(hunter, goodsOfReward(game, membersReward));
  }
  tellHunters(game, hunt, TeamState.FINISHED);
  for (const member of onlineMembers(game, needAlliance(hunters[0]))) sendInfo(member);
}

function disband({ shared: { hunts } }: GameServer, hunt: Hunt) {
  hunts.running = hunts.running.filter((other) => other !== hunt);
}

function sendCounts({ begin, end }: wire.CM_AssembleCountRecord, player: Player) {
  const members = membersOf(player.game, needAlliance(player)).sort(
    (a, b) => b.state.hunter.ever - a.state.hunter.ever,
  );
  const list = members.slice(begin - 1, end).map((member) =>
    make(wire.AssembleCountRecordVO, {
      leader: toHunterVo(member),
      dailyCount: toLong(member.state.hunter.today),
      historyCount: toLong(member.state.hunter.ever),
      position: postOf(member),
      fightPower: toLong(scoreOf(member)),
    }),
  );
  player.send(wire.SM_AssembleCountRecord, { begin, end, list });
}
