/*
 * Drives a played game and checks three signs of companion and collection functions: their red
 * dots, their screens, and the hints at slots that are still closed. Each test starts its own game
 * with `play`, and two of them raise the player to level 20 by command before they look. The dots
 * are compared as whole snapshots from `litDots`, taken at opening and again after each way of
 * coming back.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { GameMenuModel } from 'com/game/mainview/gamemenu/GameMenuModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { stage } from 'engine';
import { play } from 'tests/play';
import { buttonOf } from 'tests/tools/onStage';
import { expect, it, vi } from 'vitest';

const PATHS = ['Guard', 'BoneEquip', 'DEZAR_REAL', 'GUARD_TALENT', 'WingRefine', 'Disguise', 'EQUIP_EXTEND'];
const BADGES = Object.entries(BadgeEnum).filter(([name]) => /^(GUARD|BONE|RUNE|TALENT|ELEMENT|DISGUISE)/.test(name));
/** Relics and mounts. */
const BUTTONS = [30028, 30047];
/** Wings, guards, runes and elite monsters. */
const SLOTS = [30027, 30032, 30064, 30068];
const SCREENS = {
  30027: 'WingRefinePanel',
  30028: 'ArtifactInfoPanel',
  30032: 'GuardNewNewMainPanel',
  30053: 'GuardActivityMainPanel',
  30064: 'RunePanel',
  30081: 'ElementMainV',
  31001: 'DisguiseMainView',
  31263: 'HorseMainPanel',
  31289: 'HiddenWeaponPanel',
  31307: 'FightArmorMainPanel',
};

/**
 * Paths are listed with their value whatever it is, while badges and buttons appear only when lit.
 * The order is fixed, so two snapshots can be compared as they are.
 */
function litDots() {
  return [
    ...PATHS.map((path) => `${path} ${ReddotControl.ins.GetValue(path)}`),
    ...BADGES.flatMap(([name, id]) => (BadgeMgr.ins.getStateByBadgeName(id) ? name : [])),
    ...BUTTONS.filter((id) => GameMenuModel.ins.getIsRed(id)),
  ];
}

it('has the dots of companions and collections from their opening on, over a cut link and a reload', async () => {
  const game = await play();
  await game.run('level 20');
  await game.pass(3000);
  const opened = litDots();
  expect(opened).toEqual(expect.arrayContaining(['WingRefine 1', 'RUNE_GETRUNE', 'ELEMENT_TRAVEL', 30028]));
  // Both ways run in the same game, so the reload starts from what the reconnection left.
  for (const comeBack of [() => game.reconnect(), () => game.reload()]) {
    await comeBack();
    await game.pass(3000);
    expect(litDots()).toEqual(opened);
  }
});

it('opens each of their screens for a player who has just reached them', async () => {
  const game = await play();
  await game.run('level 20');
  for (const [functionId, name] of Object.entries(SCREENS)) {
    await game.open(Number(functionId));
    await game.until(() => game.isOpen(name));
    expect(game.texts(name).length).toBeGreaterThan(2);
    game.screen(name).close();
  }
});

it('tells at their slots from which level on they open', async () => {
  const game = await play({ language: 'en' });
  const told = vi.spyOn(NoticeControl.ins, 'addToGeneral');
  const tapSlots = async () => {
    // A button that is not on the stage is passed over here, and shows up as a missing notice
    // below.
    for (const id of SLOTS) buttonOf(stage, id)?.event('click');
    await game.settle();
  };
  await tapSlots();
  // One call per slot, in the order of SLOTS: 30027 must name level 11, and 30068 level 14.
  const levels = [11, 12, 13, 14].map((level) => [expect.stringMatching(`^Lv.${level}.* needed$`)]);
  expect(told.mock.calls).toEqual(levels);
  await game.run('level 14');
  await tapSlots();
  // The spy was not cleared, so the count staying at 4 means that the second round of taps told
  // nothing.
  expect(told).toHaveBeenCalledTimes(levels.length);
});
