import { content, type SourceRow, upTo } from '../declare';

type Sound = Partial<SourceRow<'SOUNDRESOURCE'>>;

const effect: Sound = { type: 'UI_SOUND', volumeAcquiescent: 80, typeRole: 5, SoundTier: 1 };
const fight: Sound = { ...effect, type: 'FIGHT_SOUND' };
const fanfare: Sound = { ...effect, type: 'TIE_SOUND', volumeAcquiescent: 90, SoundTier: 2 };
const music: Sound = { type: 'MAP_SOUND', loop: 1, volumeAcquiescent: 60, typeRole: 1 };

/** Files by the number of their SOUNDRESOURCE row. */
const files: Record<number, [path: string, form: Sound]> = {
  1: ['art/res/sound/click', effect],
  2: ['art/res/sound/tab', effect],
  3: ['art/res/sound/close', effect],
  4: ['art/res/sound/open', effect],
  5: ['art/res/sound/fold', effect],
  6: ['art/res/sound/coins', effect],
  7: ['art/res/sound/gem', effect],
  8: ['art/res/sound/task', fanfare],
  9: ['art/res/sound/reward', fanfare],
  10: ['art/res/sound/level', fanfare],
  11: ['art/res/sound/power', effect],
  12: ['art/res/sound/victory', fanfare],
  13: ['art/res/sound/defeat', fanfare],
  14: ['art/res/sound/notice', effect],

  21: ['art/res/sound/hammer_rod', effect],
  22: ['art/res/sound/hammer_shovel', effect],
  23: ['art/res/sound/hammer', effect],
  24: ['art/res/sound/hammer_soft', effect],
  25: ['art/res/sound/hammer_magic', effect],
  26: ['art/res/sound/hammer_anchor', effect],

  31: ['art/res/sound/slash', fight],
  32: ['art/res/sound/hit', fight],
  33: ['art/res/sound/magic', fight],
  34: ['art/res/sound/heal', fight],

  41: ['img/main_beach', music],
  42: ['img/main_school', music],
  43: ['img/main_bgm', music],
  44: ['img/main_forest', music],
  45: ['img/main_empire', music],
  46: ['img/main_harbour', music],
  47: ['img/battle', music],
};

export const heroStrike = (hero: number) => 2100 + hero;
export const heroMusic = (hero: number) => 2200 + hero;

/** What code calls for, and the file that answers. */
const events: Record<number, number> = {
  30: 8, // a task's reward
  32: 12, // a battle won
  36: 13, // a battle lost
  100: 4, // the big menu buttons
  101: 1, // the row at the top
  102: 7, // diamonds
  103: 6, // tickets and coins
  111: 11, // more battle score
  112: 5, // folding the row at the top
  113: 4,
  117: 32, // a hit
  233: 31, // a stroke
  403: 43, // the scene, until a stretch brings its own
  411: 10, // a new level
  438: 1, // any button
  1001: 2, // a tab
  1004: 3, // closing a panel
  1028: 33,
  1029: 34,
  2003: 9, // rewards on show
  ...Object.fromEntries(upTo(6, (hero) => [heroStrike(hero), 20 + hero])),
  ...Object.fromEntries(upTo(6, (hero) => [heroMusic(hero), 40 + hero])),
};

export default content({
  tables: {
    SOUNDRESOURCE: Object.entries(files).map(
      ([id, [path, form]]): SourceRow<'SOUNDRESOURCE'> => ({ id: Number(id), appPath: `${path}.mp3`, ...form }),
    ),
    SOUNDEVENTRESOURCE: Object.entries(events).map(
      ([id, EventSoundID]): SourceRow<'SOUNDEVENTRESOURCE'> => ({ id: Number(id), EventSoundID }),
    ),
  },
});
