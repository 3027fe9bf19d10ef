import { Params } from 'app';
import { UserObj } from 'com/game/model/UserObj';

/** Who plays on a developer page, or is marked by the server. Nobody else has his chat lines or keys taken for commands. */
export function isDeveloper(): boolean {
  return Params.isDebugMode || UserObj.ins.playerInfo.isOpenGm;
}
