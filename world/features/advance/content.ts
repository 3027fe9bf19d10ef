import { content, diamonds, ownIds, say } from '../../content/declare';
import { plan } from '../../content/menus';
import type { Planned } from '../../content/planned';

export const PREVIEW_FUNCTION = 30067;
const REWARD = ownIds(PREVIEW_FUNCTION)(1);
/** So many levels before it opens, a function is announced. */
const ANNOUNCED_LEVELS = 5;

/** What is worth looking forward to, by function. */
const previews: [functionId: number, text: string][] = [
  [30010, say('与伙伴结盟，一起挑战首领', 'Join forces and fight bosses together')],
  [31274, say('唤醒装备部位，释放力量', 'Wake the power that sleeps in your gear')],
  [30027, say('展开双翼，属性大增', 'Spread your wings and grow stronger')],
  [30032, say('招募守护，与你并肩作战', 'Recruit guards who fight at your side')],
  [30064, say('开启符文宝箱，收集符文', 'Open rune boxes and collect what is inside')],
  [30077, say('领悟天赋，走出自己的路', 'Learn talents and go your own way')],
  [30028, say('寻找远古神器', 'Seek the relics of old')],
  [31263, say('驯服坐骑，驰骋四方', 'Tame a mount and ride out')],
  [31307, say('穿上传说中的战甲', 'Put on the armour of legends')],
];

export default content({
  tables: {
    ADVANCENOTICERESOURCE: previews.map(([functionId, detailDesc], i) => {
      const { name, level } = plan.find(({ id }) => id === functionId) as Planned;
      return {
        id: i + 1,
        order: i + 1,
        functionId,
        name,
        icon: String(functionId),
        detailDesc,
        openDesc: say(`${level}级开启`, `Opens at Lv.${level}`),
        seeLv: [{ type: 'LevelGT', value: level - ANNOUNCED_LEVELS }],
        drawCondition: [{ type: 'Function', value: functionId }],
        reward: REWARD,
      };
    }),
    REWARDRESOURCE: [{ id: REWARD, rewardDefs: [diamonds(100)] }],
  },
});
