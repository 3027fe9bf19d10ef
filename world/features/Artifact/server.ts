/*
 * Lets players draw relic chips, spend them to activate and raise relics, and wear relics for
 * attributes. The requests that change something work on `player.state.artifacts` and then send
 * the new state back. One table row per relic and level holds both the price of leaving that level
 * and the attributes it gives. Worn relics count with their own row, while the quality bonuses
 * look at all that are owned.
 */
import {
  Artifact,
  ArtifactDrawRecord,
  CM_ActivateArtifact,
  CM_ArtifactDrawRecord,
  CM_DrawArtifact,
  CM_UpgradeArtifact,
  CM_WearOrTakeOffArtifact,
  SM_Artifact,
  SM_ArtifactDrawRecord,
  SM_ArtifactDrawResult,
} from 'com/zkProtocol/artifact';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { currencies, type Goods, items, readGoods } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { ARTIFACTS, CHIPS_TO_ACTIVATE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    artifacts: {
      owned: Pick<Artifact, 'id' | 'level' | 'wear'>[];
      freeDraws: number;
      draws: number;
      log: { time: number; draw: number; goods: Goods[] }[];
    };
  }
}

const FREE_DRAWS = 3;
const DRAW_DIAMONDS = 50;
/** Each draw with this number brings enough chips for an activation. */
const SURE_DRAW = 5;
const LOG_LENGTH = 20;

export default feature({
  functions: [ARTIFACTS],
  // Made anew on each call, so that players do not share the arrays.
  fresh: () => ({ artifacts: { owned: [], freeDraws: FREE_DRAWS, draws: 0, log: [] } }),
  tell,
  morning(_, { artifacts }) {
    artifacts.freeDraws = FREE_DRAWS;
  },
  answers: [
    on(CM_DrawArtifact, draw),
    on(CM_ArtifactDrawRecord, (_, player) => sendLog(player)),
    on(CM_ActivateArtifact, ({ id }, player) => {
      need(!find(player, id));
      // Paid from row 0, so the relic enters the list at level 1, the first level with attributes.
      payFor(player, id, 0);
      player.state.artifacts.owned.push({ id, level: 1, wear: false });
      tellGrowth(player);
    }),
    on(CM_UpgradeArtifact, ({ id }, player) => {
      const artifact = need(find(player, id));
      // Paid before the level rises, since the price stands in the row of the current level: going
      // from 2 to 3 costs row 2, 4 chips.
      payFor(player, id, artifact.level);
      artifact.level++;
      tellGrowth(player);
    }),
    on(CM_WearOrTakeOffArtifact, ({ id, wear }, player) => {
      // Takes the state that the message names and does not toggle, so a repeated message changes
      // nothing.
      need(find(player, id)).wear = wear;
      tellGrowth(player);
    }),
  ],
  measures: { RELIC_DRAWS: ({ state }) => state.artifacts.draws },
  attributes(player) {
    const worn = player.state.artifacts.owned.filter(({ wear }) => wear);
    const rows = [...worn.map(({ id, level }) => rowOf(player, id, level)), ...bonusesOf(player)];
    return readAttributes(
      player.game.tables,
      rows.flatMap((row) => row?.attrs ?? []),
    );
  },
});

/** For the summed levels of all relics of a quality, worn or not. */
function bonusesOf({ game: { tables }, state }: Player) {
  // Moonstone at level 2 and Deep Pearl at level 1 sum to 3 for quality 3, which just reaches the
  // bonus row with level 3.
  const levelsOf = (quality?: number) =>
    state.artifacts.owned
      .filter(({ id }) => tables.row('ARTIFACTRESOURCE', id)?.quality === quality)
      .reduce((sum, { level }) => sum + level, 0);
  return tables.rows('ATTRIBUTEBONUSRESOURCE').filter(({ quality, level = 0 }) => levelsOf(quality) >= level);
}

function tell(player: Player) {
  const { owned, freeDraws, draws } = player.state.artifacts;
  const artifactList = owned.map((artifact) => make(Artifact, artifact));
  // The counter includes the sure draw itself: 5 after no draws, 1 after four, and 5 again after
  // the fifth. It never shows 0.
  player.send(SM_Artifact, { artifactList, freeTimes: freeDraws, counter: SURE_DRAW - (draws % SURE_DRAW) });
}

function tellGrowth(player: Player) {
  sendAttributes(player);
  tell(player);
}

/**
 * Takes a free draw or the diamonds before anything is rolled, so a payment that throws leaves the
 * draw count and the log as they were.
 */
function draw(_: CM_DrawArtifact, player: Player) {
  const { game } = player;
  const { artifacts } = player.state;
  if (artifacts.freeDraws > 0) artifacts.freeDraws--;
  else pay(player, [items(currencies.Gold, DRAW_DIAMONDS)]);
  const pool = game.tables.rows('ARTIFACTLOTTORYRESOURCE');
  // Each row has the same chance: a random 0.5 over three rows gives floor(1.5), so index 1.
  const { artifact = 0, reward } = pool[Math.floor(game.random() * pool.length)];
  // The count rises before the test, so draws 5, 10 and so on bring 10 chips of the drawn relic in
  // place of the row's own reward.
  const goods = ++artifacts.draws % SURE_DRAW === 0 ? [items(artifact, CHIPS_TO_ACTIVATE)] : readGoods(reward);
  give(player, goods);
  // The newest entry goes in front, so the cut drops the oldest.
  artifacts.log = [{ time: game.now, draw: artifacts.draws, goods }, ...artifacts.log].slice(0, LOG_LENGTH);
  player.send(SM_ArtifactDrawResult, { resultList: [artifact] });
  tell(player);
}

function sendLog(player: Player) {
  const drawRecordList = player.state.artifacts.log.map(({ time, draw, goods }) =>
    make(ArtifactDrawRecord, { time: toLong(time), drawTimes: draw, reward: shownItems(goods) }),
  );
  player.send(SM_ArtifactDrawRecord, { drawRecordList });
}

/** For the step from a level to the next. */
function payFor(player: Player, id: number, level: number) {
  const { isMax, consume } = need(rowOf(player, id, level));
  // The top row carries a price too, so it is this flag that ends the upgrades.
  need(!isMax);
  pay(player, readGoods(consume));
}

function find({ state }: Player, id: number) {
  return state.artifacts.owned.find((artifact) => artifact.id === id);
}

function rowOf({ game }: Player, id: number, level: number) {
  return game.tables.rows('ARTIFACTUPDATERESOURCE').find((row) => row.artifactId === id && row.level === level);
}
