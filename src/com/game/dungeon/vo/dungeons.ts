import { UIManager } from 'com/f1/ui/UIManager';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { MapPattern } from 'com/game/battleVision/constant/codes';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { ElementControl } from 'com/game/element/control/ElementControl';
import { GlobalSoulTowerControl } from 'com/game/globalSoulTower/GlobalSoulTowerControl';
import { HellRodeControl } from 'com/game/hellrode/control/HellRodeControl';
import { HellRodeModel } from 'com/game/hellrode/model/HellRodeModel';
import { KFLadderControl } from 'com/game/kfLadder/control/KFLadderControl';
import { KFLadderModel } from 'com/game/kfLadder/model/KFLadderModel';
import { PersonBossControl } from 'com/game/PersonBoss/control/PersonBossControl';
import { SoulRoadControl } from 'com/game/soulRoad/control/SoulRoadControl';
import { TugWarControl } from 'com/game/tugWar/TugWarControl';
import { VarrowRoadControl } from 'com/game/varrowRoad/control/VarrowRoadControl';
import { VarrowRoadModel } from 'com/game/varrowRoad/model/VarrowRoadModel';
import { JumpPanelMgr } from 'com/utils/JumpPanelMgr';
import { EventDispatcher, guard, type Handler, timer } from 'engine';

const ALLIANCE_BOSS_PANEL = 'sub.alliance.view.AllianceBossScenePanel';
const EXERCISE_HP_VIEW = 'sub.allianceExercise.AllianceExerciseTopHpView';
const ROAD_TABS = { normal: 0, hard: 1 };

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
    map.SetMapPattern(MapPattern.DUNGEON);
    if (mapId !== 0) this.changeMap(mapId);
    guard(() => map.OpenMapPanel());
    entered?.run();
    this.OnEnter();
  }

  /** Another fight of the same type. */
  ReEnter(mapId: number, entered: Handler | null = null) {
    this.changeMap(mapId);
    guard(() => this.OnReEnter());
    entered?.run();
  }

  Exit(isTold = true) {
    const map = BattleMapControl.ins;
    map.SetMapPattern(MapPattern.NEW_THREAD);
    guard(() => map.CloseMapPanel());
    if (isTold) DungeonControl.ins.ReqExitDungeon();
    guard(() => this.OnExit());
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
    UIManager.ins.openModuleByName(ALLIANCE_BOSS_PANEL);
  }
  protected override OnExit() {
    UIManager.ins.closeModuleByName(ALLIANCE_BOSS_PANEL);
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

export class DungeonVarrowRoad extends DungeonBase {
  protected readonly tab: number = ROAD_TABS.normal;

  protected override OnEnter() {
    VarrowRoadControl.ins.autoFights.begin();
  }
  protected override OnExit() {
    const road = VarrowRoadControl.ins;
    road.CloseDungeonPanel();
    if (VarrowRoadModel.ins.isAuto) road.autoFights.goOn();
    else SoulRoadControl.ins.openMainPanel(this.tab);
  }
}

export class DungeonVarrowRoadHard extends DungeonVarrowRoad {
  protected override readonly tab = ROAD_TABS.hard;

  protected override OnEnter() {
    super.OnEnter();
    VarrowRoadControl.ins.OpenDungeonPanel();
  }
}

export class DungeonAllianceExercise extends DungeonBase {
  protected override OnEnter() {
    UIManager.ins.openModuleByName(EXERCISE_HP_VIEW);
  }
  protected override OnExit() {
    UIManager.ins.closeModuleByName(EXERCISE_HP_VIEW);
  }
}

export class DungeonKFLadder extends DungeonBase {
  override hideTopView = true;

  protected override OnEnter() {
    KFLadderControl.ins.openFightView();
  }
  protected override OnPlayFinish() {
    if (KFLadderModel.ins.isInFight) KFLadderControl.ins.getReport();
  }
  protected override OnExit() {
    KFLadderControl.ins.closeFightView();
  }
}

export class DungeonHellRoad extends DungeonBase {
  protected override OnEnter() {
    HellRodeControl.ins.autoFights.begin();
    HellRodeControl.ins.OpenHellRodeDungeonPanel();
  }
  protected override OnExit() {
    HellRodeControl.ins.CloseHellRodeDungeonPanel();
    if (HellRodeModel.ins.isAuto) HellRodeControl.ins.autoFights.goOn();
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
  8: DungeonVarrowRoad,
  13: DungeonAllianceExercise,
  14: DungeonDuel,
  19: DungeonKFLadder,
  23: DungeonHellRoad,
  26: DungeonVarrowRoadHard,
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
