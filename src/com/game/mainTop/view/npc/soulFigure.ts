import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { UserObj } from 'com/game/model/UserObj';
import { SettingCfgObj } from 'com/game/setting/model/SettingCfgObj';

/** The figure of a martial soul in the skin that belongs to the player's level, or else in its own look. */
export function soulFigure(dezarId: number): number {
  const { config } = DisguiseControl.ins;
  return figureInSkin(config.getSpineId(UserObj.ins.playerInfo.level), dezarId);
}

export function figureInSkin(skin: number, dezarId: number): number {
  if (skin) return DisguiseControl.ins.getMainSpineByDezar(skin, dezarId);
  return SettingCfgObj.ins.getPlayerExchangeById(dezarId)?.soulSpine ?? 0;
}
