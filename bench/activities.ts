/*
 * Measures whether the update of one task gets slower as more activities are loaded. The run fills
 * the shared models with three activities, times the updates, adds 200 more activities and times
 * the same updates again. The ratio of the two times is the result, so the baseline has to be
 * taken before the others are started.
 */
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { growTree } from 'com/badge/badgeTree';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { applyTaskUpdate } from 'com/game/activity/taskRouting';
import { ActivityVO } from 'com/zkProtocol/activity';
import { BaseTaskVO } from 'com/zkProtocol/modeltask';
import type { Result } from '../scripts/bench';
import { collectTables } from '../world/content/build';
import { useTables } from '../world/content/useTables';
import { resourceIdOf, taskId } from '../world/features/activities/rows';
import { make, toLong } from '../world/game/make';

const CELEBRATION = { activities: [10041, 10042, 10043], moduleId: 14, taskId: taskId(10042, 1) };
const MORE_EVENTS = 200;
const UPDATES = 1000;
const ROUNDS = 30;
const GOAL = 1.2;

/** What the update of one task costs among very many events, against its cost in a single one. */
export async function run(): Promise<Result[]> {
  useTables(collectTables());
  growTree(BadgeMgr.ins);
  for (const activityId of CELEBRATION.activities) start(activityId);
  // This time is thrown away: the first calls also pay for compiling the code, which would make
  // the baseline too slow and the ratio too good.
  timeOfUpdates();
  const alone = timeOfUpdates();
  for (let event = 1000; event < 1000 + MORE_EVENTS; event++) {
    start(event);
    ActivityModel.ins.updateModelTaskInfo(event, [make(BaseTaskVO, { id: event, taskStatus: 1 })]);
  }
  const ratio = timeOfUpdates() / alone;
  return [
    { name: `task update among ${MORE_EVENTS} events against one`, ratio, goal: `at most ${GOAL}`, ok: ratio <= GOAL },
  ];
}

function start(activityId: number) {
  // The span reaches from the epoch to twice the present time, so the present lies in its middle.
  const times = { startTime: toLong(0), stopTime: toLong(2 * Date.now()) };
  const lists = { progressMap: new Map(), gainScoreRewardList: [] };
  ActivityModel.ins.initData([make(ActivityVO, { id: resourceIdOf(activityId), activityId, ...times, ...lists })]);
}

function timeOfUpdates(): number {
  const update = {
    moduleId: CELEBRATION.moduleId,
    tasks: [make(BaseTaskVO, { id: CELEBRATION.taskId, taskStatus: 1 })],
  };
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const begin = performance.now();
    // A single update is too short for the clock, so a round times 1000 together.
    for (let i = 0; i < UPDATES; i++) applyTaskUpdate(update);
    best = Math.min(best, performance.now() - begin);
  }
  return best;
}
