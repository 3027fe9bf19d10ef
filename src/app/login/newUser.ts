import { LocalStorage } from 'engine';
import { App } from '../App';
import { Params } from '../Params';
import { ZkLoginPanel } from '../ZkLoginPanel';

/** Whether the player is new on the selected server, and so gets the intro. */
export function isNewUser(): boolean {
  if (LocalStorage.getItem('isnewuser') === '1') return true;
  if (hasOwnAgreements() && Params.isAuditing) return false;
  if (App.isSelectNewSer) return true;
  if (Params.isDebugMode) return false;
  if (App.server_state >= 3 && App.isBaimingdan) return false;
  return isNewOnServer();
}

/** The looser rule for a player who pressed Enter. */
export function isNewUser2(): boolean {
  return App.isSelectNewSer || isNewOnServer();
}

/** The player may enter the server last chosen. */
export function isServerOpen(): boolean {
  return App.server_state < 3 || App.isBaimingdan;
}

/** The channel brings agreement texts of its own. */
export function hasOwnAgreements(): boolean {
  return Object.hasOwn(ZkLoginPanel.userProGIdDic, Params.gid);
}

/** The guide answer tells it of its own server, the server list of the others. */
function isNewOnServer(): boolean {
  const { importServerData: guide, selectedServer: selected } = App;
  const visited = App.serverData?.loginedServerList;
  if (guide && guide.serverId === selected?.serverId) {
    App.isNewRole = ['1', 'true'].includes(String(guide.isNewAccount));
  } else if (visited && selected) {
    App.isNewRole = !visited.includes(selected.serverId);
  } else return false;
  return App.isNewRole;
}
