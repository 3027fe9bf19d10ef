/*
 * Checks how titles, buttons and backgrounds are found and changed on panels put together from
 * plain boxes. Each panel is a Box with frames assigned under names such as win and alert1, and
 * each frame is a Box with its parts assigned the same way, so no real layout is loaded. What has
 * to stay untouched is tested as well: titles in later frames, places given as 0, windows of
 * another class.
 */
import { Box, ClassUtils, Image, Label, Sprite } from 'engine';
import { expect, it } from 'vitest';
import { BaseBoxCommonUiHelper as Chrome } from './BaseBoxCommonUiHelper';

const frame = (parts: Record<string, Sprite>) => Object.assign(new Box(), parts);
const panelOf = (frames: Record<string, Sprite>) => Object.assign(new Box(), frames);

it('finds each part in the first frame that has it, and hides the other kind of title before it', () => {
  const [titleImg, titleLabel, later] = [new Image(), new Label(), new Label()];
  const [closeBtn, btnClose] = [new Sprite(), new Sprite()];
  // The frames are listed backwards, so the results show the helper's own order, win before alert1
  // before alert2, and not that of the fields.
  const panel = panelOf({
    alert2: frame({ titleLabel: later, closeBtn }),
    alert1: frame({ titleLabel, btnClose }),
    win: frame({ titleImg }),
  });
  Chrome.setTitle(panel, 'Shop');
  expect([titleImg.visible, titleLabel.text, later.text]).toEqual([false, 'Shop', '']);
  Chrome.zkSetTitle(panel, '');
  expect([titleImg.visible, titleImg.skin, titleLabel.visible]).toEqual([true, '', true]);
  expect([Chrome.getCloseButton(panel), Chrome.getReturnButton(panel)]).toEqual([btnClose, null]);
  // Without a title picture in the panel the search ends at index -1, and the label must not be
  // hidden for nothing.
  Chrome.zkSetTitle(panelOf({ win: frame({ titleLabel }) }), '');
  expect(titleLabel.visible).toBe(true);
});

it.each([
  ['a name', ['shop', undefined, undefined], 'art/res/uititle/shop.png', 5],
  ['a path with its place', ['res/x/shop.png', 7, 8], 'res/x/shop.png', 7],
  ['a path at 0, which counts as no place', ['res/x/shop.png', 0, 0], 'res/x/shop.png', 5],
  ['too few values', ['shop'], '', 5],
])('shows a title picture: %s', (_, place, skin, x) => {
  const titleImg = Object.assign(new Image(), { x: 5 });
  Chrome.setTitlePic(panelOf({ win: frame({ titleImg }) }), ...(place as [string, number, number]));
  expect([titleImg.skin, titleImg.x]).toEqual([skin, x]);
});

it('resizes the background of the second common window only', () => {
  class CommonWindow2UI extends Box {}
  ClassUtils.register('com.ui.CommonWindow2UI', CommonWindow2UI);
  const parts = () => ({ img_bg: new Image(), closeBtn: new Sprite() });
  const [second, other] = [Object.assign(new CommonWindow2UI(), parts()), frame(parts()) as any];
  for (const window of [second, other]) Chrome.setBgHeight(window, 20);
  expect([second.img_bg.height, second.img_bg.y, second.closeBtn.y]).toEqual([848, 90, 94]);
  expect(other.closeBtn.y).toBe(0);
});
