/*
 * Declares the score item, the notices that tell a player why a request was refused, and one
 * client text. The ids in `refusals` are both the argument that the activity code gives to `need`
 * and the keys of the notices below, so a new refusal needs an entry in each.
 */
import { content, ownIds, say } from '../../content/declare';
import { SCORE_ITEM } from './rows';

const id = ownIds(39016);

/** The type of the score's item, which no bag ever holds. */
export const SCORE_TYPE = 'ACTIVITY_SCORE';
export const refusals = {
  notRunning: id(1),
  nothingToClaim: id(2),
  tooFewPoints: id(3),
  poolIsEmpty: id(4),
  noDrawsLeft: id(5),
};

export default content({
  items: {
    [SCORE_ITEM]: [
      say('活动点数', 'Event Score'),
      'medal',
      4,
      say('只在本次活动中有效。', 'It counts only in this event.'),
      { type: SCORE_TYPE },
    ],
  },
  notices: {
    [refusals.notRunning]: say('活动未开启', 'This event is not running'),
    [refusals.nothingToClaim]: say('没有可领取的奖励', 'There is nothing to claim'),
    [refusals.tooFewPoints]: say('活动点数不足', 'Not enough event score'),
    [refusals.poolIsEmpty]: say('奖池里的奖品不够了', 'There are not enough prizes left'),
    [refusals.noDrawsLeft]: say('今天的剩余次数不够', 'Not enough draws left today'),
  },
  texts: {
    1419800042: say('继续冒险就能完成', 'Just play on to finish it'),
  },
});
