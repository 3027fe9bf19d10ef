import { late } from 'com/f1/late';
import { testScene } from 'com/f1/ui/testScene';
import { LocalStorage, stage } from 'engine';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { FrameworkGlobal } from '../FrameworkGlobal';
import { LayerManager } from './LayerManager';

beforeEach(testScene.start);
afterEach(testScene.end);

it('keeps scene and layers at the size of the view', () => {
  const { ins } = LayerManager;
  const { mainScene, forceLayer, noticeLayer } = ins;
  expect([stage.getChildAt(0), mainScene.layers.length, noticeLayer.mouseEnabled]).toEqual([mainScene, 10, true]);
  Object.assign(FrameworkGlobal, { viewWidth: 768, globalScale: 0.75 });
  stage.event('resizeComplete');
  // biome-ignore format: a table
  expect([mainScene.width, mainScene.scaleX, mainScene.layers.map((layer) => layer._w)]).toEqual([
    768, 0.75, Array(10).fill(768),
  ]);
  // The tutorial places its own content.
  expect([ins.popLayer.width, forceLayer.width, noticeLayer.mouseEnabled]).toEqual([768, 576, false]);
  FrameworkGlobal.globalScale = 1;
});

it('takes the wish to hide skill effects from the table until the player has one', () => {
  late.ConfigCfgObj = { ins: { getString: () => '1' } } as any;
  expect([FrameworkGlobal.pingbiSkillEffect, LocalStorage.getItem('pingbiSkillEffect')]).toEqual([true, '1']);
  FrameworkGlobal.pingbiSkillEffect = false;
  expect([FrameworkGlobal.pingbiSkillEffect, LocalStorage.getItem('pingbiSkillEffect')]).toEqual([false, '0']);
});
