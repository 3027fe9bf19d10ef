import { HuntValue, MASS_HUNT_FUNCTION } from 'com/game/allianceMass/model/codes';
import { content, item, ownIds, say, upTo } from '../../content/declare';
import { ALLIANCE_COIN } from '../alliance/content';
import { monsterInTurn } from '../battle/content';
import { HUNT_BADGE } from '../tracks/content';

export const [TEAM_SIZE, FULL_FITNESS, REWARDED_HUNTS, REFILL_SECONDS] = [3, 5, 10, 600];
export const LAYERS = 2;
const id = ownIds(MASS_HUNT_FUNCTION);
export const notices = { tired: id(1), inTeam: id(2), gone: id(3), invitation: id(4), invited: id(5) };

const beasts = [say('苔原兽', 'Moss Beast'), say('赤焰兽', 'Ember Beast')];
const layerNames = [say('林边', "Forest's Edge"), say('密林', 'Deep Forest')];

export default content({
  tables: {
    HUNTINGSOULLEVELUNLOCKRESOURCE: upTo(LAYERS, (layer) => ({ id: layer, name: layerNames[layer - 1] })),
    HUNTINGSOULLEVELRESOURCE: upTo(LAYERS * beasts.length, (level) => {
      const monsterType = ((level - 1) % beasts.length) + 1;
      return {
        id: level,
        layer: Math.ceil(level / beasts.length),
        difficulty: [level],
        name: beasts[monsterType - 1],
        objectId: monsterInTurn(monsterType),
        monsterType,
        monsterLevel: level ** 3,
        membersReward: String(id(level)),
        rewardReview: id(level),
        pointReward: 10 * level,
      };
    }),
    REWARDRESOURCE: upTo(LAYERS * beasts.length, (level) => ({
      id: id(level),
      rewardDefs: [item(ALLIANCE_COIN, 10 * level), item(HUNT_BADGE, 1)],
    })),
    ALLIANCEACTIVITYCALENDARRESOURCE: [
      {
        id: MASS_HUNT_FUNCTION,
        buttonId: MASS_HUNT_FUNCTION,
        order: 2,
        stageDesc: say('三人结伴围猎', 'Hunt in teams of three'),
      },
    ],
  },
  values: {
    [HuntValue.TEAM_SIZE]: TEAM_SIZE,
    [HuntValue.FULL_FITNESS]: FULL_FITNESS,
    [HuntValue.REWARDED_HUNTS]: REWARDED_HUNTS,
    [HuntValue.REFILL_SECONDS]: REFILL_SECONDS,
    201110: beasts.map((name, i) => `${i + 1}_0_0_${name}_0`),
  },
  notices: {
    [notices.tired]: say('体力不足', 'You are too tired'),
    [notices.inTeam]: say('你已经在队伍中了', 'You are in a team already'),
    [notices.gone]: say('队伍已满或已出发', 'That team is full, or has left'),
    [notices.invitation]: say('${0}邀请你参加围猎', '${0} invites you to a hunt'),
    [notices.invited]: say('已邀请盟友', 'Your allies have been invited'),
    2001343: say('队伍已创建', 'Your team is gathering'),
    2001358: say('全体队员的属性之和', 'The attributes of all hunters together'),
    2001375: say('你被请出了队伍', 'You were sent out of the team'),
    2001376: say('队伍已解散', 'The team has been dismissed'),
    2001385: say('去围猎吧', 'Full of energy. Time for a hunt!'),
  },
});
