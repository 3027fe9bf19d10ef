import { content, item, ownIds, say, upTo } from '../../content/declare';
import { ALLIANCE_COIN } from '../alliance/content';
import { dungeonRow } from '../battle/content';

export const BOSS_FUNCTION = 30033;
export const BOSS_DUNGEON = 4;
export const BOSS = 1;
const id = ownIds(BOSS_FUNCTION);

export default content({
  tables: {
    ALLIANCEBOSSRESOURCE: [
      {
        id: BOSS,
        name: say('史莱姆之王', 'King of Slimes'),
        desc: say('伤害越高，宝箱越好。', 'The more damage you do, the better your chest.'),
        icon: 'beast2',
      },
    ],
    ALLIANCEBOSSHURTRANGERESOURCE: upTo(3, (boxLevel) => ({
      id: boxLevel,
      bossId: BOSS,
      boxLevel,
      needHurt: 100 * 10 ** boxLevel,
      reward: id(boxLevel),
    })),
    REWARDRESOURCE: upTo(3, (boxLevel) => ({ id: id(boxLevel), rewardDefs: [item(ALLIANCE_COIN, 30 * boxLevel)] })),
    DUNGEONRESOURCE: [dungeonRow(BOSS_DUNGEON)],
  },
  texts: { 13501: say('造成伤害：${0}', 'Damage: ${0}') },
});
