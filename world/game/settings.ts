import { CM_BeginnerGuideFinish, SM_BeginnerGuideInfo } from 'com/zkProtocol/beginnerguide';
import { CM_ClientSetting, SM_ClientSetting } from 'com/zkProtocol/clientsetting';
import type { GameServer } from './GameServer';
import { toMap } from './make';

/** What the client asks the server to remember for it. */
export interface SettingsState {
  client: Record<number, number>;
  /** Steps of the tutorial that the player has done. */
  finishedGuides: number[];
}

/** Music and sound; 0 is on. The client plays nothing before it knows them. */
const sounds = { 1040: 0, 1042: 0 };

export function newSettings(): SettingsState {
  return { client: sounds, finishedGuides: [] };
}

export function installSettings(game: GameServer) {
  game.onEntry((player) => {
    const { client, finishedGuides } = player.state.settings;
    player.send(SM_ClientSetting, { clientSettings: toMap(client) });
    player.send(SM_BeginnerGuideInfo, { finishIds: finishedGuides });
  });
  game.on(CM_ClientSetting, ({ clientSettings }, player) => {
    const { settings } = player.state;
    settings.client = { ...settings.client, ...Object.fromEntries(clientSettings) };
  });
  game.on(CM_BeginnerGuideFinish, ({ id }, player) => {
    const { finishedGuides } = player.state.settings;
    if (!finishedGuides.includes(id)) finishedGuides.push(id);
  });
}
