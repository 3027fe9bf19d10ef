/*
 * Checks under which names publish files the exports of modules, and that it refuses clashes; each
 * test uses its own root name because the class registry is shared.
 */
import { expect, it } from 'vitest';
import { ClassUtils } from './ClassUtils';
import { publish } from './publish';

it('publishes a class under its registered name, else under that of its folder', () => {
  class ShopModel {}
  class ShopUI {}
  class otherShop {}
  const ShopEvent = { SOLD: 'sold' };
  ClassUtils.register('one.ui.ShopUI', ShopUI);
  const root = publish(
    {},
    {
      'one/shop/model/ShopModel': { ShopModel, otherShop, ShopEvent, PRICES: [1], Helper() {}, buy: function () {} },
      'one/shop/layouts': { ShopUI },
      'one/shop/index': { ShopModel },
    },
  );
  // The first part of a name, "one", stands for the root itself and is dropped. PRICES has no
  // small letter, and Helper and buy are plain functions, so they stay out. ShopModel exported
  // again by the index is the same value, hence no clash.
  expect(root).toEqual({ shop: { model: { ShopModel, otherShop, ShopEvent } }, ui: { ShopUI } });
  expect(ClassUtils.getClass('one.shop.model.ShopModel')).toBe(ShopModel);
});

// Classes clash in the registry, plain objects when placed in the package.
it.each([
  ['classes', 'two', () => class {}],
  ['objects', 'three', () => ({})],
])('refuses two %s of one name', (_kind, root, make) => {
  const modules = { [`${root}/shop/a`]: { Shop: make() }, [`${root}/shop/b`]: { Shop: make() } };
  expect(() => publish({}, modules)).toThrow(`two things are named ${root}.shop.Shop`);
});

it('refuses two classes that were registered under one name', () => {
  const [First, Second] = [class {}, class {}];
  for (const Class of [First, Second]) ClassUtils.register('four.Shop', Class);
  expect(() => publish({}, { 'four/a/Shop': { First }, 'four/b/Shop': { Second } })).toThrow('four.Shop');
});
