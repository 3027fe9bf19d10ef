import { RoleType } from 'com/game/battleVision/constant/codes';
import { BattleMapModel } from 'com/game/battleVision/model/BattleMapModel';
import { BattleUtil } from 'com/game/battleVision/util/BattleUtil';
import type { BattleUnitBaseView } from 'com/game/battleVision/view/BattleUnitBaseView';
import { clearEffects } from 'com/game/battleVision/view/effects';
import { FlyNumber } from 'com/game/battleVision/view/FlyNumber';
import type { BattleUnitVO } from 'com/game/battleVision/vo/BattleUnitVO';
import { guard, Point, Sprite, Tween } from 'engine';

/** Where a unit stands whose station has no point. */
const OFF_THE_MAP = new Point(-1000, 0);
/** At their own size the bars of ten units would hide the figures. */
const BAR_SCALE = 0.62;
/** Numbers start far above a head, where they would seem to belong to the unit behind. */
const NUMBER_DROP = 70;

/** The units of a fight on their stations, and the layers above them. */
export class Field extends Sprite {
  readonly phantoms = this.addChild(new Sprite());
  readonly units = this.addChild(new Sprite());
  readonly effects = this.addChild(new Sprite());
  readonly heads = this.addChild(new Sprite());
  readonly numbers1 = this.addChild(new Sprite()).pos(0, NUMBER_DROP);
  readonly numbers2 = this.addChild(new Sprite()).pos(0, NUMBER_DROP);
  readonly names = this.addChild(new Sprite());
  private readonly views = new Map<BattleUnitVO, BattleUnitBaseView>();

  /** Summons come last, since they attach themselves to their hosts. */
  show(units: readonly BattleUnitVO[]) {
    this.empty();
    const isSummon = (unit: BattleUnitVO) => Number(unit.roleType === RoleType.SUMMON);
    for (const unit of [...units].sort((a, b) => isSummon(a) - isSummon(b))) guard(() => this.place(unit));
  }

  empty() {
    for (const [unit, view] of [...this.views].reverse()) {
      FlyNumber.TryResetIndex(unit.GetOnlyId());
      view.Destroy();
    }
    this.views.clear();
    for (const effect of this.effects._children) Tween.clearAll(effect);
    clearEffects(this.effects);
    // What still flies ends by itself, out of sight.
    for (const layer of [this.phantoms, this.numbers1, this.numbers2, this.names]) layer.removeChildren();
  }

  viewOf(unit: BattleUnitVO | null): BattleUnitBaseView | null {
    return (unit && this.views.get(unit)) ?? null;
  }

  homeOf({ camp, stationId, roleType, bindStationId }: BattleUnitVO): Point {
    const station = roleType === RoleType.SUMMON ? bindStationId : stationId;
    return BattleMapModel.ins.GetPosByStationId(camp, station) ?? OFF_THE_MAP;
  }

  private place(unit: BattleUnitVO) {
    const view = BattleUtil.GetUnitViewByType(unit.roleType);
    if (!view) return;
    const { x, y } = this.homeOf(unit);
    this.views.set(unit, this.units.addChild(view));
    view.zOrder = y;
    view.SetData(unit, this.heads, 1);
    view.headView.scale(BAR_SCALE, BAR_SCALE);
    view.SetPos(x, y);
  }
}
