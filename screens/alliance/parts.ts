import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import type { AllianceApplyVo, AllianceMemberVo } from 'com/zkProtocol/alliance';
import { amount, type Button, type Page, type Row, say } from '../kit';
import { iconOf } from './entrances';

export const ALLIANCE_ICON = iconOf(31217);

export function sizeOf(alliance: { level: number; memberNumber: number; maxMemberNumber: number }): string {
  const members = `${alliance.memberNumber}/${alliance.maxMemberNumber}`;
  return say(`${alliance.level}级  ${members}人`, `Level ${alliance.level}  ${members}`);
}

export function postName(position: number): string {
  return AllianceModel.ins.alliancePosNameMap.get(String(position)) ?? '';
}

export function playerRow(player: AllianceMemberVo | AllianceApplyVo): Row {
  const { playerId, nickName, battleScore, headDisguise, dezarType } = player;
  const post = 'position' in player ? `${postName(player.position)}  ` : '';
  return {
    head: { id: playerId, headDisguise, dezarType },
    name: nickName,
    note: `${post}${say('战力', 'Power')} ${amount(battleScore)}`,
  };
}

/** What an event of the alliance shows to a player who is in none, with the buttons that are of use all the same. */
export function withoutAlliance(...others: Button[]): Page {
  return {
    rows: [],
    empty: say('先加入一个联盟吧', 'Join an alliance first'),
    buttons: [
      ...others,
      { label: say('加入联盟', 'Find one'), tap: () => AllianceControl.ins.openAllianceFuncPanel() },
    ],
  };
}
