import { content, item, ownIds, say, upTo } from '../../content/declare';

export const COMPETITION_FUNCTION = 31272;
export const ENROLMENT_FUNCTION = 31217;
export const NEEDED_LEVEL = 201609;
const WAR_COIN = 30;
const id = ownIds(COMPETITION_FUNCTION);

export default content({
  tables: {
    ALLIANCEACTIVITYCALENDARRESOURCE: [
      {
        id: COMPETITION_FUNCTION,
        buttonId: COMPETITION_FUNCTION,
        order: 1,
        stageDesc: say('三路对决', 'Fights on three routes'),
      },
    ],
    ALLIANCECOMPETITIONSTAGERESOURCE: upTo(6, (stage) => ({
      id: stage,
      stage,
      level: 1,
      exp: (stage - 1) * 100,
      reward: 0,
    })),
    ALLIANCECOMPETITIONRANKRESOURCE: upTo(2, (rank) => ({ id: rank, rank, reward: [id(rank)], addExp: [100 / rank] })),
    REWARDRESOURCE: upTo(2, (rank) => ({ id: id(rank), rewardDefs: [item(WAR_COIN, 200 / rank)] })),
  },
  values: {
    // The client appends the level.
    201605: [
      say('1_青铜', '1_Bronze '),
      say('2_白银', '2_Silver '),
      say('3_黄金', '3_Gold '),
      say('4_铂金', '4_Platinum '),
      say('5_钻石', '5_Diamond '),
      say('6_王者', '6_Champion'),
    ],
    [NEEDED_LEVEL]: 1,
  },
  notices: {
    2001901: say('报名中', 'Enrolment'),
    2001902: say('第${0}轮备战', 'Before round ${0}'),
    2001903: say('第${0}轮战斗', 'Round ${0}'),
    2001904: say('已结束', 'Over'),
    2001906: say('未入围', 'Not qualified'),
    2001914: say('即将开赛', 'Begins soon'),
  },
});
