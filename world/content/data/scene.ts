import { upTo } from '../rows';
import type { SourceRow, SourceTables } from '../tables';
import { deskFigure, heroes, heroFigure, townFigure } from './figures';
import { heroMusic, heroStrike } from './sounds';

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

/** They stand to the right of the desk, so far in front that their names keep clear of the buttons at the top. */
const townsperson = { npcType: 0, layer: 10, modelZoom: 80, px: roleX + 215, py: ground - 2 };

/** What the hero says: at random, asleep, after tasks and at a level. One text for each of the six. */
const line = (id: number, row: SourceRow<'CONTENTRESOURCE'>, chats: string[]): SourceRow<'CONTENTRESOURCE'> => ({
  id,
  duration: 4,
  ...row,
  ...Object.fromEntries(chats.map((chat, i) => [`role${i + 1}chat`, chat])),
});
const atRandom = { type: 1, key: [15, 40] };

/** Where other players walk: each on a ground of their own, so that neither heads nor names cover each other. */
const walks = [
  ...['90,230', '335,405', '550,605', '790,960'],
  ...heroes.slice(1).map((_, i) => `${1024 * (i + 1) + 90},${1024 * (i + 1) + 590}`),
];

export const sceneTables: SourceTables = {
  PLAYEREXCHANGERESOURCE: upTo(heroes.length, stretch),
  NPCRESOURCE: [
    ...upTo(heroes.length, exchange),
    {
      ...townsperson,
      id: 11,
      name: '杂货商人',
      spineId: townFigure('merchant'),
      mapDezarId: 1,
      buttonId: 1016,
      btnName: ['去看看', '下次吧'],
      talk: '锤子、药水、纪念品，应有尽有！要不要看看？',
    },
    {
      ...townsperson,
      id: 12,
      name: '图书管理员',
      spineId: townFigure('mage'),
      mapDezarId: 2,
      buttonId: 30012,
      btnName: ['出发', '下次吧'],
      talk: '书上说，征途的尽头有一个会唱歌的宝箱。',
    },
    {
      ...townsperson,
      id: 13,
      name: '晋升大师',
      npcType: 4,
      extraParams: '3',
      spineId: townFigure('elder'),
      mapDezarId: 3,
    },
    {
      ...townsperson,
      id: 14,
      name: '守林人',
      spineId: townFigure('archer'),
      mapDezarId: 4,
      buttonId: 31278,
      btnName: ['我准备好了', '下次吧'],
      talk: '嘘……森林今天特别安静。想试试身手吗？',
    },
    {
      ...townsperson,
      id: 15,
      name: '雪国女王',
      spineId: townFigure('queen'),
      mapDezarId: 5,
      buttonId: 30010,
      btnName: ['加入联盟', '下次吧'],
      talk: '一个人的火把照不亮雪原，去找你的伙伴吧。',
    },
    {
      ...townsperson,
      id: 16,
      name: '港口向导',
      spineId: townFigure('guide'),
      mapDezarId: 6,
      buttonId: 31021,
      btnName: ['去比试', '下次吧'],
      talk: '各地的好手都在竞技场，船票我请！',
    },
  ],
  MAINSHOWRESOURCE: [
    { id: 1, resPath: 'eff_rarefish_1', scale: 80, duration: [6, 14], mapDezarId: 1, pivotX: 640, pivotY: 300 },
    { id: 2, resPath: 'eff_lightning02', scale: 60, duration: [20, 45], mapDezarId: 6, pivotX: 860, pivotY: 130 },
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
      '今天的浪不错！',
      '这一页写着“多敲箱子”。',
      '叮叮当当，心情舒畅！',
      '胡萝卜味的宝箱有吗？',
      '愿光照亮每个宝箱。',
      '扬帆！开箱！',
    ]),
    line(2, { ...atRandom, judgment: 0 }, [
      '箱子里会有鱼吗？',
      '知识就是力量，锤子也是。',
      '这把锤子是爷爷留下的。',
      '蹦蹦跳跳又一天！',
      '翅膀有点冷……',
      '船上的规矩：见者有份！',
    ]),
    line(11, { ...atRandom, judgment: 1 }, [
      '呼噜……大鱼……',
      '呼……还有三章……',
      '呼……炉子别灭……',
      '呼……胡萝卜……',
      '呼……好软的云……',
      '呼……左满舵……',
    ]),
    line(21, { type: 2, key: [2] }, [
      '这身行头很配我！',
      '合身，符合计算。',
      '结实！我喜欢！',
      '好看好看！',
      '暖和多了。',
      '像个船长的样子了！',
    ]),
    line(31, { type: 3, key: [10] }, [
      '我能钓起一头鲸！',
      '该写新的一章了。',
      '锤子变轻了？是我变强了！',
      '我跳得更高啦！',
      '光又亮了一些。',
      '更远的海在等我们！',
    ]),
  ],
};
