/*
 * Runs figures against a small table of rows and fake files, and checks what is asked for, when
 * loading counts as done and when the end of an animation is told. Files come in only with
 * `arrive` and time moves only with `pass`, so each test decides what has happened before it
 * looks. `openField` and `closeField` frame each test, and most tests put a new view on the stage.
 */
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import { testScene } from 'com/f1/ui/testScene';
import { SystemSettingModel } from 'com/game/systemSetting/model/SystemSettingModel';
import { Handler, stage } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { RoleBaseView } from './RoleBaseView';
import { addFrames, addSkeleton, arrive, closeField, openField, pass } from './testField';

/**
 * Ids of rows: the first two have only a skeleton, `frames` only frame animations, and `both`
 * either kind.
 */
const [hero, soul, frames, both] = [1, 2, 3, 4];
const spine = (name: string) => `art/res/spine/${name}.sk`;
const frameFile = (name: string, index: number) => `art/res/frameAnime/${name}/${index}.json`;

beforeEach(() => {
  openField();
  useTables({
    SPINERESOURCE: [
      { id: hero, spinePath: 'hero', fixScale: 100 },
      { id: soul, spinePath: 'soul', fixScale: 50 },
      { id: frames, framePath: 'frames', fixScale: 100 },
      { id: both, spinePath: 'hero', framePath: 'frames', fixScale: 100 },
    ],
  });
  for (const name of ['hero', 'soul']) addSkeleton(name, [0, 1, 2]);
  for (const index of [0, 1]) addFrames(frameFile('frames', index));
});
afterEach(closeField);

describe('which animations a figure has', () => {
  // A level of the view's own beats the setting, and 0 follows it. The third and fourth cases ask
  // for a kind that their row lacks, so the other one steps in.
  it.each([
    { level: 3, setting: 1, id: both, asks: spine('hero') },
    { level: 2, setting: 3, id: both, asks: frameFile('frames', 0) },
    { level: 1, setting: 3, id: hero, asks: spine('hero') },
    { level: 3, setting: 3, id: frames, asks: frameFile('frames', 0) },
    { level: 0, setting: 2, id: both, asks: frameFile('frames', 0) },
    { level: 0, setting: 3, id: both, asks: spine('hero') },
  ])('level $level with setting $setting, row $id', async ({ level, setting, id, asks }) => {
    SystemSettingModel.ins.qualityLevel = setting;
    const loaded = vi.fn();
    const view = stage.addChild(new RoleBaseView(1, level));
    view.LoadRes(id, 0, true, Handler.create(null, loaded));
    await arrive();
    // Frame animations are asked for by the idle animation, index 0, which `autoPlay` starts; a
    // skeleton is asked for by the loading itself.
    expect(testScene.asked[0]).toBe(asks);
    // Exactly one call, with the view as its only argument.
    expect(loaded.mock.calls).toEqual([[view]]);
  });
});

describe('a figure of two skeletons', () => {
  let view: RoleBaseView;
  const loaded = vi.fn();
  const load = (body: number, dezar: number) => view.LoadRes(body, dezar, true, Handler.create(null, loaded));

  beforeEach(() => {
    loaded.mockClear();
    view = stage.addChild(new RoleBaseView(1, 3));
  });

  it('is ready when both are, and tells everybody who asks for the same again', async () => {
    // Keeps the soul's file back until the entry is called, so that the body arrives alone.
    testScene.held[spine('soul')] = () => {};
    load(hero, soul);
    await arrive();
    expect(loaded).not.toHaveBeenCalled();
    // The same ids while loading only replace the handler, hence one call and not two once the
    // soul is there.
    load(hero, soul);
    testScene.held[spine('soul')]();
    await arrive();
    expect(loaded).toHaveBeenCalledTimes(1);
    // Everything is loaded now, so the handler runs within the call, with no `arrive` needed.
    load(hero, soul);
    expect(loaded).toHaveBeenCalledTimes(2);
  });

  it('waits for a new soul although its body is there', async () => {
    load(hero, hero);
    await arrive();
    loaded.mockClear();
    // The old soul was ready. Unless it is released first, it would pass for the new one and the
    // handler would run too early.
    load(hero, soul);
    expect(loaded).not.toHaveBeenCalled();
    await arrive();
    expect(loaded).toHaveBeenCalledTimes(1);
  });

  it('can load again after it was destroyed', async () => {
    load(hero, 0);
    await arrive();
    // Destroying sets the ids back to 0; otherwise the same id would count as loaded already and
    // nothing would be fetched.
    view.destroy();
    load(hero, 0);
    await arrive();
    expect(loaded).toHaveBeenCalledTimes(2);
  });
});

describe('the end of an animation', () => {
  it.each([
    { id: hero, loop: false, ends: 1 },
    { id: hero, loop: true, ends: 0 },
    { id: frames, loop: false, ends: 1 },
    { id: frames, loop: true, ends: 0 },
  ])('row $id, repeating: $loop', async ({ id, loop, ends }) => {
    const view = stage.addChild(new RoleBaseView(1, 3));
    // Without `autoPlay` no idle animation runs, so the one under test is the first.
    view.LoadRes(id, 0, false);
    await arrive();
    const ended = vi.fn();
    view.PlayAnimeByIndex(1, loop, Handler.create(null, ended));
    await arrive();
    pass(300);
    // The next play must not tell the end of this one.
    view.PlayAnimeByIndex(1);
    pass(300);
    expect(ended).toHaveBeenCalledTimes(ends);
  });
});

it('moves again when it is revived after a fall by tilt', async () => {
  const view = stage.addChild(new RoleBaseView(1, 3));
  view.LoadRes(hero);
  await arrive();
  const ended = vi.fn();
  view.PlayAnimeByIndex(1, false, Handler.create(null, ended));
  // At a fifth of the pace the animation outlasts the fall of 100, whose end pauses the body. That
  // is why a further 1000 does not finish it.
  view.SetPlayRate(0.2);
  view.PlayDeadByAngle();
  pass(1000);
  expect(ended).not.toHaveBeenCalled();
  // Lifts the pause, so that the rest of the animation plays and its handler runs at last.
  view.PlayRebirth();
  pass(1000);
  expect(ended).toHaveBeenCalled();
});

it('hands its body and its martial soul to screens, which may load and release them one by one', async () => {
  const view = stage.addChild(new RoleBaseView(1, 3));
  // The body is a skeleton at half size, the martial soul a frame animation at full size, so both
  // kinds are seen through the passed-on names.
  view.LoadRes(soul, frames);
  await arrive();
  const folder = 'art/res/frameAnime/frames';
  expect(view).toMatchObject({ roleFixScale: 0.5, roleVMC: null, roleVmcPath: '', rolePause: false });
  expect(view).toMatchObject({ dezarFixScale: 1, dezarSpine: null, dezarVmcPath: folder });
  expect([view.roleSpine?.parent, view.dezarVMC?.parent]).toEqual([view.boxRole, view.boxDezar]);
  // Writes through the view to the part, which scales its box.
  view.roleFixScale = 2;
  view.SetRolePause(true);
  expect([view.boxRole.scaleX, view.rolePause]).toEqual([2, true]);
  view.ClearRoleSpine();
  // The body's id is still set; it no longer counts as loaded because its skeleton is gone. The
  // soul is untouched.
  expect([view.roleSpine, view.IsRoleLoaded(), view.IsDezarLoaded()]).toEqual([null, false, true]);
  // Loading a part directly leaves the ids alone. Both were set by `LoadRes`, so the parts count
  // as loaded again once they are ready.
  view.LoadRole(SpineCfgObj.ins.GetCfgById(frames)!);
  view.LoadDezar(SpineCfgObj.ins.GetCfgById(hero)!);
  await arrive();
  expect([view.roleVmcPath, view.dezarSpine?.parent]).toEqual([folder, view.boxDezar]);
  // Releases only a skeleton, which the soul now is. The body has frame animations and stays
  // loaded.
  view.ClearDeZarSpine();
  expect([view.IsRoleLoaded(), view.IsDezarLoaded()]).toEqual([true, false]);
});
