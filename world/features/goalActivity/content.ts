/*
 * Declares two activities, one with goals to reach and one for the ranking. The goals form two
 * groups about the same deeds: the second asks for 20 chests instead of 3 and 15 sales instead of
 * 3, and gives diamonds in place of coins and twice the score.
 */
import { coins, diamonds, say } from '../../content/declare';
import { openBoxes, score, sellEquipment, usualPacks, withActivities } from '../activities/rows';

/**
 * Puts the words straight into both languages' texts, so each notice is complete and needs no
 * values.
 */
const points = (what: string, english: string) => say(`${what}获得点数`, `Points come from ${english}`);

export default withActivities(
  {
    10110: {
      name: say('达标竞赛', 'Goals'),
      tasks: [
        { ...openBoxes(3, coins(500), score(10)), groupId: 1 },
        { ...sellEquipment(3, coins(500), score(10)), groupId: 1 },
        { ...openBoxes(20, diamonds(20), score(20)), groupId: 2 },
        { ...sellEquipment(15, diamonds(20), score(20)), groupId: 2 },
      ],
      packs: usualPacks(),
    },
    10111: { name: say('达标排行', 'Goal Ranking') },
  },
  {
    notices: {
      1005701: points('完成开箱目标', 'your goals with chests'),
      1005702: points('招募守护', 'recruiting guards'),
      1005703: points('收集符文', 'collecting runes'),
      1005704: points('挑战竞技场', 'the arena'),
      1005705: points('召唤精英', 'calling elites'),
      1005710: points('召唤天赋', 'drawing talents'),
    },
  },
);
