import { json, upTo } from '../rows';
import type { SourceTables } from '../tables';
import {
  arenaTicket,
  copyArenaTicket,
  fishingBait,
  fishingTicket,
  guardSnack,
  heroStone,
  hourglass,
  innerCoin,
  workContract,
} from './items';
import { attributesOfKind, topLevel } from './player';

/** Settings by number: a number, a text, or a list or record that is stored as JSON. */
const values: Record<number, unknown> = {
  // The player
  106401: topLevel,
  52602: '1_基础属性,2_战斗属性,3_战斗抗性,4_特殊属性', // headings of the attribute kinds
  100712: ['1_100_9000', '100_100000_8000'], // "from_to_rate": decay of very high scores, in 100 millions and 1/10000
  5004: 30, // level at which the game asks for a rating
  98702: 0, // 1 hides the effects of skills until the player decides
  98703: 20, // level from which that switch is offered

  // Opening boxes
  200101: 30_000, // ms until the hero falls asleep
  // "quality_ms_hits": how long the hammer works. 2000 ms make one strike.
  200102: ['1_2000_1', '2_2000_1', '3_3000_2', '4_3000_2', '5_4000_4', '6_4000_4', '7_5000_5', '8_6000_6', '9_8000_8'],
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

  // The scene
  200602: 200, // the hero's px a second
  200615: ['60_6084'], // where it may walk
  200607: ['600_600', '2000_1000', '6144_1600'], // "px_ms": camera pan to the desk
  200616: 90, // px that it stops before somebody
  200601: 75, // size of other players in percent
  200603: [50, 90], // their px a second
  200604: 8, // how many there are
  200605: '2_8', // seconds between two walks
  101419: '1_盟主,2_副盟主,3_长老,4_成员', // alliance posts
  10377: 30, // most figures at once, on iOS and elsewhere
  10379: 40,

  // The main screen
  10709: {}, // function to {"0": date}: after that it does not open any more
  190003: [31201], // functions that hide when nothing is left to do
  105201: 20, // seconds until the row at the top folds
  103206: 20, // seconds of the gift rabbit's silence, and of its words
  103207: 8,
  50201: [60, 500, 400], // px and ms in which tips near a touch rise and fade
  50202: 200, // their limits in px: top, step, sides
  50203: 60,
  50204: 20,
  10912: 100, // speed of the system marquee in percent
  95654: [1500], // ms that a long line rests
  10294: 30, // health in percent that reddens the screen
  102404: '1_5,4_15', // "task_seconds": idle time until a hand points at the task
  102004: [], // order of the screens that open by themselves

  // Sounds and things that fly
  10515: 40, // percent by which important sounds hush the others
  63005: 50,
  190001: [1, 11001], // gains from these sources fly to the bag,
  190002: ['TICKET'], // and these kinds from anywhere

  // Items
  102504: ['SPEED_UP'], // kinds that ask how many to use
  13122: [], // sold on arrival where payments are off
  13120: [], // notices that are hidden there
  201804: innerCoin,
  201806: 10, // fewer of them are exchanged, not sold

  // Places and servers
  86513: { Morvik: '官方', taiwan: '台港澳', global: '国际' }, // areas of the platforms
  10899: [{ region: 'Morvik', value: '1;10_20' }], // platforms and their servers
  203715: [1], // servers with the peak match
  82601: '2020-01-01 00:00:00|2020-01-02 00:00:00', // while nobody may change texts

  // Chat
  10332: 10, // seconds between two lines, and after too many
  10333: 180,
  10913: 24, // hours that a mute lasts
  10914: 5, // minutes in which
  10915: 3, // so many equal lines
  10916: 3, // or battle reports are too many

  // Guards
  101018: String(guardSnack),
  101023: `${guardSnack}_10|${guardSnack}_50|${guardSnack}_100`, // price of each further place
  101024: 100, // highest level
  102313: ['普通', '丰富', '惊喜'],

  // The hero's core
  202701: upTo(8, (hole) => `${hole}_${10 * hole}`), // "hole_level"
  202702: 100, // room in its bag
  202705: [],
  202706: ['8_1'],
  202707: heroStone,
  202708: upTo(6, (hero) => `${hero}_${30000 + hero}`),
  202709: ['初醒', '凝聚', '圆满'],
  202711: [heroStone],
  202712: 9,

  // Looks and hidden weapons
  200001: ['1_1:常服', '2_1:头像', '3_1:称号'],
  200002: ['2_1_99:自己'],
  203501: { 1: '飞镖', 2: '机关', 3: '药粉' },
  203502: 5,

  // Alliance
  101405: 3, // tasks at once
  101422: ['100_1', '200_1', '300_1', '400_1', '500_1'], // "score_reward"
  101427: [60, 720], // minutes after leaving until one may join again
  201609: 3, // level for the competition
  101408: '0 20', // start and end of the ice challenge
  101409: '0 21',
  101417: [10, 5, 1],
  201928: 300,
  201929: [60, 30, 10],

  // Territory
  102712: String(workContract),
  102713: [1, 2, 3, 5, 8],
  102715: 2,
  102721: 'worker:1',
  105503: 5,
  202452: 20, // first chapter of the hard road

  // Arenas and championships
  100825: 10, // challenges a day
  99364: arenaTicket,
  99377: 10,
  107016: copyArenaTicket,
  11061: { 1: 100 },
  203003: 8,
  203004: 60_000,

  203701: arenaTicket, // ticket of the peak match

  // Fishing
  105704: String(fishingTicket),
  105705: '15_30',
  105709: String(fishingBait),
  105720: '500_1',

  // Bosses, tower and heroes of the week
  103101: 2, // sweeps a day
  104303: 10,
  200800: [],
  200804: 100,
  200805: 24,
  200806: [],
  200807: [],

  // Cards and offers
  100411: 0, // products and rewards of the week card and the month card
  100413: [],
  100414: 0,
  100416: [],
  100417: 3,
  101902: 30,
  101903: 600,
};

export const valueTables: SourceTables = {
  CONFIGVALUE: Object.entries(values).map(([id, value]) => ({
    id: Number(id),
    content: typeof value === 'number' ? String(value) : json(value),
  })),
};
