import { Attachment } from 'com/game/chat/model/codes';
import type { ChatParam } from 'com/zkProtocol/chat';
import type { PlayerInfoVO } from 'com/zkProtocol/fight';
import {
  I18CardInfo,
  I18nBattleReport,
  I18nBattleReportBundle,
  I18nItemInfo,
  I18nStringInfo,
  ReportRoleVO,
} from 'com/zkProtocol/i18n';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { I18nWrapInfo } from 'com/zkProtocol/model';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { stackById } from '../bag/stacks';
import type { Bout } from '../battle/reports';
import { ownTeam } from '../team/teams';

type Side = { playerId: number; playerName: string };

/** What a line brings besides its text, as it is saved. */
export type Attached = { type: number } & (
  | { text: string }
  | { itemId: number; objectId: number }
  | { card: number[] }
  | { dungeonType: number; bouts: { reportId: number; result: number; attacker: Side; defender: Side }[] }
);

/** What the request names, as far as the player really has it. */
export function readAttachment(player: Player, { type, value }: ChatParam): Attached | undefined {
  const { game } = player;
  const pair = /^\d{1,9}_\d{1,9}$/.test(value) ? value.split('_').map(Number) : undefined;
  switch (type) {
    case Attachment.ITEM: {
      const stack = stackById(player, Number(value));
      // Every bag counts from 1, so the bag's own ids would collide in the readers' links.
      return stack && { type, itemId: stack.itemId, objectId: ++game.shared.chat.shownItems };
    }
    case Attachment.CARD:
      return pair && { type, card: pair };
    case Attachment.FIELD_LINE:
      return pair && { type, text: value };
    case Attachment.TEAM_APPLICATION: {
      const team = ownTeam(player);
      return team && { type, text: String(team.id) };
    }
    case Attachment.FACE: {
      const face = game.tables.row('EXPRESSRESOURCE', Number(value));
      return face && { type, text: String(face.id) };
    }
    default:
      return undefined;
  }
}

export function attachReports(dungeonType: number, bouts: readonly Bout[]): Attached {
  // Monsters have no player.
  const side = (info: PlayerInfoVO | null) => ({
    playerId: info?.playerId?.toNumber() ?? 0,
    playerName: info?.playerName ?? '',
  });
  return {
    type: Attachment.REPORTS,
    dungeonType,
    bouts: bouts.map(({ reportId, result, report }) => ({
      reportId,
      result,
      attacker: side(report.selfPlayerInfo),
      defender: side(report.enemyPlayerInfo),
    })),
  };
}

export function toWrapInfo(attached: Attached): I18nWrapInfo {
  return make(I18nWrapInfo, { type: attached.type, info: toInfo(attached) });
}

function toInfo(attached: Attached): I18nWrapInfo['info'] {
  if ('text' in attached) return make(I18nStringInfo, { str: attached.text });
  if ('card' in attached) return make(I18CardInfo, { type: attached.card[0], i18Id: attached.card[1] });
  if ('itemId' in attached) {
    const item = make(AbstractItem, { itemModelId: attached.itemId, num: 1, objectId: toLong(attached.objectId) });
    return make(I18nItemInfo, { item: ItemInfo.of(item) });
  }
  const role = ({ playerId, playerName }: Side) => make(ReportRoleVO, { playerId: toLong(playerId), playerName });
  const reportInfoList = attached.bouts.map(({ reportId, result, attacker, defender }) =>
    make(I18nBattleReport, { reportId: toLong(reportId), result, attacker: role(attacker), defender: role(defender) }),
  );
  return make(I18nBattleReportBundle, {
    dungeonType: attached.dungeonType,
    attackers: attached.bouts.map(({ attacker }) => role(attacker)),
    defenders: attached.bouts.map(({ defender }) => role(defender)),
    reportInfoList,
    result: reportInfoList.at(-1)?.result ?? 0,
  });
}
