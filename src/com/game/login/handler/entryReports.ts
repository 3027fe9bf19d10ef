/*
 * Tells the surroundings of the game who has entered. The first-entry report goes to the page's
 * SDK and runs once, while the shell report runs at each login and can also send the push client
 * id to the server. Both take the player from UserObj, which must be filled before. The outside
 * calls go through guard one by one, so each step is handled apart from the next.
 */
import { App, ConchSDK, miniBridge, Params, PlatformMiniBase } from 'app';
import { hasNativeLogin } from 'com/game/login/protocol/hosts';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { type RoleRecord, sdkRole, shellRole } from 'com/sdks/roleReports';
import { Browser, guard, LocalStorage } from 'engine';

type Report = (role: RoleRecord, answered: () => void) => void;

interface EntrySdk {
  createRole?: Report;
  entergame?: Report;
  enterGame?: Report;
}

/** What a page may know of the phone's push service. */
interface PushPage {
  clientid?: string;
  appPackageName?: string;
}

/** Tells host and SDK who plays, once in the life of the page. */
export function reportFirstEntry() {
  const { personId, level } = UserObj.ins.playerInfo;
  guard(() => miniBridge()?.initPayType(String(Params.SERVER), String(personId), String(level)));
  const { ALISDK, VLSDK } = globalThis as { ALISDK?: EntrySdk; VLSDK?: EntrySdk };
  const sdk = Browser.onAlipayMiniGame ? ALISDK : VLSDK;
  if (!sdk) return;
  // Level 1 stands for a new player. This comes before the launcher's return, so a new player
  // there is still reported as created, though not as entered.
  if (level === 1) guard(() => reportNewRole(sdk, level));
  if (Params.isPcLaunch) return;
  guard(() => {
    const role = withGame(sdkRole(level), Browser.antiMiniGame);
    // Hosts differ in the spelling; just one of the two is called, so an SDK with both does not
    // count the entry twice.
    if (sdk.entergame) sdk.entergame(role, () => {});
    else sdk.enterGame?.(role, () => {});
  });
  guard(reportShare);
}

function reportNewRole(sdk: EntrySdk, level: number) {
  // The QQ mini game is left out here, though the entry report adds the game's ids there too.
  const role = withGame(sdkRole(level), Browser.antiMiniGame && !Browser.onQQMiniGame);
  if (sdk.createRole) sdk.createRole(role, () => {});
  else if (Browser.onAlipayMiniGame || Browser.ttMiniGame) console.error('the SDK has no createRole');
}

/** For a player who came through a link that somebody shared; "dsanme" is the receiver's own spelling. */
function reportShare() {
  if (!hasSharedLink()) return;
  const { personId, nickName, level } = UserObj.ins.playerInfo;
  PlatformMiniBase.dataReport({
    pid: Params.PID,
    gid: Params.gid,
    event_name: 'achieve_share_task',
    dsanme: Params.serverName,
    dsid: Params.SERVER,
    drid: String(personId),
    drname: nickName,
    drlevel: level,
  });
}

function hasSharedLink(): boolean {
  try {
    // Nothing stored is read as 'null' and gives false, {"guid":"g"} gives true, and text that is
    // not JSON ends in the catch as false.
    return Boolean(JSON.parse(LocalStorage.getItem('shareQuery') ?? 'null')?.guid);
  } catch {
    return false;
  }
}

function withGame(role: RoleRecord, isNeeded: boolean): RoleRecord {
  // Spreads into a new object, so the role passed in stays unchanged.
  return isNeeded ? { ...role, pid: Params.PID, gid: Params.gid } : role;
}

/** Tells the phone app's shell who plays. */
export function reportToShell() {
  if (Browser.native) {
    const role = shellRole(UserObj.ins.playerInfo.level);
    guard(() => ConchSDK.submitRoleInfo(role));
    console.log(`[MSG]isNewUser:${App.isNewUser}`);
    if (App.isNewUser) guard(() => ConchSDK.creatRoleInfo(role));
  }
  if (hasNativeLogin()) sendPushClient();
}

function sendPushClient() {
  // Set even when no client id is known yet and nothing is sent below.
  Params.canSendClientid = true;
  const page = globalThis as PushPage;
  // An empty string on the page counts as none and gives way to the value in Params.
  const clientId = page.clientid || Params.clientid;
  const packageName = page.appPackageName || Params.appPackageName;
  if (clientId) LoginProtocol.ins.sendClientIdToServer(clientId, packageName ?? '');
}
