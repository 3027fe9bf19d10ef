/*
 * Leads a player through a chain of trials, fought with guards whom he places in three slots.
 * Requests place or remove guards, fight the current mission, start the chain anew and open the
 * boxes won, all on the shared `nineTrials` state. A win moves the mission on, adds a box and
 * tires the guards who fought, and a reset makes them fit again. Midnight renews the right to
 * reset.
 */
import { ItemTipMesg } from 'com/zkProtocol/item';
import {
  CM_NineExaminationChallenge,
  CM_NineExaminationGuardBattleOff,
  CM_NineExaminationGuardBattleOn,
  CM_NineExaminationOpenBox,
  CM_NineExaminationReset,
  SM_NineExaminationFightResult,
  SM_NineExaminationGuardInfo,
  SM_NineExaminationInfo,
  SM_NineExaminationOpenBox,
} from 'com/zkProtocol/nineexamination';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { type Goods, itemOf, readGoods } from '../bag/goods';
import { give, pay, reward } from '../bag/server';
import { challenge, isInDungeon } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { guardById } from '../guard/guards';
import { teamWith } from '../guard/team';
import { count } from '../task/server';
import { RESET_IS_USED, TRIALS_DUNGEON, TRIALS_FUNCTION } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    nineTrials: {
      /** 0 after the last one. */
      mission: number;
      /** Guards by their ids. */
      slots: Record<number, number>;
      /**
       * Ids of the guards who have won a trial since the last reset; `putOn` refuses them.
       */
      tired: number[];
      /** Unopened, by box. */
      boxes: Record<number, number>;
      /**
       * Used up by a reset and given back at midnight.
       */
      mayReset: boolean;
    };
  }
}

const FIRST_MISSION = 1;
const SLOTS = [1, 2, 3];
const Operation = { ON: 1, OFF: 2 };

export default feature({
  functions: [TRIALS_FUNCTION],
  after: ['guard'],
  fresh: () => ({ nineTrials: { mission: FIRST_MISSION, slots: {}, tired: [], boxes: {}, mayReset: true } }),
  tell: sendInfo,
  answers: [
    on(CM_NineExaminationChallenge, (_, player) => fight(player)),
    on(CM_NineExaminationReset, (_, player) => reset(player)),
    on(CM_NineExaminationGuardBattleOn, putOn),
    on(CM_NineExaminationGuardBattleOff, takeOff),
    on(CM_NineExaminationOpenBox, openBoxes),
  ],
  // Only the right to reset comes back; the mission, the tired guards and the boxes stay as they
  // are.
  midnight(_, { nineTrials }) {
    nineTrials.mayReset = true;
  },
  // A guard counts as employed while he stands in a slot; a tired one does not.
  employs: ({ state }, { id }) => Object.values(state.nineTrials.slots).includes(id),
});

function fight(player: Player) {
  const { game } = player;
  const trials = player.state.nineTrials;
  // After the last trial the mission is 0, which has no row, so no further fight starts until a
  // reset.
  const row = need(game.tables.row('NINEEXAMINATIONRESOURCE', trials.mission));
  // Taken once before the battle, so that `settle` tires the guards who were sent in, whatever the
  // slots hold by then. Ids without a guard are left out of the team.
  const placed = Object.values(trials.slots);
  challenge(player, {
    dungeonType: TRIALS_DUNGEON,
    mapId: row.mapId,
    own: teamWith(
      player,
      placed.flatMap((id) => guardById(player, id) ?? []),
    ),
    enemy: monsters(game, [row.bossId!], row.level!),
    // A loss keeps mission, slots and boxes and brings no goods, but it still counts for the task
    // and is reported.
    settle({ won, result }) {
      const goods = won ? goodsOfReward(game, row.routineReward) : [];
      if (won) {
        const [box] = row.routineBox!;
        trials.boxes[box] = (trials.boxes[box] ?? 0) + 1;
        // After trial 9 there is no row 10, so the mission becomes 0.
        trials.mission = game.tables.row('NINEEXAMINATIONRESOURCE', trials.mission + 1)?.id ?? 0;
        trials.tired.push(...placed);
        trials.slots = {};
      }
      give(player, goods);
      count(player, 'NINE_TRIALS');
      sendInfo(player);
      const rewardItemList = goods.map((each) => make(ItemTipMesg, { itemModelId: itemOf(each), num: each.count }));
      player.send(SM_NineExaminationFightResult, { result, rewardItemList });
    },
  });
}

/**
 * Boxes and slots survive a reset.
 */
function reset(player: Player) {
  const trials = player.state.nineTrials;
  // At the first mission there is nothing to reset, but mission 0 passes. A reset during a battle
  // would let its win count for the new run: with trial 4 under way, the mission would go to 1 and
  // then to 2.
  need(trials.mission !== FIRST_MISSION && !isInDungeon(player));
  need(trials.mayReset, RESET_IS_USED);
  trials.mission = FIRST_MISSION;
  trials.tired = [];
  trials.mayReset = false;
  sendInfo(player);
}

function putOn({ guardIndex, guardObjId }: CM_NineExaminationGuardBattleOn, player: Player) {
  const { slots, tired } = player.state.nineTrials;
  const { id } = need(guardById(player, guardObjId));
  // A guard can stand in one slot at a time. A slot that is taken may be named, and then the new
  // guard replaces the old one.
  need(SLOTS.includes(guardIndex) && ![...tired, ...Object.values(slots)].includes(id));
  slots[guardIndex] = id;
  player.send(SM_NineExaminationGuardInfo, { battleGuardMap: toMap(slots, toLong), operateType: Operation.ON });
}

/**
 * Emptying an empty slot changes nothing and is still answered.
 */
function takeOff({ guardIndex }: CM_NineExaminationGuardBattleOff, player: Player) {
  const { slots } = player.state.nineTrials;
  delete slots[guardIndex];
  player.send(SM_NineExaminationGuardInfo, { battleGuardMap: toMap(slots, toLong), operateType: Operation.OFF });
}

/**
 * Price and content are both multiplied: three chests cost 30 points and bring 3000 coins and 30
 * tickets.
 */
function openBoxes({ boxId, openNum }: CM_NineExaminationOpenBox, player: Player) {
  const { boxes } = player.state.nineTrials;
  const row = need(player.game.tables.row('NINEEXAMINATIONBOXRESOURCE', boxId));
  const forAll = (goods: Goods[]) => goods.map((each) => ({ ...each, count: each.count * openNum }));
  // A box that was never won has no count, and comparing with undefined is false, so it is refused
  // too.
  need(openNum > 0 && openNum <= boxes[boxId]);
  // Payment comes first, so if it is refused the boxes stay unopened.
  pay(player, forAll(readGoods(row.consumes)));
  boxes[boxId] -= openNum;
  reward(player, forAll(goodsOfReward(player.game, row.reward)));
  player.send(SM_NineExaminationOpenBox, { boxId, openNum });
}

function sendInfo(player: Player) {
  const { mission, slots, tired, boxes } = player.state.nineTrials;
  player.send(SM_NineExaminationInfo, {
    layerId: mission,
    grade: 1,
    battleOnGuardMap: toMap(slots, toLong),
    battleGuardIdList: tired.map(toLong),
    lastUpdateTime: toLong(player.game.now),
    rewardBoxMap: toMap(boxes),
  });
}
