import { UIManager } from 'com/f1/ui/UIManager';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { ElementControl } from 'com/game/element/control/ElementControl';
import { GlobalSoulTowerControl } from 'com/game/globalSoulTower/GlobalSoulTowerControl';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { TugWarControl } from 'com/game/tugWar/TugWarControl';
import { JumpPanelMgr } from 'com/utils/JumpPanelMgr';
import { EventDispatcher, type Handler, timer } from 'engine';

/** What the battle map is used for. */
const pattern = { outside: 1, dungeon: 2 };

/** One stay in a dungeon, the place where a fight is shown. Each type of dungeon adds what it needs. */
export class DungeonBase extends EventDispatcher {
  dungeonType = 0;
  mapId = 0;
  /** The fight came as one recorded report. */
  isRecordType = false;
  /** The player watches the report again. */
  isReplay = false;
  /** For the feature screens. */
  hideTopView = false;

  /** A map id of 0 keeps the map that is shown. */
  Enter(mapId: number, entered: Handler | null = null) {
    const map = BattleMapControl.ins;
    map.SetMapPattern(pattern.dungeon);
    if (mapId !== 0) this.changeMap(mapId);
    map.OpenMapPanel();
    entered?.run();
    this.OnEnter();
  }

  /** Another fight of the same type. */
  ReEnter(mapId: number, entered: Handler | null = null) {
    this.changeMap(mapId);
    this.OnReEnter();
    entered?.run();
  }

  Exit() {
    const map = BattleMapControl.ins;
    map.SetMapPattern(pattern.outside);
    map.CloseMapPanel();
    DungeonControl.ins.ReqExitDungeon();
    this.OnExit();
    const screens = JumpPanelMgr.ins;
    timer.callLater(screens, screens.Raise);
  }

  PlayFinish() {
    this.OnPlayFinish();
  }

  // For subclasses.
  protected OnEnter() {}
  protected OnReEnter() {}
  protected OnPlayFinish() {}
  protected OnExit() {}

  private changeMap(mapId: number) {
    this.mapId = mapId;
    BattleMapControl.ins.ChangeMap(mapId);
  }
}

export class DungeonDezarHallInvade extends DungeonBase {
  protected override OnEnter() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceBossScenePanel');
  }
  protected override OnExit() {
    UIManager.ins.closeModuleByName('sub.alliance.view.AllianceBossScenePanel');
  }
}

export class DungeonPersonBoss extends DungeonBase {
  protected override OnExit() {
    PersonBossControl.ins.openEnterPanel();
  }
}

export class DungeonElement extends DungeonBase {
  protected override OnExit() {
    ElementControl.ins.openAllChallengeV();
  }
}

export class DungeonGlobalChampion extends DungeonBase {
  protected override OnPlayFinish() {
    GlobalSoulTowerControl.ins.openResultView(BattleReportControl.ins.model.GetBattleReportResult());
  }
}

export class DungeonTugWar extends DungeonBase {
  override hideTopView = true;

  protected override OnEnter() {
    TugWarControl.ins.OpenFightPanel();
  }
  protected override OnExit() {
    TugWarControl.ins.CloseFightPanel();
  }
}

export class DungeonDuel extends DungeonBase {}
export class DungeonKillCap extends DungeonBase {}
export class DungeonHunting extends DungeonBase {}
export class DungeonPvpArena extends DungeonBase {}
export class DungeonMonsterForest extends DungeonBase {}
export class DungeonOldAllianceBoss extends DungeonBase {}
export class DungeonTwoEye extends DungeonBase {}
export class DungeonNeptune extends DungeonBase {}
export class DungeonDragonBoat extends DungeonBase {}
export class DungeonSevenDesire extends DungeonBase {}
export class DungeonGodOfCooker extends DungeonBase {}
export class DungeonSoulRecurit extends DungeonBase {}
export class DungeonJueXue extends DungeonBase {}

/** Any other type. */
export class DungeonNormal extends DungeonBase {}

export const dungeonsByType: Readonly<Record<number, new () => DungeonBase>> = {
  4: DungeonDezarHallInvade,
  5: DungeonPersonBoss,
  7: DungeonElement,
  14: DungeonDuel,
  28: DungeonGlobalChampion,
  30: DungeonTugWar,
  100: DungeonKillCap,
  200: DungeonHunting,
  300: DungeonPvpArena,
  400: DungeonMonsterForest,
  800: DungeonOldAllianceBoss,
  1100: DungeonTwoEye,
  1500: DungeonNeptune,
  2000: DungeonDragonBoat,
  2100: DungeonSevenDesire,
  2200: DungeonGodOfCooker,
  2400: DungeonSoulRecurit,
  2600: DungeonJueXue,
};
