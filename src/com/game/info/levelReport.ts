import { ConchSDK, Params, TrackParamsApp } from 'app';
import { UIManager } from 'com/f1/ui/UIManager';
import { UserObj } from 'com/game/model/UserObj';
import { type RoleRecord, sdkRole, shellRole } from 'com/sdks/roleReports';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { Browser, guard } from 'engine';

const tutorialLevel = 8;
/** The level at which players are asked to rate the game. */
const ratingLevel = 5004;

interface LevelSdk {
  roleLevelUp?(role: RoleRecord, answered: () => void): void;
}

/** Tells the host of the player's new level, before it is stored. */
export function reportLevel(level: number) {
  const now = Math.floor(Date.now() / 1000);
  if (Browser.native) guard(() => reportToShell(level, now));
  const { ALISDK, VLSDK } = globalThis as { ALISDK?: LevelSdk; VLSDK?: LevelSdk };
  const isOnVLSDK = Browser.onQQMiniGame || Browser.ttMiniGame;
  const sdk = Browser.onAlipayMiniGame ? ALISDK : isOnVLSDK ? VLSDK : undefined;
  guard(() => sdk?.roleLevelUp?.(sdkRole(level, now), () => {}));
}

function reportToShell(level: number, now: number) {
  // At login the level only becomes known.
  if (UserObj.ins.playerInfo.level === 0) return;
  const role = shellRole(level, now);
  ConchSDK.upgradeRoleInfo(role);
  if (level === tutorialLevel) TrackParamsApp.trackEvent('completeTutorial', role);
  if (level === ConfigValueHelper.getInteger(ratingLevel) && !Params.isAuditing) {
    UIManager.ins.openModuleByName('sub.gatherActivity.view.GatherEvaluatePanel');
  }
}
