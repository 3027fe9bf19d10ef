/*
 * Turns each configured row into a box on the strip that replays its effect on a timer. The owner
 * calls onPosChange when the view moves; where a place's visible flag differs from what isInView
 * says, its loop is stopped or started. Each loop is registered with the place as its caller, so
 * one can be ended without touching the others.
 */
import type { MAINSHOWRESOURCE } from 'ResourceSystem/csv';
import { rowsOf } from 'ResourceSystem/data/rows';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { MainSceneCfgObj } from 'com/game/mainTop/model/MainSceneCfgObj';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, timer } from 'engine';
import type { MainInterfaceTopUI } from './MainInterfaceTopUI';
import { isInView } from './scene/viewWindow';

const MARGIN = 180;

/** Where an effect plays now and then. Its row is there for the developer who drags it. */
class EffectPlace extends Box {
  declare effCfg: MAINSHOWRESOURCE;
}

/** Ambient effects of the strip; only those near the view play. */
export class MainSceneEffHandler {
  private readonly places: EffectPlace[];

  constructor(readonly mainTop: MainInterfaceTopUI) {
    this.places = rowsOf(MainSceneCfgObj.ins.map).map((row) => this.createPlace(row));
  }

  onPosChange() {
    for (const place of this.places) {
      const isShown = isInView(this.mainTop, place.x, MARGIN);
      // The flag holds the last result, so a running loop is not restarted at every step of the
      // camera.
      if (isShown === place.visible) continue;
      this.stop(place);
      if (isShown) this.start(place);
      place.visible = isShown;
    }
  }
  destroy() {
    for (const place of this.places) this.stop(place);
  }

  private createPlace(row: MAINSHOWRESOURCE): EffectPlace {
    const place = this.mainTop.mainEffBox.addChild(new EffectPlace());
    place.effCfg = row;
    // pivotX counts from the start of the row's own stretch: an offset of 1000 and a pivotX of 250
    // give x 1250.
    place.pos(MainRoleControl.ins.getOffsetPosX(row.mapDezarId) + row.pivotX, row.pivotY);
    place.scale(row.scale / 100, row.scale / 100);
    this.mainTop.dragTestHandler.addDrag(place);
    return place;
  }

  private start(place: EffectPlace) {
    const { resPath, duration } = place.effCfg;
    if (!resPath) return;
    // Seconds, drawn once per start: [4, 8] with a random 0.5 gives 6000 ms between plays, and [5]
    // gives a fixed 5000.
    const [shortest = 0, longest = shortest] = duration;
    const period = 1000 * (shortest + Math.random() * (longest - shortest));
    timer.loop(period, place, play, [place]);
  }
  private stop(place: EffectPlace) {
    timer.clearAll(place);
    ZkUtil.playSimpleVmc(place, null);
  }
}

function play(place: EffectPlace) {
  // Clears the previous run before the same effect is played again.
  ZkUtil.playSimpleVmc(place, null);
  ZkUtil.playSimpleVmc(place, ResourceNames.getEffectUrl(place.effCfg.resPath));
}
