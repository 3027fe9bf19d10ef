import { channels, coins, content, type SourceRow, say, upTo } from '../../content/declare';
import { hourglass } from '../bag/content';
import { attributesOfKind } from '../growth/content';

/** Levels of the treasure box: chances from the lowest quality up, and seconds until the next level. */
const boxes: [chances: number[], seconds: number][] = [
  [[70, 25, 5], 30],
  [[45, 35, 15, 5], 120],
  [[20, 35, 28, 12, 5], 300],
  [[0, 25, 35, 22, 12, 5, 1], 900],
  [[0, 0, 25, 33, 22, 12, 5, 2, 1], 0],
];
const stagesOfLevel = 3;

const box = ([chances, costTime]: (typeof boxes)[number], index: number): SourceRow<'BOXLEVELRESOURCE'> => {
  const level = index + 1;
  const isTop = level === boxes.length;
  return {
    id: level,
    stage: isTop ? 0 : stagesOfLevel,
    consumeDefs: isTop ? [] : [coins(150 * level ** 2)],
    costTime,
    probabilityShow: Array.from({ length: 9 }, (_, i) => `${chances[i] ?? 0}%`),
  };
};

export default content({
  tables: {
    BOXLEVELRESOURCE: boxes.map(box),
  },
  values: {
    200101: 30_000, // ms until the hero falls asleep
    // "quality_ms_hits": how long the hammer works. 2000 ms make one strike.
    200102: [
      '1_2000_1',
      '2_2000_1',
      '3_3000_2',
      '4_3000_2',
      '5_4000_4',
      '6_4000_4',
      '7_5000_5',
      '8_6000_6',
      '9_8000_8',
    ],
    200103: 9, // highest quality of that list
    100112: ['2', '5'], // boxes for one request
    100141: ['2', '5', '10'], // and with a privilege card
    // "times_s_s..": seconds of each of so many strikes, at both speeds, and how many a quality takes
    100114: ['1_1', '2_1_1', '3_1_1_1'],
    100116: ['1_0.5', '2_0.5_0.5', '3_0.5_0.5_0.5'],
    100115: upTo(9, (quality) => `${quality}_${Math.ceil(quality / 3)}`),
    100118: attributesOfKind(2).join('_'), // choices of the automatic mode
    100119: attributesOfKind(3).join('_'),
    100106: `${hourglass}_60`, // speeds the box's next level up, by so many seconds
    100139: 0, // qualities above 9; also the enhance level of pieces in previews
    104604: 0, // rebirth stage from which everybody may use the automatic mode
    203401: 1,
  },
  notices: {
    30009: [say('慢一点，锤子还没抬起来呢', 'Easy! The hammer is still on its way up'), channels.nearTouch],
    1000085: say('拥有月卡后可以自动开箱', 'With a month card chests open by themselves'),
    1000105: say('自动开箱已停止', 'Chests no longer open by themselves'),
    1000118: say('挑战券已满，自动开箱已停止', 'Your arena tickets are full, so the chests have stopped'),
    1000121: say('晋升后可以自动开箱', 'After a promotion chests open by themselves'),
    2003901: say('双倍开箱延长了${0}秒', '${0} more seconds of double chests'),
    2003903: say('双倍', 'Double'),
  },
  texts: {
    1415700005: say('普通', 'Common'),
    1415700006: say('优良', 'Good'),
    1415700007: say('精良', 'Fine'),
    1415700008: say('稀有', 'Rare'),
    1415700009: say('史诗', 'Epic'),
    1415700010: say('传说', 'Legendary'),
    1415700011: say('神话', 'Mythic'),
    1415700012: say('永恒', 'Eternal'),
    1415700113: say('至尊', 'Supreme'),
    1415700013: say('至尊+${0}', 'Supreme +${0}'),
    141280162: say('不限属性', 'Any attribute'),
    13649: say('${0}级', 'Lv.${0}'),
    13823: say('${0}级·${1}解锁', 'From Lv.${0}, ${1}'),
    1419800019: say('提示', 'Notice'),
    1419800020: say('确认', 'Confirm'),
    141280170: say('好的', 'All right'),
    141280252: say('头像正在审核，稍后再试吧', 'Your picture is being checked. Try again later'),
    141280253: say(
      '${0}年${1}月${2}日 ${3}:${4}之后才能再换头像',
      'You can change your picture again after ${0}-${1}-${2} ${3}:${4}',
    ),
    13539: say('用于显示你的头像和昵称', 'To show your picture and name'),
  },
});
