import { content, say } from '../../content/declare';

/** What guides can point at: the numbers under which screens register their parts. */
export const anchors = {
  box: 1,
  alliance: 2,
  road: 4,
  contests: 5,
  boxLevel: 6,
  rebirth: 7,
  shop: 8,
  personalBoss: 9,
  arena: 10,
  allianceBoss: 11,
  wing: 12,
  guard: 13,
  more: 20,
  blessedLand: 21,
  elements: 22,
  tower: 23,
  dailyDungeon: 24,
  attributes: 25,
  automatic: 31,
  elite: 51,
  rune: 53,
  taskBar: 99,
  /** A tap anywhere. */
  anywhere: 100,
  equip: 101,
  sell: 102,
  scoreChange: 103,
};

/** Starts the first guide together with the first main task. */
const taskInProgress = 1;
const beside = { ladyPosition: 1, coordinates: [-288, -300] as const };

/** Groups that code starts by number. */
const sellGuide = 11000;
export const taskGuide = 11001;

export default content({
  tables: {
    ACTIVERESOURCE: [
      {
        id: 1,
        group: 1,
        step: 0,
        type: taskInProgress,
        key: '1',
        isForce: 1,
        save: 1,
        ctor: anchors.anywhere,
        chat: say(
          '欢迎来到宝箱大陆！在这里，每个人都有自己的锤子。点一下屏幕，我们开始吧！',
          'Welcome to the land of chests! Here everybody owns a hammer. Tap the screen and let us begin!',
        ),
        ...beside,
      },
      {
        id: 2,
        group: 1,
        step: 1,
        isForce: 1,
        save: 1,
        mask: 1,
        ctor: anchors.box,
        bubbleChat: say('敲开你的第一个宝箱！', 'Knock open your first chest!'),
      },
      { id: 3, group: 1, step: 2, save: 1, ctor: anchors.equip, bubbleChat: say('穿上试试！', 'Try it on!') },

      // One step only: the guide is over for good once its first step has been tapped.
      {
        id: 11,
        group: sellGuide,
        step: 1,
        save: 1,
        ctor: anchors.sell,
        bubbleChat: say('它比身上的弱，卖掉吧', 'Weaker than yours: sell it!'),
      },

      // Leads through the anchors of a task or a function.
      { id: 21, group: taskGuide, step: 0 },
    ],
    FUNCTIONACTIVERESOURCE: [
      { id: 30003, guides: [anchors.box] },
      { id: 30012, guides: [anchors.taskBar] },
      { id: 30015, guides: [anchors.contests] },
    ],
  },
});
