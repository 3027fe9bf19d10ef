/*
 * Connects the rules of a fight with the battle map: it passes the map's events to the control,
 * answers the model's questions about pattern and pause, and turns finished records into what the
 * map plays. The dependency runs one way at load time, since the control and the model import this
 * class as a type only. It keeps no state of its own.
 */
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { ballFlightTime } from 'com/game/battleVision/vo/ballFlight';
import { HiddenWeaponResultVisionVO } from 'com/game/battleVision/vo/HiddenWeaponResultVisionVO';
import { RoundFightActionVisionVO } from 'com/game/battleVision/vo/RoundFightActionVisionVO';
import { Camp } from '../constant/codes';
import { DamageType } from '../constant/DamageType';
import type { RoundFightActionVO } from '../vo/RoundFightActionVO';
import { RoundFightControl } from './RoundFightControl';

/** All that the rules know of the battle map. They never import it, so that a server can load them without screens. */
export class BattleMapPlayback {
  listen(control: RoundFightControl) {
    BattleVisionControl.ins.on(BattleVisionEvent.PLAY_FINISH, control, control.OnVisionRoundEnd);
    BattleMapControl.ins.on(BattleVisionEvent.MAP_SWITCH_PATTERN, control, control.OnMapSwitchPattern);
    BattleMapControl.ins.on(BattleVisionEvent.MAP_PANEL_OPEN, control, control.OnMapPanelOpen);
  }

  isOpen(): boolean {
    return BattleMapControl.ins.IsMapPanelOpen();
  }
  /** The map is in the pattern in which it shows local fights. */
  isWatching(): boolean {
    return BattleMapControl.ins.IsPatternNewThread();
  }
  /**
   * Needs both answers: the map is out of the pattern now, but was in it before. The control then
   * runs the waiting end of the fight without a finished playback.
   */
  hasJustStoppedWatching(): boolean {
    return !this.isWatching() && BattleMapControl.ins.IsLastPatternNewThread();
  }

  isPaused(): boolean {
    return BattleVisionControl.ins.GetModel().isPause;
  }
  onceOnPauseChange(caller: unknown, listener: () => void) {
    BattleVisionControl.ins.once(BattleVisionEvent.PAUSE_CHANGED, caller, listener);
  }

  livingEnemyStations(): number[] {
    return BattleVisionControl.ins.GetModel().GetAliveEnemyStationIds();
  }
  flightTime(record: RoundFightActionVO): number {
    return ballFlightTime(record);
  }

  show(record: RoundFightActionVO) {
    BattleVisionControl.ins.AddActionVO(RoundFightActionVisionVO.GetVOFromLogicVO(record));
  }

  showHiddenWeapon(weaponId: number, station: number, damage: number, wins: boolean) {
    const hit = HiddenWeaponResultVisionVO.create();
    hit.hiddenWeaponId = weaponId;
    hit.effectRoleCamp = Camp.ENEMY;
    hit.effectRoleStation = station;
    // Damage arrives as a positive amount and is shown as a loss, so 300 becomes -300.
    hit.hurt = -damage;
    hit.hurtType = DamageType.PRESET_HIDDENWEAPON;
    hit.enemyAllDead = wins;
    BattleVisionControl.ins.SyncHiddenWeaponVisionVO(hit);
  }
}

// Runs at load, and AddLis takes the object from there. This module has to be loaded before that
// call, or the model is left without a playback.
RoundFightControl.battleMap = new BattleMapPlayback();
