/*
 * Runs unit views against real unit data: the tests change a unit's hp and buffs, or give its view
 * orders, and then read pose, state, head bar and effects from the view. place puts a unit and its
 * view on the field and keeps the view for the clean-up. Files come in through arrive and time
 * through pass, so a test decides whether something happens before a figure has loaded or in the
 * middle of an animation. Views come from a pool and rings share static values, which is why what
 * one unit leaves behind is tested as well.
 */
import { testScene } from 'com/f1/ui/testScene';
import { RoundFightUtil } from 'com/game/RoundFight/util/RoundFightUtil';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Handler, type Sprite, timerDungoen } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { RoleType } from '../constant/codes';
import { BattleMapControl } from '../control/BattleMapControl';
import { BattleUtil } from '../util/BattleUtil';
import { RoundFightBuffVisionEffectVO, RoundFightBuffVisionExistVO } from '../vo/actionParts';
import { BattleUnitVO } from '../vo/BattleUnitVO';
import type { BattleBindEffectUnitView } from './BattleBindEffectUnitView';
import type { BattleCommonUnitView } from './BattleCommonUnitView';
import { Anime, type BattleUnitBaseView, UnitState } from './BattleUnitBaseView';
import { SurroundBuffEffectView } from './SurroundBuffEffectView';
import { addFrames, addSkeleton, arrive, closeField, openField, pass } from './testField';

/**
 * TILTING has the actions 0 and 1 alone, so its death is shown by turning the body. MISSING has a
 * row but no file.
 */
const Figure = { WHOLE: 1, TILTING: 2, MISSING: 3, FRAMES: 4 };
/**
 * The two ways in which an effect can fail to play: its file cannot be loaded, or the table has no
 * row for its id.
 */
const Effect = { GLOW: 1, WITHOUT_FILE: 2, WITHOUT_ROW: 3 };
const Buff = { LASTING: 1, ONCE: 2, RING: 3, RING_WITHOUT_FILE: 4, RING_WITHOUT_ROW: 5 };
/**
 * Items of a ring play entry 1 while they orbit and entry 3 when they end; the tests vary the
 * third entry alone.
 */
const ringOf = (attack: number) => [Effect.GLOW, Effect.GLOW, attack, Effect.GLOW];

let field: ReturnType<typeof openField>;
/**
 * Views that afterEach still has to destroy. A test that destroys one itself pops it from here
 * first.
 */
let views: BattleUnitBaseView[];

beforeEach(() => {
  field = openField();
  views = [];
  useTables({
    CONFIGVALUE: [104501, 99625].map((id) => ({ id, content: '100' })),
    SPINERESOURCE: [
      { id: Figure.WHOLE, spinePath: 'figure', fixScale: 100, actIndexs: [0, 1, 3, 4, 5] },
      { id: Figure.TILTING, spinePath: 'figure', fixScale: 100, actIndexs: [0, 1] },
      { id: Figure.MISSING, spinePath: 'missing', fixScale: 100, actIndexs: [0, 1, 5] },
      { id: Figure.FRAMES, framePath: 'figure', fixScale: 100, actIndexs: [0, 1, 3, 5] },
    ],
    EFFECTSHOWRESOURCE: [
      { id: Effect.GLOW, resPath: 'glow', scale: '1' },
      { id: Effect.WITHOUT_FILE, resPath: 'missing', scale: '1' },
    ],
    EFFECTRESOURCE: [
      { id: Buff.LASTING, effectShowid: [Effect.GLOW], nameFlyId: 1 },
      { id: Buff.ONCE, effectShowid: [Effect.GLOW], triggerTime: '0' },
      { id: Buff.RING, surroundEffectId: ringOf(Effect.GLOW) },
      { id: Buff.RING_WITHOUT_FILE, surroundEffectId: ringOf(Effect.WITHOUT_FILE) },
      { id: Buff.RING_WITHOUT_ROW, surroundEffectId: ringOf(Effect.WITHOUT_ROW) },
    ],
    BATTLEFLYNUMBERRESOURCE: [{ id: 1, type: 1, imgName: 'up' }],
  });
  addSkeleton('figure', [0, 1, 3, 4, 5]);
  addFrames('art/res/skillEff/glow.json');
  for (const index of [0, 1, 3, 5]) addFrames(`art/res/frameAnime/figure/${index}.json`);
  testScene.files['art/res/battleFlyNumber/buffTypeName/up.png'] = [110, 36];
  vi.spyOn(GSoundManager.ins, 'playSound').mockReturnValue(0);
});
afterEach(() => {
  // Must come before closeField, which takes away the mocked map.
  for (const view of views) view.Destroy();
  closeField();
});

/**
 * The view gets its unit before its position, and starts at (200, 560) with 100 of 100 hp.
 */
function place<View extends BattleUnitBaseView = BattleCommonUnitView>(
  roleSpineId = Figure.WHOLE,
  roleType: number = RoleType.MONSTER,
) {
  const unit = Object.assign(new BattleUnitVO(), {
    camp: 1,
    stationId: 1,
    hp: 100,
    hpMax: 100,
    isAlive: true,
    roleType,
    roleSpineId,
  });
  const view = field.units.addChild(BattleUtil.GetUnitViewByType(roleType) as View);
  view.SetData(unit, field.heads, 1);
  view.SetPos(200, 560);
  views.push(view);
  return { unit, view };
}

/**
 * Far more than the 100 hp a unit can have, so one call is enough.
 */
const kill = (unit: BattleUnitVO) => unit.ChangeHp(null, -1000, 0);
const apply = (unit: BattleUnitVO, effect: Partial<RoundFightBuffVisionEffectVO>) =>
  unit.SyncBuffResult(Object.assign(new RoundFightBuffVisionEffectVO(), effect));
const revive = (unit: BattleUnitVO) => apply(unit, { isRebirth: true, hp: 40 });
const addBuff = (unit: BattleUnitVO, buffId: number, uniqueId = 1, buffLayer = 1) =>
  unit.AddBuff(Object.assign(new RoundFightBuffVisionExistVO(), { buffId, uniqueId, buffLayer }));
const poseOf = (view: BattleCommonUnitView) => view.roleView.GetAnimeIndex();
/**
 * The part that is turned by -90 degrees when a figure has no animation for its death.
 */
const bodyOf = (view: BattleCommonUnitView) => view.roleView.GetContent().getChildAt(0) as Sprite;

describe('a unit with a figure', () => {
  // A duration of 0 also waits for the first tick of battle time, so at scale 0 neither case
  // moves. The head bar keeps 140 above the unit: 600 - 140 = 460.
  it.each([0, 300])('moves in %i ms of battle time, with its head bar', (duration) => {
    const { view } = place();
    const arrived = vi.fn();
    view.TweenPos(500, 600, duration, Handler.create(null, arrived));
    timerDungoen.scale = 0;
    pass(500);
    expect(view.x).toBe(200);
    timerDungoen.scale = 1;
    pass(500);
    expect([view.x, view.y, view.headView.x, view.headView.y]).toEqual([500, 600, 500, 460]);
    expect(arrived).toHaveBeenCalledOnce();
  });

  // The death and the hit both come during the attack of 100 ms. The pose must stay until that
  // ends; then the unit falls, and the attack's handler has run once.
  it('takes no hit while it attacks, and falls only afterwards', async () => {
    const { unit, view } = place();
    await arrive();
    const done = vi.fn();
    view.SetState(UnitState.BUSY);
    view.PlayActiveSkill(Handler.create(null, done));
    kill(unit);
    unit.event('ROLE_SUFFER_REAL_DAMAGE');
    expect(poseOf(view)).toBe(Anime.ATTACK);
    pass(110);
    expect([view.state, poseOf(view), view.headView.boxContent.visible]).toEqual([UnitState.DEAD, Anime.DEATH, false]);
    expect(done).toHaveBeenCalledOnce();
  });

  // The walk begins halfway through a stroke of 100 ms, yet the handler of the stroke must still
  // run, or whoever waits for it would wait forever. Asking for the walk twice must neither lose
  // the second handler nor run it twice. The unit, killed on its way, falls when the walk is over.
  it.each([
    ['skeleton', Figure.WHOLE],
    ['frames', Figure.FRAMES],
  ])('made of %s ends a stroke with the walk back that cuts it short, and falls then', async (_, figure) => {
    const { unit, view } = place(figure);
    await arrive();
    const [struck, back] = [vi.fn(), vi.fn()];
    view.SetState(UnitState.BUSY);
    view.PlayNearNormalAttack(Handler.create(null, struck));
    // A frame figure has a file for each action, so the one just asked for may still have to
    // arrive.
    await arrive();
    pass(50);
    for (const done of [null, Handler.create(null, back)]) view.PlayAnime(Anime.MOVE, done);
    kill(unit);
    await arrive();
    expect([view.state, poseOf(view)]).toEqual([UnitState.BUSY, Anime.MOVE]);
    pass(150);
    expect([view.state, poseOf(view), view.headView.boxContent.visible]).toEqual([UnitState.DEAD, Anime.DEATH, false]);
    for (const done of [struck, back]) expect(done).toHaveBeenCalledOnce();
  });

  // Without a figure no animation can end, so the unit stays BUSY however long it takes, until
  // AttackBehaviorFinish lets it die.
  it('that is missing falls when the map ends its attack', async () => {
    const { unit, view } = place(Figure.MISSING);
    await arrive();
    view.SetState(UnitState.BUSY);
    view.PlayActiveSkill();
    kill(unit);
    pass(500);
    expect(view.state).toBe(UnitState.BUSY);
    view.AttackBehaviorFinish();
    expect([view.state, view.boxShadow.alpha]).toEqual([UnitState.DEAD, 0]);
  });

  // The death comes before arrive, when there is no figure yet to play it; the pose has to be made
  // up for on loading.
  it('lies when it has died while the figure was loading', async () => {
    const { unit, view } = place();
    kill(unit);
    await arrive();
    expect([view.state, poseOf(view)]).toEqual([UnitState.DEAD, Anime.DEATH]);
  });

  // Still down at 990 ms, up at 1000. The hit that was under way when the unit died must not
  // change this.
  it('rises a second after its revival, though a hit was cut short by its death', async () => {
    const { unit, view } = place();
    await arrive();
    unit.event('ROLE_SUFFER_REAL_DAMAGE');
    kill(unit);
    revive(unit);
    pass(990);
    expect(poseOf(view)).toBe(Anime.DEATH);
    pass(10);
    expect([poseOf(view), view.boxShadow.alpha, view.headView.boxContent.visible]).toEqual([Anime.IDLE, 1, true]);
  });

  // The first revival would raise the unit at 1000 ms. The second death at 500 has to cancel that,
  // so at 1500 the body still lies at -90 degrees.
  it('stays down when it is killed again before it has risen, and when it is hit there', async () => {
    const { unit, view } = place(Figure.TILTING);
    await arrive();
    kill(unit);
    revive(unit);
    pass(500);
    kill(unit);
    unit.event('ROLE_SUFFER_REAL_DAMAGE');
    pass(1000);
    expect([bodyOf(view).rotation, view.headView.boxContent.visible]).toEqual([-90, false]);
  });

  // The second attack starts 100 ms after the first and may not cost it a sound: four calls are
  // expected, in this order.
  it('sounds for each of two quick attacks', () => {
    const { view } = place();
    view.PlayNearNormalAttack();
    pass(100);
    view.PlayFarNormalAttack();
    pass(300);
    expect(vi.mocked(GSoundManager.ins.playSound).mock.calls.flat()).toEqual([233, 233, 1028, 1029]);
  });

  // Two buffs of one kind share an effect, so with the one that acts once there are two children,
  // not three. Removing that buff does not cut its effect short; it ends after its 100 ms. The
  // shared one goes with the last buff that holds it.
  it('shows one lasting effect for all buffs that hold it; one that acts once ends by itself', async () => {
    const { unit, view } = place();
    for (const id of [1, 2]) addBuff(unit, Buff.LASTING, id);
    addBuff(unit, Buff.ONCE);
    unit.RemoveBuff(Buff.ONCE, 1);
    unit.RemoveBuff(Buff.LASTING, 1);
    await arrive();
    expect(view.boxEffFront.childCount).toBe(2);
    pass(300);
    expect(view.boxEffFront.childCount).toBe(1);
    unit.RemoveBuff(Buff.LASTING, 2);
    expect(view.boxEffFront.childCount).toBe(0);
  });

  it('shows the name of a buff on its own body', async () => {
    const { unit, view } = place();
    apply(unit, { buffId: Buff.LASTING });
    await arrive();
    // No time passes in arrive, so the name is still where its rise begins.
    expect((view.boxFlyNumber.getChildAt(0) as Sprite).y).toBe(-90);
  });

  // The first number finds no atlas: it is asked for once, and nothing flies. Once the atlas is
  // there, two changes of hp leave a single number; 500 ms would be enough for a second one to
  // start, as numbers of a unit follow each other after 400 ms.
  it('lets a number wait for its atlas, and drops it when there is none', async () => {
    const { unit } = place();
    const asked = () => testScene.asked.filter((url) => url === 'res/flynumber.json').length;
    unit.ChangeHp([2], -5, 0);
    await arrive();
    await arrive();
    expect([asked(), field.flyNumberLayer2.childCount]).toEqual([1, 0]);
    testScene.addAtlas('flynumber', '7_5');
    unit.ChangeHp([2], 0, 0);
    unit.ChangeHp([2], -5, 0, 0);
    await arrive();
    pass(500);
    expect(field.flyNumberLayer2._children).toMatchObject([{ posX: 200, posY: 320 }]);
  });

  // The first unit is destroyed with an effect playing and its rise still to come. Neither may
  // show on the next unit, and the old unit's second death may not reach the view either.
  it('takes nothing of its last unit out of the pool', async () => {
    const first = place(Figure.TILTING);
    await arrive();
    addBuff(first.unit, Buff.ONCE);
    kill(first.unit);
    revive(first.unit);
    views.pop()?.Destroy();
    const { view } = place(Figure.TILTING);
    // Makes sure that the pool gave back the same view; with a new one the checks below would
    // prove nothing.
    expect(view).toBe(first.view);
    expect(view.boxEffFront.childCount).toBe(0);
    kill(first.unit);
    pass(200);
    expect([bodyOf(view).rotation, view.boxShadow.alpha, view.headView.imgHpBar.width]).toEqual([0, 1, 136]);
  });

  // The images outlive their view: at 550 ms none has been removed, and by 700 ms all four have.
  it('leaves afterimages for 600 ms while the switch is on', () => {
    vi.spyOn(RoundFightUtil, 'battlephantom', 'get').mockReturnValue(true);
    const map = BattleMapControl.ins;
    const added = vi.spyOn(map, 'AddPhantomUnit').mockImplementation(() => {});
    const removed = vi.spyOn(map, 'RemovePhantomUnit').mockImplementation(() => {});
    place();
    pass(50);
    views.pop()?.Destroy();
    pass(500);
    expect(removed).not.toHaveBeenCalled();
    pass(150);
    expect([added.mock.calls.length, removed.mock.calls.length]).toEqual([4, 4]);
  });
});

describe('the ring of a summon', () => {
  // The map is made to name the first unit as host, whose boxes then hold the ring's items. 60 ms
  // are just over one tick of 50, after which the orbit has placed them.
  async function summon(buffId: number, layers = 2) {
    const host = place().view;
    vi.spyOn(BattleMapControl.ins, 'GetBattleUnitFromMap').mockReturnValue(host);
    const { unit, view } = place<BattleBindEffectUnitView>(0, RoleType.SUMMON);
    addBuff(unit, buffId, 1, layers);
    await arrive();
    pass(60);
    return { host, unit, view, ring: view.view! };
  }

  // After 1260 ms the ring has made 25 steps of 0.01. The two items began at 0.5 and 1, so they
  // are now at 0.75 and 1.25, a quarter turn past the sides: the first behind at y -115 and scale
  // 0.8, the second in front at y -85 and scale 1.
  it('passes before and behind its host, and ends with its layers', async () => {
    const { host, unit, ring } = await summon(Buff.RING);
    pass(1200);
    const [back, front] = ring.effItemList;
    expect([front.y, front.scaleX, back.y, back.scaleX]).toEqual(
      [-85, 1, -115, 0.8].map((value) => expect.closeTo(value)),
    );
    expect([host.boxEffFront.contains(front), host.boxEffBack.contains(back)]).toEqual([true, true]);
    unit.RemoveBuff(Buff.RING, 1);
    pass(300);
    expect([ring.curLayer, front.childCount, back.childCount]).toEqual([0, 0, 0]);
  });

  // The ring is closed after 400 ms and its items vanish at 500. It must open again whether the
  // attack effect plays, has no file or has no row; arrive lets the missing file be noticed, and
  // 1500 ms cover the opening of 1200.
  it.each([Buff.RING, Buff.RING_WITHOUT_FILE, Buff.RING_WITHOUT_ROW])(
    'of buff %i closes in and opens again',
    async (buffId) => {
      const { view, ring } = await summon(buffId);
      view.PlayFarNormalAttack();
      pass(450);
      expect(SurroundBuffEffectView.circle_radius).toBe(1);
      pass(100);
      await arrive();
      pass(1500);
      expect([SurroundBuffEffectView.circle_radius, ring.effItemList[0].visible]).toEqual([100, true]);
    },
  );

  // An opening left running would widen the ring again while the attack closes it. At 490 ms it is
  // closed and its items have not vanished yet. Destroying the summon, placed last, resets the
  // shared radius and takes the ring's box off the host.
  it('stays closed for an attack that comes while it opens, and is wide again for the next fight', async () => {
    const { host, ring } = await summon(Buff.RING);
    ring.PlayAttackResume();
    pass(100);
    ring.PlayAttack();
    pass(490);
    expect(SurroundBuffEffectView.circle_radius).toBe(1);
    views.pop()?.Destroy();
    expect([SurroundBuffEffectView.circle_radius, host.boxEffFront.childCount]).toEqual([100, 0]);
  });
});
