import { RankControl } from 'com/game/rank/control/RankControl';
import { RankModel } from 'com/game/rank/model/RankModel';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { type Page, ranking, say, type Tab } from '../kit';
import type { Visit } from '../kit/Visit';

const PAGE = 10;

/** Forgets what is known of a ranking and asks for its first page. */
export function askRanking(rankType: number) {
  RankModel.ins.ClearRankData(rankType);
  RankControl.ins.ReqRankData(rankType, 1, PAGE);
}

/** A player's row, with his score in words. */
export function toPlace(row: PlayerRankVo, value: string) {
  const { rank, nickName, allianceName, id, serverId, headDisguise, head, dezarType } = row;
  return {
    rank,
    name: nickName,
    note: allianceName,
    value,
    head: { id, serverId, headDisguise, headUrl: head, dezarType },
  };
}

/** The rows of a ranking that have arrived, the own one, and a button for more. */
export function rankPage({ watch }: Visit, rankType: number): Page {
  const model = watch(RankModel.ins, 'RANK_UPDATE', 'RANK_SELF_RANK_CHANGED');
  const rows = model.getPlayerRankVoArray(rankType) ?? [];
  const own = model.getOwnerRankVo(rankType);
  const place = (row: PlayerRankVo) => toPlace(row, model.GetRankValueDesc(rankType, row.value));
  const more = () => RankControl.ins.ReqRankData(rankType, rows.length + 1, rows.length + PAGE);
  return ranking(rows.filter(Boolean).map(place), {
    own: own?.isValid ? place(own) : null,
    more: rows.length > 0 && rows.length % PAGE === 0 && more,
  });
}

/** A ranking as a tab of a feature's screen. */
export function rankTab(screen: Visit, rankType: number, label = say('排行', 'Ranking')): Tab {
  return { label, page: () => rankPage(screen, rankType), onShow: () => askRanking(rankType) };
}
