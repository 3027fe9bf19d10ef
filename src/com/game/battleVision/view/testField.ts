import { GugeAni } from 'com/f1/ui/GugeAni';
import { testScene } from 'com/f1/ui/testScene';
import { Sprite, stage, Templet, timer, timerDungoen } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { vi } from 'vitest';
import { BattleMapControl, type BattleMapScreen } from '../control/BattleMapControl';

const FRAME_MS = 10;

/** For tests of battle views: an open battle map of bare layers, a clock, and files of figures and effects. */
export function openField() {
  testScene.start();
  timerDungoen.scale = 1;
  quiet('error', 'info', 'warn', 'log');
  for (const files of [Templet.dictionary, GugeAni.parseCompleteDic, GugeAni.urlLoadRecordList]) {
    for (const url of Object.keys(files)) delete files[url];
  }
  GugeAni.loadingUrls.length = 0;
  const layer = () => stage.addChild(new Sprite());
  const field = {
    isOpen: true,
    units: layer(),
    heads: layer(),
    boxFlyName: layer(),
    flyNumberLayer1: layer(),
    flyNumberLayer2: layer(),
  };
  vi.spyOn(BattleMapControl.ins, 'mapPanel', 'get').mockReturnValue(field as unknown as BattleMapScreen);
  vi.spyOn(BattleMapControl.ins, 'IsMapPanelOpen').mockImplementation(() => field.isOpen);
  return field;
}

/** Lets what still runs come to its end. */
export function closeField() {
  timerDungoen.scale = 1;
  pass(3000);
  testScene.end();
  vi.restoreAllMocks();
}

export function pass(ms: number) {
  for (let passed = 0; passed < ms; passed += FRAME_MS) {
    testScene.now += FRAME_MS;
    timer.update();
  }
}

/** Lets all files arrive; no time passes. */
export async function arrive() {
  for (let i = 0; i < 4; i++) await testScene.pass();
}

/** A figure whose animations last 100 ms each. */
export function addSkeleton(name: string, animations: readonly number[]) {
  const figure = {
    rate: 10,
    regions: { body: [0, 0, 10, 10] },
    bones: [{ name: 'root' }],
    slots: [{ name: 'body', bone: 0, show: 'body' }],
    skins: { default: { body: { body: { region: 'body' } } } },
    animations: animations.map((index) => ({ name: String(index), duration: 100 })),
  };
  testScene.files[`art/res/spine/${name}.sk`] = new TextEncoder().encode(JSON.stringify(figure)).buffer;
  testScene.files[`art/res/spine/${name}.png`] = [10, 10];
}

/** A frame animation of 100 ms. */
export function addFrames(url: string) {
  const frames = { '90_0.png': { frame: { x: 0, y: 0, w: 1, h: 1 } } };
  testScene.files[url] = { frames, cfgs: { inter: [100], offset: { 90: [[0, 0]] } } };
  testScene.files[url.replace('.json', '.png')] = [10, 10];
}
