/*
 * Lets a player activate gadgets, raise their levels and add stars, and turns what is owned into
 * attributes. One request covers all three operations: its type picks a function, which checks,
 * takes the payment, changes the state and returns the weapon for the answer. The attributes are
 * read afresh from the table rows each time, so no stored total has to be kept in step.
 */
import {
  CM_HiddenWeaponOperate,
  HiddenWeaponVo,
  SM_HiddenWeaponInfo,
  SM_HiddenWeaponUpdate,
} from 'com/zkProtocol/hiddenweapons';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { readAttributes } from '../growth/attributes';
import { containerOf, sendAttributes } from '../growth/server';
import { COG, HIDDEN_WEAPONS, weapons } from './content';

type Weapon = Pick<HiddenWeaponVo, 'id' | 'level' | 'star'>;

declare module '../../game/feature' {
  interface PlayerState {
    hiddenWeapons: Weapon[];
  }
}

/** By the request's type. */
const operations = [activate, raise, addStar];

export default feature({
  functions: [HIDDEN_WEAPONS],
  fresh: () => ({ hiddenWeapons: [] }),
  // The two parts pay for activating the first gadget and for its first star. The ten cogs pay for
  // levels 2 and 3 (2 + 4), with 4 left over.
  begin: (player) => give(player, [items(weapons[0].id, 2), items(COG, 10)]),
  tell(player, { hiddenWeapons }) {
    const hiddenWeaponVos = hiddenWeapons.map((weapon) => make(HiddenWeaponVo, weapon));
    player.send(SM_HiddenWeaponInfo, { hiddenWeaponVos, attributeContainerVO: containerOf(attributes(player)) });
  },
  answers: [
    on(CM_HiddenWeaponOperate, ({ type, weaponId }, player) => {
      // Types count from 0: 0 activates, 1 raises the level and 2 adds a star. Another number
      // finds no function, and need refuses it.
      const hiddenWeaponVo = [make(HiddenWeaponVo, need(operations[type])(player, weaponId))];
      player.send(SM_HiddenWeaponUpdate, {
        type,
        hiddenWeaponVo,
        attributeContainerVO: containerOf(attributes(player)),
      });
      sendAttributes(player);
    }),
  ],
  attributes,
  measures: { HIDDEN_WEAPON_UNLOCK_NUM: ({ state }) => state.hiddenWeapons.length },
});

/**
 * A gadget can be owned only once, so the list has at most one entry per id. It starts at level 1
 * and star 0, both of which have rows.
 */
function activate(player: Player, id: number): Weapon {
  need(!find(player, id));
  pay(player, readGoods(need(player.game.tables.row('HIDDENWEAPONRESOURCE', id)).consumes));
  const weapon = { id, level: 1, star: 0 };
  player.state.hiddenWeapons.push(weapon);
  return weapon;
}

/**
 * The row of the current level holds the price and the player level for leaving it, while the next
 * row only has to exist. Going from 2 to 3 takes 4 cogs and player level 19. At level 5 there is
 * no next row, so the request ends before any payment.
 */
function raise(player: Player, id: number): Weapon {
  const weapon = need(find(player, id));
  const { needLevel = 0, consumes } = need(levelRow(player, id, weapon.level));
  need(levelRow(player, id, weapon.level + 1) && player.state.growth.level >= needLevel);
  pay(player, readGoods(consumes));
  weapon.level++;
  return weapon;
}

function addStar(player: Player, id: number): Weapon {
  const weapon = need(find(player, id));
  // The row for the top star has a price too, so without this check a player at star 3 would pay
  // for a star that has no row.
  need(starRow(player, id, weapon.star + 1));
  pay(player, readGoods(starRow(player, id, weapon.star)?.consumes));
  weapon.star++;
  return weapon;
}

/**
 * Only the rows of the current level and star count, because their values are totals and not
 * steps. A gadget at level 3 and star 1 gives 18 ATK and 10 DEFENSE.
 */
function attributes(player: Player) {
  const rows = player.state.hiddenWeapons.flatMap(({ id, level, star }) => [
    levelRow(player, id, level),
    starRow(player, id, star),
  ]);
  return readAttributes(
    player.game.tables,
    rows.flatMap((row) => row?.attrs ?? []),
  );
}

/**
 * Gives the stored object itself, so raise and addStar change the state through it.
 */
function find({ state }: Player, id: number) {
  return state.hiddenWeapons.find((weapon) => weapon.id === id);
}

function levelRow({ game }: Player, id: number, level: number) {
  return game.tables.rows('HIDDENWEAPONLEVELRESOURCE').find((row) => row.weaponId === id && row.level === level);
}

function starRow({ game }: Player, id: number, star: number) {
  return game.tables.rows('HIDDENWEAPONSTARRESOURCE').find((row) => row.weaponId === id && row.star === star);
}
