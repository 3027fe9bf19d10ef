import type { long } from 'com/common/connect/utils/long';
import { PlayerHeadVO } from 'com/zkProtocol/disguise';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { scoreOf } from '../growth/server';

/**
 * What others see of a player, under the names that the wire's records use, so that it can be spread into any of
 * them: `make(PlayerRankVo, { ...looksOf(player), rank })`.
 */
export interface Looks {
  id: long;
  playerId: long;
  name: string;
  nickName: string;
  serverId: number;
  job: number;
  level: number;
  rebirthLv: number;
  battleScore: long;
  dezarType: number;
  skinDisguise: number;
  headDisguise: number;
  titleDisguise: number;
  guardId: number;
  allianceName: string;
  alliancePosition: number;
}

declare module '../../game/feature' {
  interface Feature {
    /** What it changes in how others see a player, real or made-up. */
    looks?(player: Player): Partial<Looks>;
  }
}

export const PLAIN_SKIN = 3;

export function looksOf(player: Player): Looks {
  const { id, name, server, job, growth, profile } = player.state;
  const plain: Looks = {
    id: toLong(id),
    playerId: toLong(id),
    name,
    nickName: name,
    serverId: server,
    job,
    level: growth.level,
    rebirthLv: growth.rebirth,
    battleScore: toLong(scoreOf(player)),
    dezarType: profile.soul,
    skinDisguise: PLAIN_SKIN,
    headDisguise: 0,
    titleDisguise: 0,
    guardId: 0,
    allianceName: '',
    alliancePosition: 0,
  };
  return player.game.all('looks').reduce<Looks>((looks, change) => ({ ...looks, ...change(player) }), plain);
}

/** For the records that carry the head in a record of its own. */
export function looksWithHead(player: Player) {
  const looks = looksOf(player);
  const { dezarType, skinDisguise: currSkin, headDisguise: currHead, titleDisguise: currTitle } = looks;
  return { ...looks, playerHeadVO: make(PlayerHeadVO, { dezarType, currSkin, currHead, currTitle }) };
}
