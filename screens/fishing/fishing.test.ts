/*
 * Plays the fishing screens as a player would, by tapping labels, and checks the outcome in the
 * model, the badges and the messages sent. The setup starts a game and opens the main panel before
 * each test. A round runs through three helpers in a fixed order: `cast` opens the sea, `angle`
 * steers until it closes, and `readCatch` closes the cards that follow. Skipping the last would
 * leave cards open over the panel for the next step.
 */
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import { BagModel } from 'com/game/bag/model/BagModel';
import { FishingMapControl } from 'com/game/fishing/control/FishingMapControl';
import type { FishVo } from 'com/game/fishing/vo/FishVo';
import { FishingChampionshipsControl } from 'com/game/fishingChampionships/control/FishingChampionshipsControl';
import { FishingChampionshipsModel } from 'com/game/fishingChampionships/model/FishingChampionshipsModel';
import { CM_FishEnd, CM_FishStart } from 'com/zkProtocol/fish';
import { play } from 'tests/play';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { addScore } from 'world/features/activities/score';
import { addItem } from 'world/features/bag/server';
import { APEX_PRODUCT, FISHING_FUNCTION, kindId } from 'world/features/fishing/content';
import { seeded } from 'world/game/random';
import { onScreen } from '../kit/testBoard';
import { PEARL } from './championship';
import type { FishingMapView } from './FishingMapView';

const SPRINTER_CHANCE = 105736;
/**
 * A round shows any number of these cards, also none, before the one summary.
 */
const CARDS = ['FishingNewFishView', 'FishingShowPeopleView'];
const SUMMARY = 'FishingShowRewardView';

let game: Awaited<ReturnType<typeof play>>;
const main = () => onScreen('FishingChampionshipsMainPanel');
const isRed = (badge: number) => BadgeMgr.ins.getStateByBadgeName(badge);

beforeEach(async () => {
  game = await play('everything', { language: 'en' });
  // With a fixed seed the random draws repeat from run to run, so a round can be relied on to
  // catch something.
  vi.spyOn(Math, 'random').mockImplementation(seeded(7));
  onTestFinished(() => void vi.restoreAllMocks());
  await game.open(FISHING_FUNCTION);
});

async function tap(label: string, row?: string) {
  main().tap(label, row);
  await game.settle();
}

async function cast(button = 'Start'): Promise<FishingMapView> {
  await tap(button);
  // The sea opens when the ready dialog closes, which is what 'Cast' does.
  await game.tap('Cast');
  await game.until(() => FishingMapControl.ins.fishingMap?.isOpen === true);
  return FishingMapControl.ins.fishingMap as FishingMapView;
}

/** Steers at the deepest wanted fish that is still above the hook, until the sea closes. */
async function angle(sea: FishingMapView, isWanted = (_: FishVo) => true, look = () => {}) {
  // The condition doubles as the player's hand: each time it is checked, it steers anew.
  await game.until(() => {
    // Depth grows downwards, so this keeps the fish above the hook and up to 100 pixels below it.
    // The hook has left the deeper ones behind.
    const ahead = sea.fishes.filter((fish) => isWanted(fish) && !fish.bite && fish.fishY < sea.depth + 100);
    // With no fish ahead the hook stays on its course.
    sea.aimX = ahead.sort((a, b) => b.fishY - a.fishY)[0]?.fishX ?? sea.aimX;
    look();
    return !sea.isOpen;
  });
}

/** Closes the cards and the summary, and tells what they said. */
async function readCatch(): Promise<string[]> {
  const texts: string[] = [];
  // The name still holds the last card when the loop tests it, so the summary is read and closed
  // before the loop ends.
  for (let name: string | undefined; name !== SUMMARY; ) {
    // Cards are looked for before the summary, so a card that is open beside it is read first.
    await game.until(() => (name = [...CARDS, SUMMARY].find((each) => game.isOpen(each))) !== undefined);
    const card = onScreen(name as string);
    texts.push(card.text);
    card.panel.close();
  }
  return texts;
}

test('the bar over the panel counts the pearls that came while the link was cut', async () => {
  const { player } = game;
  await game.cut();
  addItem(player, PEARL, 1234);
  await game.reconnect();
  // Compares with the total in the bag, as the player may have held pearls before the 1234 came.
  expect(game.texts('FishingChampionshipsMainPanel')).toContain(String(BagModel.ins.getItemNumByModelId(PEARL)));
});

test('a trial sends nothing and ends in the summary', async () => {
  // Takes what was sent up to here off the record, so the last check sees the trial alone.
  game.sent();
  const sea = await cast('Try');
  await angle(sea);
  // Exactly one text: a trial shows no cards for first catches.
  expect(await readCatch()).toEqual([expect.stringContaining('Your catch')]);
  expect(FishingMapControl.ins.model.getRewardList()).toHaveLength(sea.landed.length);
  // Without a catch the other checks would pass while proving little.
  expect(sea.landed.length).toBeGreaterThan(0);
  expect(game.sent().filter((name) => name.includes('Fish'))).toEqual([]);
});

test('a round costs power, swings its fish, presents first catches and lights the handbook', async () => {
  const sea = await cast();
  const angles = new Set<number | undefined>();
  // Until something is landed the angle is undefined, which takes one place in the set. More than
  // four entries thus means at least four real angles.
  await angle(sea, undefined, () => angles.add(sea.landed[0]?.img?.rotation));
  expect(angles.size).toBeGreaterThan(4);
  // A set, because two fish of one kind give a single first-catch card.
  const kinds = new Set(game.sent(CM_FishEnd)[0].catchFishList);
  const texts = await readCatch();
  expect(texts.filter((text) => text.includes('A first catch'))).toHaveLength(kinds.size);
  expect(FishingChampionshipsModel.ins.smPlayerFishInfo?.fishPower).toBe(4);
  await game.until(() => isRed(BadgeEnum.FISHING_ACTIVITY_HANDBOOK));

  await tap('Book');
  for (const id of kinds) await tap(FishingMapControl.ins.cfg.getCfgById(id)?.name ?? '');
  // Claiming one reward can leave others open, so it taps until no claim is offered.
  while (main().text.includes('[Claim')) await tap('Claim');
  await game.until(() => !isRed(BadgeEnum.FISHING_ACTIVITY_HANDBOOK));
  // Eleven minutes are enough for one point of power to return, from 4 to 5.
  await game.run('time +11m');
  await game.until(() => FishingChampionshipsModel.ins.smPlayerFishInfo?.fishPower === 5);
});

test('over five rounds only sprinters sprint, the summoned fish is caught, and no picture stays behind', async () => {
  const sprinted = new Set<number>();
  let summonedCaught = 0;
  const values = ConfigCfgObj.ins;
  // Raises one config value and passes the others on. It calls `getInteger`, since
  // `getContenIntById` would lead back into this mock.
  vi.spyOn(values, 'getContenIntById').mockImplementation((id) =>
    id === SPRINTER_CHANCE ? 10_000 : values.getInteger(id),
  );
  // Tapped once for all five rounds; the check on the big fish in each round shows that the choice
  // holds.
  await tap('Summon');
  for (let round = 0; round < 5; round++) {
    const sea = await cast();
    const summoned = FishingMapControl.ins.bigFishVo;
    expect(summoned?.cfgId).toBe(kindId('ruby'));
    // Gathered while the sea is open, since the view is destroyed later. The handler then finds
    // all five layers empty as the view hides.
    const layers = sea.sea._children.filter(({ name }) => name?.startsWith('ui_'));
    sea.once('box_hide', null, () => expect(layers.map((layer) => layer.childCount)).toEqual([0, 0, 0, 0, 0]));
    await angle(
      sea,
      (fish) => fish === summoned || sea.landed.some((each) => each === summoned),
      () => {
        for (const fish of sea.fishes) if (fish.toFishhookTime > 0) sprinted.add(fish.cfgId);
      },
    );
    if (game.sent(CM_FishEnd)[0].catchFishList.includes(kindId('ruby'))) summonedCaught++;
    await readCatch();
    // The destruction is put off at closing, so it is checked after the cards.
    expect(sea.destroyed).toBe(true);
  }
  expect([...sprinted]).toEqual([kindId('pike')]);
  expect(summonedCaught).toBeGreaterThan(0);
});

test('a longer line reaches the depth that the board tells, and better tackle opens the raffle', async () => {
  FishingChampionshipsControl.ins.openFishingChampionshipsMainPanel({ tab: 2 });
  await game.settle();
  await tap('Upgrade', 'Sinker Lv.1');
  // The second level of the sinker needs a longer line first, so its next upgrade cannot be
  // tapped.
  expect(() => main().tap('Upgrade', 'Sinker Lv.2')).toThrow();
  await tap('Upgrade', 'Line Lv.1');
  expect(FishingChampionshipsModel.ins.checkRaffleRedPoint()).toBe(false);
  await tap('Upgrade', 'Line Lv.2');
  await game.until(() => isRed(BadgeEnum.FISHING_ACTIVITY_RAFFLE));
  await tap('Fish');
  expect(main().text).toContain('50 m');
  const sea = await cast();
  let deepest = 0;
  await game.until(() => {
    // Keeps the maximum, because the hook may already be rising when the condition is next
    // checked.
    deepest = Math.max(deepest, sea.depth);
    return sea.direction < 0;
  });
  // 50 m at 100 pixels each. The depth is clamped, so it meets the number exactly.
  expect(deepest).toBe(5000);
});

test('the pass pays its tiers on each open track, then extra chests', async () => {
  const model = FishingChampionshipsModel.ins;
  addScore(game.player, 10090, 85);
  await game.until(() => isRed(BadgeEnum.FISHING_ACTIVITY_WARORDER));
  await tap('Pass');
  await tap('Claim', 'Tier 1');
  await game.until(() => !isRed(BadgeEnum.FISHING_ACTIVITY_WARORDER));
  // Opens the second track for diamonds; the recharge below opens the third.
  await tap('200 diamonds');
  await game.run(`recharge ${APEX_PRODUCT}`);
  addScore(game.player, 10090, 365);
  await game.settle();
  // The score is now 85 + 365 = 450, which is past the last tier by two chests.
  expect(model.checkWarorderOtherBoxGetNum()).toBe(2);
  await tap('Claim', 'Tier 5');
  // One tap on tier 5 brings all three tracks to the same gift, also the two that opened after
  // tier 1 had been claimed.
  expect([0, 1, 2].map((track) => model.getWarorderGetGiftId(track))).toEqual([31206405, 31206405, 31206405]);
  expect(model.checkWarorderAllIsRed()).toBe(false);
});

test('without fish info no round is asked for', async () => {
  FishingChampionshipsModel.ins.smPlayerFishInfo = null;
  // Calls the control directly, as the start button may be disabled without info.
  FishingChampionshipsControl.ins.fight(1, false, new Map());
  await game.settle();
  expect(game.sent(CM_FishStart)).toEqual([]);
});
