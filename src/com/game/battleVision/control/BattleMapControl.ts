import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { EventDispatcher, type Point, type Sprite, single } from 'engine';
import { type BattleEventName, BattleVisionEvent } from '../constant/BattleVisionEvent';
import { MapPattern } from '../constant/codes';
import { BattleMapModel } from '../model/BattleMapModel';

/** A unit's view, as far as a summon needs it of its host. */
export interface UnitOnMap extends Sprite {
  GetBoxEffFront(): Sprite;
  GetBoxEffBack(): Sprite;
}

/** The feature screen that draws and times a fight. */
export interface BattleMapScreen extends BaseBox {
  readonly boxFlyName: Sprite;
  readonly flyNumberLayer1: Sprite;
  readonly flyNumberLayer2: Sprite;
  GetRoleByCampAndStation(camp: number, station: number): UnitOnMap | null;
  AddPhantom(view: Sprite, x: number, y: number): void;
  RemovePhantom(view: Sprite): void;
}

/** Opens the screen on which fights play, and lends its layers to the units' views. */
export class BattleMapControl extends EventDispatcher<BattleEventName> {
  static get ins() {
    return single(BattleMapControl);
  }

  readonly model = BattleMapModel.ins;
  mapPattern: number = MapPattern.NONE;
  mapLastPattern: number = MapPattern.NONE;
  private readonly screen = new KeptScreen<BattleMapScreen>('sub.battleVision.BattleMapPanel');
  /** The screen is to open as soon as its script has come. */
  private isAwaited = false;

  get mapPanel(): BattleMapScreen | null {
    return this.screen.instance;
  }

  OpenMapPanel() {
    this.isAwaited = true;
    this.screen.use((panel) => {
      if (!this.isAwaited) return;
      this.isAwaited = false;
      panel.open();
      this.event(BattleVisionEvent.BATTLE_MAP_OPEN_CHANGE);
    });
  }

  /** Also calls off an opening that is under way. */
  CloseMapPanel() {
    this.isAwaited = false;
    if (!this.mapPanel?.$isWanted) return;
    this.mapPanel.close();
    this.event(BattleVisionEvent.BATTLE_MAP_OPEN_CHANGE);
  }

  IsMapPanelOpen(): boolean {
    return this.screen.isOpen;
  }

  SetMapPattern(pattern: number) {
    if (pattern === this.mapPattern) return;
    this.event(BattleVisionEvent.MAP_PRE_SWITCH_PATTERN);
    this.mapLastPattern = this.mapPattern;
    this.mapPattern = pattern;
    this.event(BattleVisionEvent.MAP_SWITCH_PATTERN);
  }
  IsPatternNewThread(): boolean {
    return this.mapPattern === MapPattern.NEW_THREAD;
  }
  IsPatternDungeon(): boolean {
    return this.mapPattern === MapPattern.DUNGEON;
  }
  IsLastPatternNewThread(): boolean {
    return this.mapLastPattern === MapPattern.NEW_THREAD;
  }

  ChangeMap(mapId: number) {
    this.model.SetCurMapId(mapId);
    this.event(BattleVisionEvent.ENTER_MAP_START);
  }
  /** The screen calls this when it shows the new map. */
  ChangeMapFinishHandler() {
    this.event(BattleVisionEvent.ENTER_MAP_FINISH);
  }

  GetFlyNameLayer(): Sprite | null {
    return this.openPanel?.boxFlyName ?? null;
  }
  GetFlyNumberBoxByGroup(group: number): Sprite | null {
    return (group === 1 ? this.openPanel?.flyNumberLayer1 : this.openPanel?.flyNumberLayer2) ?? null;
  }
  GetBattleUnitFromMap(camp: number, station: number): UnitOnMap | null {
    return this.openPanel?.GetRoleByCampAndStation(camp, station) ?? null;
  }
  AddPhantomUnit(view: Sprite, x: number, y: number) {
    this.openPanel?.AddPhantom(view, x, y);
  }
  RemovePhantomUnit(view: Sprite) {
    this.openPanel?.RemovePhantom(view);
  }
  /** A point of the node, in the coordinates of the layer of names. */
  GetMapRelativePos(node: Sprite, x = 0, y = 0): Point | null {
    return this.GetFlyNameLayer()?.toLocal(node.toGlobal({ x, y })) ?? null;
  }

  private get openPanel(): BattleMapScreen | null {
    return this.mapPanel?.isOpen ? this.mapPanel : null;
  }
}
