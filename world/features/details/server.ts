import { CM_ShowPlayerInfo, PlayerShowInfo, SM_ShowPlayerInfo } from 'com/zkProtocol/player';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { awakenedSlots } from '../awakening/server';
import { wornHolds } from '../equip/server';
import { attributeContainer } from '../growth/server';
import { looksOf } from '../profile/looks';

declare module '../../game/feature' {
  interface Feature {
    /** What it adds to the details that others see of a player, real or made-up: guards, runes, wings. */
    shows?(player: Player): Partial<PlayerShowInfo>;
  }
}

export default feature({
  answers: [
    on(CM_ShowPlayerInfo, ({ playerId }, player) => {
      const other = need(player.game.players.byId(playerId.toNumber()));
      player.send(SM_ShowPlayerInfo, { playerShowInfo: detailsOf(other) });
    }),
  ],
});

/** Without the account, which here is all that a login takes. */
export function detailsOf(player: Player): PlayerShowInfo {
  const looks = looksOf(player);
  const basics: Partial<PlayerShowInfo> = {
    ...looks,
    nickerName: looks.name,
    rebirthLevel: looks.rebirthLv,
    equipmentHoldVOs: wornHolds(player),
    equipAwakeVOMap: awakenedSlots(player),
    attributeContainerVO: attributeContainer(player),
    isSameRegion: true,
  };
  return make(
    PlayerShowInfo,
    player.game.all('shows').reduce((all, add) => ({ ...all, ...add(player) }), basics),
  );
}
