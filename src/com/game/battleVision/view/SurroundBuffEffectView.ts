import { Point, Sprite, timerDungoen } from 'engine';
import { BattleVisionEvent } from '../constant/BattleVisionEvent';
import { SurroundBuffEffectItem, SurroundState } from './SurroundBuffEffectItem';

const CIRCLE_RADIUS_NORMAL = 100;
const CIRCLE_RADIUS_ATTACK = 1;
/** Share of a turn that the items go in one tick. */
const PROGRESS_STEP_NORMAL = 0.01;
const PROGRESS_STEP_ATTACK = 0.1;
const CIRCLE_Y_SCALE = 0.15;
const PROTO_POS_Y = -100;
const TICK = 50;
const TIME = { closing: 400, closed: 100, opening: 1200 };
const TURN = 2 * Math.PI;

/** Effects that circle a unit, one for each layer of a buff. Only its two boxes are shown, never the view itself. */
export class SurroundBuffEffectView extends Sprite {
  /** All rings on the field close in and open out together. */
  static circle_radius = CIRCLE_RADIUS_NORMAL;
  static progress_step = PROGRESS_STEP_NORMAL;

  readonly boxEffFront = new Sprite();
  readonly boxEffBack = new Sprite();
  effectIds: readonly number[] = [];
  effItemList: SurroundBuffEffectItem[] = [];
  /** How many turns each item has gone. */
  progressList: number[] = [];

  constructor() {
    super();
    closeRings(0);
  }

  get curLayer(): number {
    return this.effItemList.length;
  }

  BindParentBox(front: Sprite, back: Sprite) {
    front.addChild(this.boxEffFront);
    back.addChild(this.boxEffBack);
  }

  SetEffectIds(ids: readonly number[]) {
    this.effectIds = ids;
  }

  /** Items too many end where they stand; the others spread evenly. */
  UpdateLayer(layer: number) {
    const items = this.effItemList;
    for (const item of items.splice(layer)) {
      // One that the orbit has not placed yet would never get to the end of its effect.
      if (item.parent) item.SetState(SurroundState.ENDING);
      else item.Destory();
    }
    while (items.length < layer) items.push(this.$newItem());
    this.progressList = items.map((_, i) => (i + 1) / layer);
    timerDungoen.loop(TICK, this, this.$orbit);
  }

  GetPosByProgress(progress: number, into = new Point()): Point {
    const radius = SurroundBuffEffectView.circle_radius;
    const angle = progress * TURN;
    into.setTo(Math.cos(angle) * radius, PROTO_POS_Y + Math.sin(angle) * radius * CIRCLE_Y_SCALE);
    return into;
  }

  /** The items spiral into the unit and vanish; then "SURROUND_EFFECT_ATTACK_FINISH" is raised. */
  PlayAttack() {
    if (this.curLayer === 0) return;
    timerDungoen.clear(this, this.$openOut);
    timerDungoen.loop(TICK, this, this.$closeIn, [timerDungoen.currTimer]);
  }

  PlayAttackResume() {
    this.$showItems(true);
    timerDungoen.loop(TICK, this, this.$openOut, [timerDungoen.currTimer]);
  }

  Clear() {
    timerDungoen.clearAll(this);
    closeRings(0);
    for (const item of this.effItemList) item.Destory();
    // The boxes also hold the items that are ending.
    for (const box of [this.boxEffFront, this.boxEffBack]) {
      while (box.childCount > 0) (box.removeChildAt(0) as SurroundBuffEffectItem).Destory();
    }
    this.effItemList = [];
    this.progressList = [];
  }

  Destroy() {
    this.Clear();
    for (const part of [this.boxEffFront, this.boxEffBack, this]) part.removeSelf();
  }

  private $newItem(): SurroundBuffEffectItem {
    const item = new SurroundBuffEffectItem();
    item.SetEffectIds(this.effectIds);
    item.SetState(SurroundState.ORBITING);
    return item;
  }

  private $orbit() {
    this.effItemList.forEach((item, i) => {
      this.progressList[i] += SurroundBuffEffectView.progress_step;
      const phase = this.progressList[i] % 1;
      const { x, y } = this.GetPosByProgress(phase, place);
      item.pos(x, y).SetTotalScale(0.9 + 0.1 * Math.sin(phase * TURN));
      const box = phase < 0.5 ? this.boxEffFront : this.boxEffBack;
      if (item.parent !== box) box.addChild(item);
    });
  }

  private $closeIn(startTime: number) {
    const share = Math.min((timerDungoen.currTimer - startTime) / TIME.closing, 1);
    closeRings(share);
    if (share < 1) return;
    timerDungoen.clear(this, this.$closeIn);
    timerDungoen.once(TIME.closed, this, this.$vanish);
  }

  private $vanish() {
    this.$showItems(false);
    this.event(BattleVisionEvent.SURROUND_EFFECT_ATTACK_FINISH);
  }

  private $openOut(startTime: number) {
    const share = Math.min((timerDungoen.currTimer - startTime) / TIME.opening, 1);
    closeRings(1 - share);
    if (share === 1) timerDungoen.clear(this, this.$openOut);
  }

  private $showItems(isShown: boolean) {
    for (const item of this.effItemList) item.visible = isShown;
  }
}

const place = new Point();

/** 0 is the wide, slow orbit, 1 the tight and fast one of an attack. */
function closeRings(share: number) {
  SurroundBuffEffectView.circle_radius = CIRCLE_RADIUS_NORMAL + (CIRCLE_RADIUS_ATTACK - CIRCLE_RADIUS_NORMAL) * share;
  SurroundBuffEffectView.progress_step = PROGRESS_STEP_NORMAL + (PROGRESS_STEP_ATTACK - PROGRESS_STEP_NORMAL) * share;
}
