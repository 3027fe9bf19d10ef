import { BackgroundVO, CM_LoadBackground, SM_LoadBackground } from 'com/zkProtocol/background';
import { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import { SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import type { GameServer } from './GameServer';
import { make, toLong } from './make';

/** Players who walk about in the main scene. */
const names = ['小满', '阿福', '团子', '大橘', '木木', '雪糕', '老铁匠', '星星'];
const heroes = 6;
const alliance = '晨星';
const usualSkin = 3;

export function installScene(game: GameServer) {
  game.onEntry((player) => {
    player.send(SM_GoblinInfo, { rewardMap: new Map([[1, 1]]) });
    player.send(SM_GoldenHammerInfo, { funcId: 30087, index: 0, progress: 15 });
  });
  game.on(CM_LoadBackground, (_, player) => {
    player.send(SM_LoadBackground, {
      list: names.map((nickName, index) =>
        make(BackgroundVO, {
          ...{ playerId: toLong(index + 1), serverId: player.state.server, nickName, level: 5 + 7 * index },
          ...{ dezarType: (index % heroes) + 1, skinDisguise: usualSkin },
          ...(index % 3 === 0 && { allianceName: alliance, alliancePosition: 1 }),
        }),
      ),
    });
  });
}
