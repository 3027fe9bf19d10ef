import { GuideControl1 } from 'com/game/guide/control/GuideControl1';
import { GuideCfgObj } from 'com/game/guide/model/GuideCfgObj';
import { GuideModel } from 'com/game/guide/model/GuideModel';
import { SM_BeginnerGuideInfo } from 'com/zkProtocol/beginnerguide';
import { Point, TouchManager } from 'engine';
import { play } from 'tests/play';
import { expect, it } from 'vitest';
import { anchors, taskGuide } from 'world/features/guide/content';

const CONTESTS = 30015;
const LIST = 'MainPopBtnList';

/** What the player must tap one after the other, and what that opens. */
const way: [target: keyof typeof anchors, opened: string][] = [
  ['alliance', 'AllianceApplyMainPanel'],
  ['road', 'SoulRoadPanel'],
  ['contests', LIST],
  ['tower', 'CrackdownPagodaPanel'],
  ['more', LIST],
  ['elements', 'ElementMainV'],
  ['wing', 'WingRefinePanel'],
];

it('leads a player who may tap nothing else through buttons of the main screen, their lists and the slots', async () => {
  const game = await play('everything', { isTaught: true });
  await game.receive(SM_BeginnerGuideInfo, { finishIds: [1, 2, 3] });
  // All steps of a way share this row.
  Object.assign(GuideCfgObj.ins.getGuideRes2(taskGuide, 0)!, { isForce: 1 });
  Object.assign(GuideCfgObj.ins.getFuncActiveCfg(CONTESTS)!, { guides: way.map(([target]) => anchors[target]) });
  GuideControl1.ins._functionGuide(CONTESTS);
  for (const [name, opened] of way) {
    await game.until(() => GuideControl1.ins.isForceGuide());
    await game.pass(TouchManager.GLANCE_MS);
    const target = GuideModel.ins.getCtor(anchors[name])!;
    const { x, y } = target.toGlobal(new Point(target.width / 2, target.height / 2));
    TouchManager.ins.press(x, y);
    TouchManager.ins.release(x, y);
    await game.until(() => game.isOpen(opened));
    if (opened !== LIST) game.screen(opened).close();
  }
  expect(GuideControl1.ins.isForceGuide()).toBe(false);
});
