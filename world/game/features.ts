import { installAwakening, newAwakening } from './awakening';
import { installBag, newBag } from './bag';
import { installBox, newBox } from './box';
import { installConsole } from './console';
import { installEquipment, newEquipment } from './equipment';
import { installFunctions, newFunctions } from './functions';
import type { GameServer } from './GameServer';
import { installGifts } from './gifts';
import { installGrowth, newGrowth } from './growth';
import { installMail, newMail } from './mail';
import { installProfile, newProfile } from './profile';
import { installScene } from './scene';
import { installSettings, newSettings } from './settings';
import type { Tables } from './tables';
import { installTasks, newTasks } from './tasks';

/** Who a player is. */
export interface Identity {
  id: number;
  account: string;
  server: number;
  name: string;
  job: number;
  sex: number;
}

/** What a new player starts with. Each part is described beside the rules that use it. */
const parts = {
  profile: newProfile,
  growth: newGrowth,
  bag: newBag,
  settings: newSettings,
  equipment: newEquipment,
  awakening: newAwakening,
  box: newBox,
  tasks: newTasks,
  functions: newFunctions,
  mail: newMail,
};

type Parts = { [Name in keyof typeof parts]: ReturnType<(typeof parts)[Name]> };

/** All that the server knows of a player: plain values, so that it can be saved. */
export interface PlayerState extends Identity, Parts {}

export function newState(tables: Tables, identity: Identity): PlayerState {
  const made = Object.entries(parts).map(([name, make]) => [name, make(tables)]);
  return { ...identity, ...Object.fromEntries(made) };
}

/** In the order in which their first messages go out; clients need the settings first and the functions late. */
const installers = [
  installSettings,
  installBag,
  installEquipment,
  installAwakening,
  installProfile,
  installGrowth,
  installBox,
  installGifts,
  installTasks,
  installFunctions,
  installMail,
  installScene,
  installConsole,
];

export function installFeatures(game: GameServer) {
  for (const install of installers) install(game);
}
