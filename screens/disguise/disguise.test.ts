/*
 * Plays through the wardrobe as a user would and then reads the client's singletons to see what
 * stuck. Each test starts a fresh game, acts by tapping, by opening panels or by feeding in server
 * messages, and waits for the game to settle before it compares. The game's own state and clock
 * are changed directly where a wait would take too long. The last two tests mostly call the config
 * and control lookups with known arguments.
 */
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { UIManager } from 'com/f1/ui/UIManager';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { DisguiseModel } from 'com/game/disguise/DisguiseModel';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { CM_LoadDisguise, DisguiseVO, SM_ChangeDisguise, SM_DisguiseRedPoint } from 'com/zkProtocol/disguise';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { quiet } from 'tests/tools/quiet';
import { expect, it, vi } from 'vitest';
import { Entry, HUNTERS_SEAL, MAGE_FIGURE, STAR_SILK, WARDROBE } from 'world/features/disguise/content';
import { HOUR } from 'world/game/Clock';
import { make } from 'world/game/make';

/**
 * English is fixed here because the tests find buttons and rows by their visible text.
 */
const start = (...commands: string[]) => play('level 5', ...commands, { language: 'en' });
const litTabs = () => ReddotControl.ins.GetValue('Disguise');

it('activates, raises and wears a skin and a head, and keeps them over a reload', async () => {
  const game = await start(`addItem ${STAR_SILK} 5`);
  await game.open(WARDROBE);
  await game.tap('View', 'Skins');
  // The order matters: activation gives level 1, the next tap makes it the level 2 expected below,
  // and wearing needs an owned skin.
  for (const label of ['Activate', 'Level up', 'Wear']) await game.tap(label, 'Starry Robe');
  expect(onScreen('DisguiseRolePanel').rows[0]).toMatchObject({ name: 'Starry Robe Lv.2', chosen: true });
  UIManager.ins.openModuleByName('sub.disguise.DisguiseHeadPanel');
  await game.settle();
  for (const label of ['Activate', 'Wear']) await game.tap(label, 'Snow Queen');
  await game.reload();
  // The control is fetched after the reload, so the checks read what was loaded again and not an
  // instance held from before.
  const control = DisguiseControl.ins;
  expect(control.getMainSpineByDezar(control.model.currSkin, 2)).toBe(MAGE_FIGURE);
  expect(control.getCurrHead()).toBe('art/res/head/queen.png');
  // The robe gives 10 attack and 5 defence at level 1, so level 2 accounts for the 20 and 10. The
  // health does not come from the robe.
  expect(Object.fromEntries(control.config.getHasAttr())).toEqual({ ATK: 20, DEFENSE: 10, MAXHP: 100 });
  expect(control.model.getHaveSkillArray().map(({ id }) => id)).toEqual([Entry.MAGE]);
});

it('loses a title when its time is over, and can wear it again', async () => {
  const game = await start();
  const { model } = DisguiseControl.ins;
  UIManager.ins.openModuleByName('sub.disguise.DisguiseTitlePanel');
  await game.settle();
  for (const label of ['Activate', 'Wear']) await game.tap(label);
  expect(model.currTitle).toBe(Entry.HUNTER);
  await game.pass(5000);
  // While the title still runs, no load request may go out. This makes the single request counted
  // further down meaningful.
  expect(game.sent(CM_LoadDisguise)).toEqual([]);
  // Moves the end of the newest entry forward by an hour less ten seconds. The client learns the
  // new end through the reconnect, and the 15 seconds after it carry the clock past that end.
  game.player.state.wardrobe.owned.at(-1)!.endsAt -= HOUR - 10_000;
  await game.reconnect();
  await game.pass(15_000);
  // Expiry takes the title off, makes it unwearable and asks the server for the list exactly once.
  expect([model.currTitle, model.canUp(Entry.HUNTER), game.sent(CM_LoadDisguise).length]).toEqual([0, false, 1]);
  await game.run(`addItem ${HUNTERS_SEAL}`);
  for (const label of ['Activate', 'Wear']) await game.tap(label);
  expect(model.currTitle).toBe(Entry.HUNTER);

  const told = vi.fn();
  DisguiseControl.ins.on('UPDATE_INFO', null, told);
  // One id is already worn and the other has no row; neither may raise an update.
  for (const id of [Entry.HUNTER, 404]) await game.receive(SM_ChangeDisguise, { id });
  expect(told).not.toHaveBeenCalled();
});

it('takes an activation that comes before the first load', async () => {
  await start();
  // A new model has not received any list yet, so the activation has to work without one.
  const model = new DisguiseModel(DisguiseControl.ins);
  model.actDisguise(make(DisguiseVO, { id: Entry.MAGE, level: 1 }));
  expect([model.getSkinLvById(Entry.MAGE), model.isNew(Entry.MAGE)]).toEqual([1, true]);
});

it('lights the tabs with something to activate or to raise, and none for what is owned', async () => {
  const game = await start();
  const control = DisguiseControl.ins;
  await game.pass(2000);
  // The value counts the lit tabs, here all three types, while the badge is a plain on or off.
  expect([litTabs(), BadgeMgr.ins.getStateByBadgeName(BadgeEnum.DISGUISE)]).toEqual([3, true]);
  expect(control.getSelectIndex(2, 1, Entry.HERO)).toBe(Entry.QUEEN);
  control.protocol.tocActivationDisguise(Entry.MAGE);
  await game.settle();
  // The report names two entries, yet one tab stays lit: the robe can still be raised, while HERO
  // adds nothing.
  await game.receive(SM_DisguiseRedPoint, { points: [Entry.MAGE, Entry.HERO] });
  expect([litTabs(), control.hasRed(Entry.MAGE), control.model.isNew(Entry.MAGE)]).toEqual([1, true, true]);
  // With a silk taken away, the same report on the robe lights nothing, so a reported point also
  // needs its cost in the bag.
  await game.run(`addItem ${STAR_SILK} -1`);
  await game.receive(SM_DisguiseRedPoint, { points: [Entry.MAGE] });
  expect(litTabs()).toBe(0);
});

// Each case holds a description, the cells to override on the QUEEN row, and whether that head
// should then be listed.
it.each([
  ['a later day', { openDay: 99 }, false],
  ['other heroes', { dezarId: [2, 3] }, false],
  ['this hero', { dezarId: [1] }, true],
  ['the second level of a skin', { headShow: [Entry.MAGE, 2] }, false],
  ['the first level of a skin that is not owned', { headShow: [Entry.MAGE, 1] }, true],
  ['hiding', { initialHide: 1 }, false],
])('lists a head meant for %s: %j %s', async (_, cells, isListed) => {
  await play();
  const { config } = DisguiseControl.ins;
  // The copy inherits from the real row, so the overridden cells land on the copy and the shared
  // table stays as it was for later tests.
  const row = Object.create(config.getCfgById(Entry.QUEEN)!);
  // The inner getCfgMap call runs before the mock value is set, when the spy still passes through,
  // so the map is the real one with a single row replaced.
  vi.spyOn(config, 'getCfgMap').mockReturnValue({ ...config.getCfgMap(), [Entry.QUEEN]: Object.assign(row, cells) });
  // HERO is expected in every case, which shows that an override hides its own row and not the
  // whole list.
  expect(config.getItemByType(2, 1, 1).map(({ id }) => id)).toEqual([Entry.HERO, ...(isListed ? [Entry.QUEEN] : [])]);
});

it('finds pictures and words, also for what has no row', async () => {
  await start();
  const control = DisguiseControl.ins;
  const { config } = control;
  // An entry without a picture gives null, while an id without a row gives a default picture.
  const heads = [Entry.HERO, Entry.OWN_PICTURE, 404].map((id) => control.getHeadById(id, 4));
  expect(heads).toEqual(['art/res/head/hero4.png', null, 'skins/skins_head.png']);
  expect([control.getSpineById(404), control.getTitleById(404, 1)]).toEqual([30001, null]);
  expect(control.getHeadBgById(Entry.MAGE)).toBe('skins/disguise_quality1.png');
  expect(config.getSubtypeAreaName(2, 1, 99)).toBe('Own');
  const robe = config.getCfgById(Entry.MAGE)!;
  expect(config.getAttrStr(robe, 1, false, true, true, true)).toBe(
    "Atk.<font color='#5EF553'>&nbsp;+10</font><br>Def.<font color='#5EF553'>&nbsp;+5</font>",
  );
  // At level 4 the next step is worth 5 times 10 attack and 5 times 5 defence; level 5 has no next
  // step, so the text is empty.
  expect([4, 5].map((level) => config.getNextAttrStr(robe, level))).toEqual([' (next: Atk.+50&nbsp;Def.+25)', '']);
  quiet('error', 'warn', 'log');
  // One third is cut to 0.3, and the incomplete formula "1+" yields 0 instead of throwing.
  expect(config.ReplaceSkillDesc('@{skillLevel/3}% and @{1+}%', 1, 2)).toBe('0.3% (next: 1%) and 0% (next: 0%)');
  expect([config.getSpineId(1), config.getSpineId(0)]).toEqual([Entry.PLAIN, 0]);
});
