/*
 * Declares three gadgets with rows for their levels and stars, one suit made of the two darts, and
 * the items that pay for them. Activating a gadget and adding stars use up its own parts, while
 * levels use cogs, which serve all gadgets alike.
 */
import { attr, content, type Item, item, ownIds, say, upTo } from '../../content/declare';

export const HIDDEN_WEAPONS = 31289;
const id = ownIds(HIDDEN_WEAPONS);

/**
 * Offset 100 keeps the cog clear of the gadgets, whose ids are item ids as well.
 */
export const COG = id(100);
const TOP_STAR = 3;

/** A weapon and the item of its parts have the same id. */
export const weapons = [
  { id: id(1), name: say('雷光镖', 'Spark Dart'), icon: 'bolt', type: 1 },
  { id: id(2), name: say('霜花镖', 'Frost Dart'), icon: 'snow', type: 1 },
  { id: id(3), name: say('瞌睡粉', 'Sleeping Powder'), icon: 'flask', type: 3 },
];

const parts = weapons.map(({ id, name, icon }): [number, Item] => [
  id,
  [name, icon, 4, say('用来激活机关和升星。', 'Activates a gadget and adds stars to it.')],
]);

/**
 * Each weapon has a block of ten row ids by its place in the list: level 3 of the second weapon
 * has offset 13. A block holds levels 1 to 10 or stars 0 to 9, and more would run into the next
 * weapon's rows.
 */
export default content({
  tables: {
    HIDDENWEAPONRESOURCE: weapons.map(({ id, name, type }) => ({
      id,
      name,
      type,
      HiddenWeaponType: '1',
      itemId: id,
      consumes: [item(id, 1)],
    })),
    HIDDENWEAPONLEVELRESOURCE: weapons.flatMap(({ id: weaponId }, place) =>
      upTo(5, (level) => ({
        id: id(10 * place + level),
        weaponId,
        level,
        needLevel: 15 + 2 * level,
        consumes: [item(COG, 2 * level)],
        attrs: [attr('ATK', 6 * level)],
      })),
    ),
    HIDDENWEAPONSTARRESOURCE: weapons.flatMap(({ id: weaponId }, place) =>
      [0, ...upTo(TOP_STAR, Number)].map((star) => ({
        id: id(10 * place + star),
        weaponId,
        star,
        consumes: [item(weaponId, star + 1)],
        attrs: [attr('DEFENSE', 5 * (star + 1))],
      })),
    ),
    HIDDENWEAPONSUITRESOURCE: [{ id: id(1), name: say('双镖', 'Twin Darts'), suits: [id(1), id(2)] }],
  },
  items: {
    ...Object.fromEntries(parts),
    [COG]: [say('精密齿轮', 'Fine Cog'), 'key', 3, say('用来升级机关。', 'Raises gadgets.')],
  },
  values: {
    203501: { 1: say('飞镖', 'Darts'), 2: say('机关', 'Gadget'), 3: say('药粉', 'Powders') },
    203502: TOP_STAR,
  },
});
