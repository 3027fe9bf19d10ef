import { deskFigure, heroes, heroFigure, townFigure } from '../../content/data/figures';
import { heroMusic, heroStrike } from '../../content/data/sounds';
import { channels, content, type SourceRow, say, upTo } from '../../content/declare';

/** Feet stand here in every stretch. */
const ground = 420;
const roleX = 480;

const stretch = (hero: number): SourceRow<'PLAYEREXCHANGERESOURCE'> => ({
  id: hero,
  mapSort: hero,
  sort: hero,
  soulSpine: heroFigure(hero),
  bgSpine: deskFigure(hero),
  playTime: 1000,
  atkType: hero === 2 || hero === 5 ? 2 : 1,
  soundId: heroStrike(hero),
  atkSound: 233,
  bgmId: heroMusic(hero),
  rolePos: [roleX, ground],
  deskPos: [roleX + 66, ground],
  deskLayer: 10,
  hunhuanPos: [roleX + 38, ground - 83],
  rabbitPos: [roleX - 204, ground],
});

/** The heroes that the player could be instead, each at their own desk. */
const exchange = (hero: number): SourceRow<'NPCRESOURCE'> => ({
  id: hero,
  name: heroes[hero - 1],
  npcType: 2,
  extraParams: String(hero),
  spineId: heroFigure(hero),
  mapDezarId: hero,
  px: roleX - 20,
  py: ground,
  // In front of other players.
  layer: 10,
  modelZoom: 100,
  buttonId: 30101,
});

/** They stand between the desk and the small menu button, so far in front that their names keep clear of the buttons at the top. */
const townsperson = { npcType: 0, layer: 10, modelZoom: 80, px: roleX + 172, py: ground - 2 };

/** What the hero says: at random, asleep, after tasks and at a level. One text for each of the six. */
const line = (id: number, row: SourceRow<'CONTENTRESOURCE'>, chats: string[]): SourceRow<'CONTENTRESOURCE'> => ({
  id,
  duration: 4,
  ...row,
  ...Object.fromEntries(chats.map((chat, i) => [`role${i + 1}chat`, chat])),
});
const atRandom = { type: 1, key: [15, 40] };

/** Where other players walk: each on a ground of their own, so that neither heads nor names cover each other. */
// biome-ignore format: a table
const walks = [
  '90,230', '335,405', '550,605', '1814,1984',
  ...heroes.slice(1).map((_, i) => `${1024 * (i + 1) + 90},${1024 * (i + 1) + 590}`),
];

export default content({
  tables: {
    PLAYEREXCHANGERESOURCE: upTo(heroes.length, stretch),
    NPCRESOURCE: [
      ...upTo(heroes.length, exchange),
      {
        ...townsperson,
        id: 11,
        name: say('杂货商人', 'Merchant'),
        spineId: townFigure('merchant'),
        mapDezarId: 1,
        buttonId: 1016,
        btnName: [say('去看看', 'Have a look'), say('下次吧', 'Another time')],
        talk: say(
          '锤子、药水、纪念品，应有尽有！要不要看看？',
          'Hammers, potions, souvenirs, all you need! Care for a look?',
        ),
      },
      {
        ...townsperson,
        id: 12,
        name: say('图书管理员', 'Librarian'),
        spineId: townFigure('mage'),
        mapDezarId: 2,
        buttonId: 30012,
        btnName: [say('出发', 'Off we go'), say('下次吧', 'Another time')],
        talk: say(
          '书上说，征途的尽头有一个会唱歌的宝箱。',
          'The books say that a singing chest waits at the end of the long road.',
        ),
      },
      {
        ...townsperson,
        id: 13,
        name: say('晋升大师', 'Master of Ranks'),
        npcType: 4,
        extraParams: '3',
        spineId: townFigure('elder'),
        mapDezarId: 3,
      },
      {
        id: 17,
        npcType: 3,
        extraParams: '3',
        layer: 10,
        modelZoom: 80,
        mapDezarId: 3,
        px: 850,
        py: ground - 20,
        talk: say('嘘……第一位铁匠正梦见新锤子呢。', 'Shh… The first smith of all is dreaming of a new hammer.'),
      },
      {
        ...townsperson,
        id: 14,
        name: say('守林人', 'Ranger'),
        spineId: townFigure('archer'),
        mapDezarId: 4,
        buttonId: 31278,
        btnName: [say('我准备好了', 'I am ready'), say('下次吧', 'Another time')],
        talk: say(
          '嘘……森林今天特别安静。想试试身手吗？',
          'Shh… The forest is very quiet today. Want to test yourself?',
        ),
      },
      {
        ...townsperson,
        id: 15,
        name: say('雪国女王', 'Queen of the Snow'),
        spineId: townFigure('queen'),
        mapDezarId: 5,
        buttonId: 30010,
        btnName: [say('加入联盟', 'Join an alliance'), say('下次吧', 'Another time')],
        talk: say(
          '一个人的火把照不亮雪原，去找你的伙伴吧。',
          'One torch does not light the snowfields. Go and find your friends.',
        ),
      },
      {
        ...townsperson,
        id: 16,
        name: say('港口向导', 'Harbour Guide'),
        spineId: townFigure('guide'),
        mapDezarId: 6,
        buttonId: 31021,
        btnName: [say('去比试', 'To the arena'), say('下次吧', 'Another time')],
        talk: say('各地的好手都在竞技场，船票我请！', 'The best of all lands are in the arena. The ferry is on me!'),
      },
    ],
    MAINSHOWRESOURCE: [
      { id: 1, resPath: 'eff_rarefish_1', scale: 80, duration: [6, 14], mapDezarId: 1, pivotX: 640, pivotY: 300 },
      { id: 2, resPath: 'eff_lightning02', scale: 60, duration: [20, 45], mapDezarId: 6, pivotX: 860, pivotY: -44 },
    ],
    SCANTIMERESOURCE: [
      {
        id: 1,
        openAndEndTime: '',
        area: walks.join('_'),
        value: walks.map(() => 1).join('_'),
      },
    ],
    CONTENTRESOURCE: [
      line(1, { ...atRandom, judgment: 0 }, [
        say('今天的浪不错！', 'Nice waves today!'),
        say('这一页写着“多敲箱子”。', 'This page says: open more chests.'),
        say('叮叮当当，心情舒畅！', 'Clang, clang, what a good day!'),
        say('胡萝卜味的宝箱有吗？', 'Any carrot-flavoured chests?'),
        say('愿光照亮每个宝箱。', 'May light fall on every chest.'),
        say('扬帆！开箱！', 'Hoist the sails! Open the chests!'),
      ]),
      line(2, { ...atRandom, judgment: 0 }, [
        say('箱子里会有鱼吗？', 'Might there be fish inside?'),
        say('知识就是力量，锤子也是。', 'Knowledge is power. So is a hammer.'),
        say('这把锤子是爷爷留下的。', 'This was my grandfather’s hammer.'),
        say('蹦蹦跳跳又一天！', 'Hop, hop, another day!'),
        say('翅膀有点冷……', 'My wings are a little cold…'),
        say('船上的规矩：见者有份！', 'Rule of the ship: everybody gets a share!'),
      ]),
      line(11, { ...atRandom, judgment: 1 }, [
        say('呼噜……大鱼……', 'Zzz… Big fish…'),
        say('呼……还有三章……', 'Zzz… Three more chapters…'),
        say('呼……炉子别灭……', 'Zzz… Mind the fire…'),
        say('呼……胡萝卜……', 'Zzz… Carrots…'),
        say('呼……好软的云……', 'Zzz… Such soft clouds…'),
        say('呼……左满舵……', 'Zzz… Hard to port…'),
      ]),
      line(21, { type: 2, key: [2] }, [
        say('这身行头很配我！', 'This suits me!'),
        say('合身，符合计算。', 'It fits, as calculated.'),
        say('结实！我喜欢！', 'Sturdy! I like it!'),
        say('好看好看！', 'So pretty!'),
        say('暖和多了。', 'Much warmer.'),
        say('像个船长的样子了！', 'Now I look like a captain!'),
      ]),
      line(31, { type: 3, key: [10] }, [
        say('我能钓起一头鲸！', 'I could pull up a whale!'),
        say('该写新的一章了。', 'Time for a new chapter.'),
        say('锤子变轻了？是我变强了！', 'Is the hammer lighter? No, I am stronger!'),
        say('我跳得更高啦！', 'I jump higher now!'),
        say('光又亮了一些。', 'The light grows brighter.'),
        say('更远的海在等我们！', 'Farther seas are waiting!'),
      ]),
    ],
  },
  values: {
    200602: 200, // the hero's px a second
    200615: ['60_6084'], // where it may walk
    200607: ['600_600', '2000_1000', '6144_1600'], // "px_ms": camera pan to the desk
    200616: 90, // px that it stops before somebody
    200601: 75, // size of other players in percent
    200603: [50, 90], // their px a second
    200604: 8, // how many there are
    200605: '2_8', // seconds between two walks
    101419: say('1_盟主,2_副盟主,3_长老,4_成员', '1_Leader,2_Deputy,3_Elder,4_Member'), // alliance posts
    10377: 30, // most figures at once, on iOS and elsewhere
    10379: 40,
  },
  notices: {
    2000301: [say('换好啦，新的英雄登场！', 'Done! Here comes the new hero!'), channels.floating, channels.currentChat],
    2000306: say('正在去更换英雄，要停下来吗？', 'You are on the way to change heroes. Stop?'),
    2000308: say('已取消更换英雄', 'You keep your hero'),
    2000406: say('走开的话，{jobI18_2000407}就会停下，要走吗？', 'If you leave, the {jobI18_2000407} stops. Leave?'),
    2000407: say(
      '钓箱_掘箱_开箱_敲箱_祈箱_捞箱',
      'chest fishing_chest digging_chest opening_chest knocking_chest blessing_chest diving',
    ),
    1005329: say('去钓鱼！', 'Let’s fish!'), // what the fisherman says, and the button below it
  },
});
