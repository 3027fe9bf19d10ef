/*
 * Lets a player send workers to spots on his own land or on those of made-up neighbours, and
 * collect what they bring. Jobs are kept in the state of the player who sent the workers, whoever
 * owns the land. The second hook ends jobs that are due, puts the won rows into gathered and
 * starts automatic jobs with the workers set free. A claim turns the gathered rows into goods.
 * Energy is spent when a job starts and is full again each morning.
 */
import * as wire from 'com/zkProtocol/blessedland';
import { diamonds } from '../../content/rows';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { workContract } from '../bag/content';
import { items, merged, readGoods } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { offerIn, renewOffer } from '../contests/rivals';
import { looksOf } from '../profile/looks';
import { FIRST_WORKERS, HIRE_PRICES, LAND_FUNCTION, refusals } from './content';

interface Job {
  /** Of the land. */
  account: string;
  /** From 1. */
  spot: number;
  /**
   * Copied from the spot when the job starts, so the yield stays the same even if the spot gets
   * another row.
   */
  configId: number;
  workers: number;
  start: number;
  end: number;
}

declare module '../../game/feature' {
  interface PlayerState {
    land: {
      /**
       * All that the player has, busy ones included. idleWorkers takes off those on jobs.
       */
      workers: number;
      energy: number;
      /**
       * Free refreshes used since the morning. Paid ones are not counted.
       */
      refreshes: number;
      /** Rows of the table. A spot that is gathered grows again at once. */
      spots: number[];
      /**
       * Holds at most one job for a pair of account and spot, which lets jobAt stop at the first
       * match.
       */
      jobs: Job[];
      /** The rows of what waits to be claimed. */
      gathered: number[];
      /**
       * Newest first, and only from the lands of others.
       */
      grabs: (Job & { won: boolean })[];
      /**
       * The worker counts go by the item a spot yields, not by the row id or the spot.
       */
      auto: { state: number; workers: Record<number, number> };
    };
  }
}

const ENERGY = 100;
/**
 * The time one worker needs. Four workers need a quarter of it, 5 seconds.
 */
const WORK = 20 * SECOND;
const FREE_REFRESHES = 3;
const REFRESH_PRICE = 10;
const KEPT_GRABS = 20;
const AUTO_ON = 1;

export default feature({
  functions: [LAND_FUNCTION],
  fresh: () => ({
    land: {
      workers: FIRST_WORKERS,
      energy: ENERGY,
      refreshes: 0,
      spots: [1, 2, 3, 4],
      jobs: [],
      gathered: [],
      grabs: [],
      auto: { state: 0, workers: {} },
    },
  }),
  morning(_, { land }) {
    land.energy = ENERGY;
    land.refreshes = 0;
  },
  tell(player) {
    sendLand(player);
    sendAuto(player);
  },
  second(player) {
    // The left side runs first, so workers whose job has just ended can be sent out again in the
    // same call. Nothing is sent when no job ended or started.
    if (finishJobs(player) + dispatch(player) > 0) sendLand(player);
  },
  answers: [
    on(wire.CM_BlessedLandPanel, (_, player) => sendLand(player)),
    // The client asks for these two after each news of its land, so they must not bring that news again.
    on(wire.CM_BlessedLandWorker, (_, player) => sendWorkers(player)),
    on(wire.CM_BlessedLandGoto, visit),
    on(wire.CM_BlessedLandGrab, grab),
    on(wire.CM_BlessedLandRecall, recall),
    on(wire.CM_BlessedLandReward, (_, player) => claim(player)),
    on(wire.CM_BlessedLandRefresh, refresh),
    on(wire.CM_BlessedLandHireWorker, (_, player) => hire(player)),
    on(wire.CM_BlessedLandRecord, (_, player) => sendRecords(player)),
    on(wire.CM_BlessedLandFind, (_, player) => sendNeighbours(player)),
    on(wire.CM_BlessedLandFindRefresh, (_, player) => {
      renewOffer(player, 'land');
      sendNeighbours(player);
    }),
    on(wire.CM_BlessedLandAutoDispatcher, ({ state, autoSettings }, player) => {
      // The counts are stored as they come. dispatch limits them by sendMaxNum and by the idle
      // workers when it uses them.
      player.state.land.auto = { state, workers: Object.fromEntries(autoSettings) };
      sendAuto(player);
    }),
  ],
});

/** Lands go by accounts, and made-up players have none. */
function accountOf({ isMadeUp, state }: Player): string {
  return isMadeUp ? `neighbour-${state.id}` : state.account;
}

/** The player's own land, or that of a made-up neighbour. */
function ownerOf(player: Player, account: string): Player {
  return need([player, ...player.game.players.madeUp].find((owner) => accountOf(owner) === account));
}

/** A neighbour leaves his first spot alone and has one worker more on each further one. */
function defenders(spot: number): number {
  return spot - 1;
}

/**
 * Looks through this player's jobs only, also when the account is that of a neighbour.
 */
function jobAt({ state }: Player, account: string, spot: number): Job | undefined {
  return state.land.jobs.find((job) => job.account === account && job.spot === spot);
}

function idleWorkers({ state: { land } }: Player): number {
  return land.workers - land.jobs.reduce((sum, { workers }) => sum + workers, 0);
}

function rowOf({ game }: Player, configId: number) {
  const { costEnergy = 0, sendMaxNum = 0, item, reward } = need(game.tables.row('TERRITORYRESOURCE', configId));
  // The table holds the item as text, and as a number it is the key into the automatic settings.
  return { costEnergy, sendMaxNum, reward, kind: Number(item) };
}

function grab({ targetAccount, objectId, workerCount }: wire.CM_BlessedLandGrab, player: Player) {
  const spot = objectId.toNumber();
  // Spots count from 1 and the array from 0, so spot 4 is at index 3. A spot that the land does
  // not have is refused.
  const configId = need(ownerOf(player, targetAccount).state.land.spots[spot - 1]);
  const { costEnergy, sendMaxNum } = rowOf(player, configId);
  // All checks stand before startJob, so a refused request costs no energy and leaves no job
  // behind.
  need(!jobAt(player, targetAccount, spot) && workerCount > 0 && workerCount <= sendMaxNum);
  need(workerCount <= idleWorkers(player), refusals.noWorker);
  need(costEnergy <= player.state.land.energy, refusals.noEnergy);
  startJob(player, { account: targetAccount, spot, configId, workers: workerCount });
  sendLand(player);
}

/**
 * Checks nothing itself. A caller must have made sure that the spot has no job, that enough
 * workers are idle and that the energy suffices.
 */
function startJob(player: Player, job: Omit<Job, 'start' | 'end'>) {
  const { game, state } = player;
  state.land.energy -= rowOf(player, job.configId).costEnergy;
  // The number of workers must be above 0, as the time is divided by it.
  state.land.jobs.push({ ...job, start: game.now, end: game.now + Math.round(WORK / job.workers) });
}

function recall({ targetAccount, objectId }: wire.CM_BlessedLandRecall, player: Player) {
  const { jobs } = player.state.land;
  // The need inside matters: for a missing job indexOf would give -1, and splice would then remove
  // the last job. The energy spent on a recalled job is not returned.
  jobs.splice(jobs.indexOf(need(jobAt(player, targetAccount, objectId.toNumber()))), 1);
  sendLand(player);
}

/** Gives how many have ended. */
function finishJobs({ game, state: { land, account } }: Player): number {
  const done = land.jobs.filter(({ end }) => end <= game.now);
  // The ended jobs leave the list here, which is what makes their workers idle again.
  land.jobs = land.jobs.filter((job) => !done.includes(job));
  for (const job of done) {
    // Work on the own land succeeds without a fight. Elsewhere the workers must outnumber the
    // defenders: spot 3 has 2, so 2 workers lose and 3 win.
    const won = job.account === account || job.workers > defenders(job.spot);
    if (won) land.gathered.push(job.configId);
    if (job.account !== account) land.grabs = [{ ...job, won }, ...land.grabs].slice(0, KEPT_GRABS);
  }
  return done.length;
}

/** Gives how many jobs it has started. */
function dispatch(player: Player): number {
  // Starts jobs on the player's own spots by his settings, in the order of the spots. It sends
  // nothing, since the caller does so once for ended and started jobs together.
  const { land, account } = player.state;
  if (land.auto.state !== AUTO_ON) return 0;
  const before = land.jobs.length;
  for (const [i, configId] of land.spots.entries()) {
    const { kind, costEnergy, sendMaxNum } = rowOf(player, configId);
    // The idle workers are counted anew for each spot, because startJob may just have taken some.
    // With 2 idle and a setting of 2 for each item, the first spot gets both and the next ones get
    // 0.
    const workers = Math.min(land.auto.workers[kind] ?? 0, sendMaxNum, idleWorkers(player));
    // A spot that cannot be served is passed over without a refusal, and the loop goes on to the
    // next.
    if (workers <= 0 || costEnergy > land.energy || jobAt(player, account, i + 1)) continue;
    startJob(player, { account, spot: i + 1, configId, workers });
  }
  return land.jobs.length - before;
}

function claim(player: Player) {
  const { game, state } = player;
  need(state.land.gathered.length > 0);
  // splice(0) hands over the rows and empties the list in one step, so the same rows cannot be
  // claimed again.
  const goods = merged(state.land.gathered.splice(0).flatMap((id) => goodsOfReward(game, rowOf(player, id).reward)));
  give(player, goods);
  player.send(wire.SM_BlessedLandReward, { rewardItemMap: shownItems(goods) });
  sendLand(player);
}

function refresh({ isFree }: wire.CM_BlessedLandRefresh, player: Player) {
  const { game, state } = player;
  const { land, account } = state;
  if (isFree) {
    need(land.refreshes < FREE_REFRESHES);
    land.refreshes++;
  } else pay(player, readGoods([diamonds(REFRESH_PRICE)]));
  const kinds = game.tables.rows('TERRITORYRESOURCE').length;
  // A spot with a running job keeps its row, so the land goes on showing what is being gathered.
  // The others get a random id from 1 up, which needs the table's ids to run without gaps: with 4
  // rows, a draw of 0.6 gives 1 + 2 = 3.
  land.spots = land.spots.map((id, i) => (jobAt(player, account, i + 1) ? id : 1 + Math.floor(game.random() * kinds)));
  sendLand(player);
}

function hire(player: Player) {
  const { land } = player.state;
  // The index is the number of workers hired so far. With 3 workers the price is the second one, 2
  // contracts, and with 7 there is no price left, so need refuses.
  pay(player, [items(workContract, need(HIRE_PRICES[land.workers - FIRST_WORKERS]))]);
  land.workers++;
  sendLand(player);
}

function toGrabVo(player: Player, { account, spot, configId, workers, start, end }: Job) {
  const owner = ownerOf(player, account);
  const { account: grabberAccount, name: grabberName } = player.state;
  // On the own land the workers count as the owner's. On another land the owner's side shows the
  // defenders, and the player is the grabber.
  const sides =
    owner === player
      ? { ownerWorkerCount: workers }
      : { ownerWorkerCount: defenders(spot), grabberAccount, grabberName, grabberWorkerCount: workers };
  const times = { startTime: toLong(start), endTime: toLong(end) };
  const names = { owner: account, ownerName: owner.state.name };
  return make(wire.ResourceGrabVO, { configId, objectId: toLong(spot), ...names, ...sides, ...times });
}

function spotsOf(player: Player, owner: Player): wire.ResourceVO[] {
  return owner.state.land.spots.map((configId, i) => {
    const job = jobAt(player, accountOf(owner), i + 1);
    // A neighbour's spot without a job still carries a grabVO that tells only the number of
    // defenders. A free spot of the player's own carries null.
    const guards = owner === player ? null : make(wire.ResourceGrabVO, { ownerWorkerCount: defenders(i + 1) });
    return make(wire.ResourceVO, { configId, objectId: toLong(i + 1), grabVO: job ? toGrabVo(player, job) : guards });
  });
}

function sendLand(player: Player) {
  const { account, land } = player.state;
  player.send(wire.SM_BlessedLandInfo, {
    account,
    totalWorker: land.workers,
    useWorker: land.workers - idleWorkers(player),
    energy: land.energy,
    useFreeRefreshTime: land.refreshes,
    resourceVos: spotsOf(player, player),
    canReward: land.gathered.length > 0,
  });
}

function sendWorkers(player: Player) {
  const { energy, workers: workerCount, jobs } = player.state.land;
  // Covers the jobs on all lands, whereas sendLand shows only those on the player's own spots.
  const workers = jobs.map((job) => toGrabVo(player, job));
  const useWorkerCount = workerCount - idleWorkers(player);
  player.send(wire.SM_BlessedLandWorker, { energy, workerCount, useWorkerCount, workers });
}

function sendAuto(player: Player) {
  const { state, workers } = player.state.land.auto;
  player.send(wire.SM_BlessedLandAutoSetting, { state, autoSettings: toMap(workers) });
}

function visit({ account }: wire.CM_BlessedLandGoto, player: Player) {
  const owner = ownerOf(player, account);
  player.send(wire.SM_BlessedLandWentInfo, {
    account,
    nickName: owner.state.name,
    resourceVos: spotsOf(player, owner),
  });
  sendWorkers(player);
}

function sendNeighbours(player: Player) {
  const nearbyInfos = offerIn(player, 'land').map((rival) =>
    make(wire.FindResultVO, { ...looksOf(rival), account: accountOf(rival), configIds: rival.state.land.spots }),
  );
  player.send(wire.SM_BlessedLandFindInfo, { nearbyInfos });
}

function sendRecords(player: Player) {
  const records = player.state.land.grabs.map(({ account, configId, end, won }) => {
    // The account of a record is that of the land, so after a lost grab the winner is the owner.
    const winAccount = won ? player.state.account : account;
    const nickerName = ownerOf(player, account).state.name;
    return make(wire.RecordVO, { configId, account, winAccount, nickerName, time: toLong(end) });
  });
  player.send(wire.SM_BlessedLandRecords, { records });
}
