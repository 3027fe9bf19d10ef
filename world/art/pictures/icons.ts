/*
 * Draws the game's small pictures: bag items, equipment, heads, skills, titles, tabs and the
 * loading sign. Drawings made for a square of 100 units are wrapped into recipes, which get a
 * width and height, and are stored by path together with their size. The bag icons stay bare
 * drawing functions and are exported on their own, outside the catalogue. Numbers in the paths
 * mostly start at 1 while the lists behind them start at 0, so the order of those lists decides
 * which picture a path shows.
 */
import { stages } from '../../features/growth/content';
import { bust } from '../figures/faces';
import { heroes, type PersonName, people, personNames } from '../figures/looks';
import { tools } from '../figures/person';
import { pieces } from '../icons/gear';
import * as sign from '../icons/symbols';
import * as thing from '../icons/treasures';
import { type Catalogue, icon, layers, type Recipe, series } from '../kit/catalogue';
import * as hud from '../kit/hud';
import { golden, solid, sparkle, words } from '../kit/materials';
import { blue, gold, green, purple, quality, red, shade, tint } from '../kit/palette';
import * as panel from '../kit/panels';
import { box, oval, star } from '../kit/shapes';
import { clip, draw, glow, group } from '../kit/svg';

/** Pictures of their own under "art/res/": one file each. */

/** Bag icons: by item id with an "i" in front, and by what they show. */
export const bagIcons: Record<string, () => string> = {
  // Ids and plain names can share a drawing: i1, i10121 and gem all call the same gem, so changing
  // it shows under all three.
  i1: () => thing.gem(),
  i2: thing.coin,
  i3: thing.experience,
  i21: () => thing.medal(),
  // The badge covers the lower right corner: its centre lands at 58 + 50 * 0.4 = 78 and its radius
  // is 46 * 0.4 = 18.4, so the disc ends near 96, inside the square of 100.
  i117: () =>
    thing.hammerTicket() +
    group({ x: 58, y: 58, scale: 0.4 }, solid(oval(50, 50, 46), red, { edge: 5 }) + words('×2', 50, 51, 50)),
  i10000: thing.hammerTicket,
  i10012: () => thing.ticket(),
  i10121: () => thing.gem(),
  i30001: thing.key,
  i108030: () => thing.scroll(),
  // The list counts from 0, so this is the seventh piece, the one that equipment paths call e7.
  i900004: () => pieces[6](blue),
  i_hunli: thing.hammerTicket,
  coin: thing.coin,
  silver: thing.silver,
  gem: () => thing.gem(),
  ruby: thing.ruby,
  emerald: thing.emerald,
  amethyst: thing.amethyst,
  // The arrow passes no argument on, so whatever a caller hands over cannot end up as the colour.
  crystal: () => thing.crystal(),
  crystal_red: () => thing.crystal('#ff7a8a'),
  crystal_gold: () => thing.crystal('#ffcf5a'),
  crystal_purple: () => thing.crystal('#b77cff'),
  experience: thing.experience,
  soul: thing.soulOrb,
  moon: thing.moonStone,
  pearl: thing.pearl,
  chest: () => thing.chest(),
  chest_open: thing.openChest,
  chest_royal: thing.royalChest,
  gift: () => thing.gift(),
  gift_blue: () => thing.gift('#5b8def'),
  gift_purple: () => thing.gift('#a76cf0'),
  scroll: () => thing.scroll(),
  scroll_blue: () => thing.scroll(blue),
  scroll_purple: () => thing.scroll(purple),
  flask: () => thing.flask(),
  flask_red: thing.lifeFlask,
  flask_blue: thing.magicFlask,
  book: () => thing.book(),
  book_red: () => thing.book('#e8604f'),
  book_green: () => thing.book('#58a86a'),
  key: thing.key,
  medal: () => thing.medal(),
  meat: thing.meat,
  carrot: thing.carrot,
  fish: () => thing.fish(),
  // Gold is a set of shades, unlike the plain colours blue or red, so one shade has to be picked.
  fish_gold: () => thing.fish(gold.base),
  feather: () => thing.feather(),
  hammer: () => thing.hammer(),
  hammer_gold: thing.goldenHammer,
  hammer_crystal: thing.crystalHammer,
  hourglass: sign.hourglass,
  ticket: () => thing.ticket(),
  ticket_blue: () => thing.ticket(blue),
  // The swords become 34 units wide, and moving them by -17 puts their middle on the origin,
  // because 50 * 0.34 = 17.
  ticket_arena: () => thing.ticket(red, group({ x: -17, y: -17, scale: 0.34 }, sign.crossedSwords())),
  trophy: sign.trophy,
  flame: () => sign.flame(),
  bolt: () => sign.bolt(),
  snow: () => sign.snow(),
  leaf: () => sign.leaf(),
  wing: () => sign.wing(),
  horn: sign.horn,
};

/** The twelve pieces in their nine qualities: "e<slot>_<quality>". */
const equipment: Catalogue = Object.fromEntries(
  pieces.flatMap((piece, slot) =>
    quality
      .slice(1)
      .map((colour, i) => [
        `art/res/equip/equipment/e${slot + 1}_${i + 1}`,
        [
          58,
          58,
          icon(
            () =>
              (i > 5 ? draw(oval(50, 50, 50), { fill: glow([tint(colour, 0.5), `${colour}00`]) }) : '') +
              piece(i === 0 ? '#b9c6dc' : colour) +
              (i > 5 ? sparkle(20, 20, 13) : ''),
          ),
        ],
      ]),
  ),
);

/** The big button that opens boxes: a hero's face and tool in a golden ring. */
const heroButton = (name: PersonName): Recipe =>
  layers(
    (w, h) => draw(oval(w / 2, h / 2, w / 2), { fill: glow(['#ffe9a0 60%', '#ffcf5a00']) }),
    icon(
      () =>
        golden(oval(50, 50, 43), { edge: 2.5 }) +
        draw(oval(50, 50, 36), { fill: glow(['#b9d4ff', '#6a8cf0', '#4458b8']), line: gold.line, width: 2 }) +
        group(
          { clip: clip(`${box(0, 0, 100, 50)}${oval(50, 50, 35)}`) },
          group({ x: 48, y: 55, scale: 0.6 }, bust(name)()),
        ) +
        group({ x: 84, y: 97, turn: 6, scale: 0.56 }, tools[people[name].tool]()),
    ),
  );
/**
 * The folder needs its closing slash, as the file name is simply appended. The position in the
 * hero list gives the number, so reordering heroes swaps their pictures.
 */
const heroPictures = (folder: string, size: number) =>
  Object.fromEntries(
    heroes.map((name, i) => [`${folder}settingDezarIcon${i + 1}`, [size, size, heroButton(name)] as Catalogue[string]]),
  );

/** Skills by number. */
const skillSigns = [
  sign.crossedSwords,
  () => sign.flame(),
  () => sign.shield(),
  () => thing.flask(),
  () => sign.bolt(),
  () => sign.snow(),
  () => sign.leaf(),
  () => sign.wing(),
  () => solid(star(50, 50, 44), gold.base, { edge: 5 }),
  () => thing.hammer(),
  sign.eye,
  () => sign.beast(),
];
/**
 * Skill i takes sign i - 1, so the list must hold at least twelve signs. The frame colours cycle
 * through qualities 2 to 6: skill 1 gets 3, skill 4 gets 6 and skill 5 starts again at 2.
 */
const skills = series('art/res/skill/icon1/s', 1, 12, [34, 34], (i) =>
  layers(panel.itemFrame(quality[2 + (i % 5)]), icon(skillSigns[i - 1], 0.17)),
);

/**
 * The remainder keeps the index within 1 to 9: plate 8 takes quality 9, plate 9 wraps to 1 and
 * plate 10 takes 2. Ribbon and letter outline use the same quality, the outline much darker.
 */
const titlePlate = (i: number): Recipe =>
  layers(panel.ribbon(shade(quality[1 + (i % 9)], 0.12)), (w, h) =>
    words(stages[i - 1], w / 2, h * 0.42, h * 0.46, { line: shade(quality[1 + (i % 9)], 0.7), fit: w * 0.74 }),
  );

/** Lit on the current tab, faint on the others. */
const tabSigns = [sign.bag, sign.hero, sign.shield, sign.shop, sign.trophy];
/**
 * Look 0 is opaque and ends in _1, look 1 has half the alpha and ends in _2, so the second tab's
 * faint picture is tab_icon_2_2.
 */
const tabIcons = Object.fromEntries(
  tabSigns.flatMap((drawing, i) =>
    [1, 0.5].map((alpha, look) => [
      `art/res/tabIcon/tab_icon_${i + 1}_${look + 1}`,
      [34, 32, icon(() => group({ alpha }, drawing()))],
    ]),
  ),
);

/**
 * Each stroke is drawn above the origin and turned there before the group moves it to the middle,
 * so the twelve form a ring. Alpha climbs from 0.2 to about 0.93 around the circle, which makes
 * the last stroke look like the head of a tail.
 */
const spinner: Recipe = icon(() =>
  Array.from({ length: 12 }, (_, i) =>
    group(
      { x: 50, y: 50, turn: i * 30 },
      draw('M0 -42V-28', { line: tint(gold.base, 1 - i / 12), width: 8, alpha: 0.2 + (i / 12) * 0.8 }),
    ),
  ).join(''),
);

/**
 * On equal paths a later spread replaces an earlier one. The reward copies only change the path,
 * so art/res/equip/equipment/e1_1 also appears as art/res/zk_icon/e1_1 with the same size and
 * recipe; inside that map, icon means the entry and hides the imported function. Heads with and
 * without _2 look alike, and title and grade plates share one recipe.
 */
export const icons: Catalogue = {
  ...equipment,
  // Rewards show pieces like any other item.
  ...Object.fromEntries(
    Object.entries(equipment).map(([path, icon]) => [path.replace('equip/equipment', 'zk_icon'), icon]),
  ),
  ...heroPictures('art/res/createRole/', 100),
  ...heroPictures('img/', 95),
  ...skills,
  ...Object.fromEntries(
    personNames.flatMap((name) =>
      ['', '_2'].map((end) => [`art/res/head/${name}${end}`, [70, 70, hud.headPortrait(bust(name))]]),
    ),
  ),
  ...Object.fromEntries(heroes.map((name, i) => [`art/res/head/hero${i + 1}`, [70, 70, hud.headPortrait(bust(name))]])),
  ...Object.fromEntries(
    [green, blue, purple, red].map((colour, i) => [
      `art/res/head/beast${i + 1}`,
      [70, 70, icon(() => sign.beast(colour), 0.06)],
    ]),
  ),
  ...series('art/res/title/title_', 1, 10, [157, 40], titlePlate),
  ...series('art/res/title/grade_', 1, 10, [157, 40], titlePlate),
  ...series('art/res/equip/wing/wing_', 1, 6, [58, 58], (i) => icon(() => sign.wing(tint(quality[i], 0.4)))),
  ...tabIcons,
  'art/res/runeIcon/mainIcon': [58, 58, icon(() => thing.book(purple))],
  'art/res/common/loading': [128, 128, spinner],
};
