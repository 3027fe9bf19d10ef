/*
 * Plays the armour feature from the outside: the tests act through taps or protocol requests, then
 * compare the client's model, the red dots and the open panels. Most begin with the shared helper,
 * which opens the main panel and hands back the game, the model and a way to send requests.
 * Requests go out one at a time and are settled, since each depends on the bag as the last one
 * left it.
 */
import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { onScreen } from 'screens/kit/testBoard';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { Skill } from 'world/features/battle/content';
import { ARMOUR, armours, STEEL } from 'world/features/fightArmor/content';
import { toLong } from 'world/game/make';

/**
 * Gives the red dots of suit 1 in the order of its holes, so [0, 1, 1] means that only the first
 * hole has none.
 */
const dots = (kind: string) =>
  [1, 2, 3].map((hole) => ReddotControl.ins.GetValue(`${ReddotConst.FIGHT_ARMOR_SUIT}1|${hole}|${kind}`));

async function start() {
  const game = await play('everything', { language: 'en' });
  await game.open(ARMOUR);
  await game.until(() => game.isOpen('FightArmorMainPanel'));
  // Type 1 fills a hole and type 5 strengthens the piece in it. The bag is searched again for each
  // hole, because the previous request may have used up a piece. A hole with no matching piece in
  // the bag makes this throw.
  const operate = async (type: number, ...holes: number[]) => {
    const control = FightArmorControl.ins;
    for (const hole of holes) {
      control.GetProtocol().ReqOperate(type, 1, hole, control.GetModel().GetBagDataByFilter(1, hole)[0].objectId);
      await game.settle();
    }
  };
  return { game, operate, model: FightArmorControl.ins.GetModel() };
}

it('opens at the first tap, fills a new suit with one key, and strengthens it', async () => {
  const { game, operate, model } = await start();
  expect([FightArmorControl.ins.firstOpen, dots('WEAR'), dots('GRADE')]).toEqual([true, [1, 1, 1], [0, 0, 0]]);
  await game.tap('Fit the best');
  expect([model.GetEquipdNumBySuitId(1), dots('WEAR'), dots('GRADE')]).toEqual([3, [0, 0, 0], [1, 1, 1]]);
  expect([model.hasChangeQuality, game.isOpen('FightArmorActiveView')]).toEqual([true, false]);
  // Hole 1 rises twice and hole 2 once, which makes the qualities 3, 2 and 1. The suit stays at 1,
  // as its weakest piece decides, and gains no skill until hole 3 follows.
  await operate(5, 1, 1, 2);
  expect([model.GetSuitCurrentQuality(1), model.GetSuitActiveSkills(1), dots('GRADE')]).toEqual([1, [], [0, 1, 1]]);
  await operate(5, 3);
  expect([model.GetSuitCurrentQuality(1), model.GetSuitActiveSkills(1)]).toEqual([2, [Skill.THUNDER]]);
  // With the steel gone the remaining dots go out: a dot for strengthening needs the material as
  // well as a piece that can rise.
  await game.run(`addItem ${STEEL} -5000`);
  expect(dots('GRADE')).toEqual([0, 0, 0]);
});

it('offers to fit the best only while there is something better', async () => {
  const { game } = await start();
  const { panel } = onScreen('FightArmorMainPanel');
  // A function, so that each call reads the button as the board shows it then.
  const isOffered = () => panel.shown?.buttons[0].enabled;
  const seen = [isOffered()];
  await game.tap('Fit the best');
  seen.push(isOffered());
  await game.tap('Take off');
  // Removing the piece first leaves nothing to fill the empty hole with; adding a single one
  // brings the offer back.
  for (const count of [-9, 1]) {
    await game.run(`addItem ${armours[0].id} ${count}`);
    seen.push(isOffered());
  }
  expect(seen).toEqual([true, false, false, true]);
});

it('celebrates a suit when its last hole is filled, and not when it is loaded', async () => {
  const { game, operate, model } = await start();
  await operate(1, 1, 2);
  expect([model.GetFightArmorSuitQuality(1), game.isOpen('FightArmorActiveView')]).toEqual([0, false]);
  await operate(1, 3);
  expect([model.GetFightArmorSuitQuality(1), game.isOpen('FightArmorActiveView')]).toEqual([1, true]);
  // Loading restores the quality in qualityDic but must not mark it as a change, or each login
  // would celebrate old suits.
  await game.reload();
  expect(FightArmorControl.ins.GetModel()).toMatchObject({ hasChangeQuality: false, qualityDic: new Map([[1, 1]]) });
});

it('completes a suit that begins above the lowest quality with its last piece of that quality', async () => {
  const { operate, model } = await start();
  const [lowest] = FightArmorCfgObj.ins.GetSuitCfgsBySuit(1);
  // Without its lowest entry the suit does not count at quality 1. Pieces at 2, 2 and 1 therefore
  // still give 0, and the third rise takes the suit straight from 0 to 2.
  Reflect.deleteProperty(FightArmorCfgObj.ins.suitMap, lowest.id);
  await operate(1, 1, 2, 3);
  await operate(5, 1, 2);
  expect([model.GetFightArmorSuitQuality(1), model.hasChangeQuality]).toEqual([0, false]);
  await operate(5, 3);
  expect([model.GetFightArmorSuitQuality(1), model.hasChangeQuality]).toEqual([2, true]);
});

it('names the suit that has risen, though the next piece goes into another one', async () => {
  const { game } = await start();
  await game.tap('Fit the best');
  await game.tap('Sun');
  await game.tap('Fit');
  // Fitting all at once leaves the celebration waiting, and the next single fit opens it. That fit
  // belongs to Sun, so the view has to remember Sky.
  expect(game.texts('FightArmorActiveView')).toEqual(['Suit complete', 'Sky', 'OK']);
});

it('says nothing of a suit that has lost a piece before it was celebrated', async () => {
  const { game } = await start();
  await game.tap('Fit the best');
  await game.tap('Take off');
  await game.tap('Sun');
  await game.tap('Fit');
  expect(game.isOpen('FightArmorActiveView')).toBe(false);
});

it('shows the suits of another player without buttons', async () => {
  const game = await play({ language: 'en' });
  const { id, server } = game.player.game.players.madeUp.at(-1)!.state;
  FightArmorControl.ins.GetProtocol().reqOtherFightArmorInfo(toLong(id), server);
  await game.settle();
  const { rows } = onScreen('FightArmorOtherPlayerPanel');
  // The first word of a note is the name of the quality; the attributes after it are left out of
  // the comparison.
  expect(rows.map(({ note, buttons }) => [note?.split(' ')[0], buttons])).toEqual(Array(3).fill(['Epic', undefined]));
});
