import { content, type SourceRow, say } from '../declare';

/** One for each stretch of the land, from the beach to the harbour. */
export const heroes = [
  say('渔夫', 'Fisher'),
  say('学者', 'Scholar'),
  say('铁匠', 'Smith'),
  say('兔灵', 'Rabbit'),
  say('天使', 'Angel'),
  say('船长', 'Captain'),
];

/** Hero 1 also stands in for figures that are missing. */
export const heroFigure = (hero: number) => 30000 + hero;
export const deskFigure = (hero: number) => 30100 + hero;

const townspeople = ['guard', 'elder', 'merchant', 'archer', 'mage', 'queen', 'guide'] as const;
export const townFigure = (name: (typeof townspeople)[number]) => 30201 + townspeople.indexOf(name);

/** The heroes as they fight, in their order. */
export const heroFighters = ['fisher', 'scholar', 'smith', 'rabbit', 'angel', 'captain'] as const;
const fighters = [
  ...heroFighters,
  ...(['guard', 'archer', 'mage', 'queen', 'imp', 'raider'] as const),
  ...(['slime_green', 'slime_red', 'slime_purple', 'slime_king'] as const),
];
/** Its row lists no hit and no death, so that the game tilts it instead. */
const TILTING = 'slime_purple';
/** It also has frame animations. */
export const FILMED = 'slime_green';
export const fighterFigure = (name: (typeof fighters)[number]) => 30301 + fighters.indexOf(name);

/** Against the 140 pixels that the game takes a fighter for; its bars stand on top. */
const extraHeight = (name: string) => (name === 'slime_king' ? 10 : name.startsWith('slime') ? -40 : 0);

/** The row for a skeleton under "art/res/spine/", with the numbers of its motions. */
export const figure = (id: number, spinePath: string, actIndexs: number[]): SourceRow<'SPINERESOURCE'> => ({
  id,
  fixScale: 100,
  actIndexs,
  spinePath,
});

export default content({
  tables: {
    SPINERESOURCE: [
      ...heroes.map((_, i) => figure(heroFigure(i + 1), `mainRole/mainRole_${i + 1}_01`, [0, 1, 2, 3, 4])),
      ...heroes.map((_, i) => figure(deskFigure(i + 1), `desk/desk_${i + 1}`, [0, 1, 2])),
      ...townspeople.map((name) => figure(townFigure(name), `npc/${name}`, [0, 1])),
      ...fighters.map((name) => ({
        ...figure(fighterFigure(name), `battle/${name}`, name === TILTING ? [0, 1, 3] : [0, 1, 3, 4, 5, 6]),
        framePath: name === FILMED ? `battle/${name}` : '',
        fixHeight: extraHeight(name),
      })),
    ],
  },
});
