import { BestRankCfg } from 'com/game/bestRank/model/BestRankCfg';
import { BestRankModel } from 'com/game/bestRank/model/BestRankModel';
import { BestRankProtocol } from 'com/game/bestRank/protocol/BestRankProtocol';
import type { BestRankVo, SM_BestLastRankInfo } from 'com/zkProtocol/bestrank';
import { board, type Row, type Screens, say } from '../kit';

const BestRankMainView = board(({ watch, listen, keep }) => {
  const model = watch(BestRankModel.ins, 'UPDATE_INFO');
  const ask = BestRankProtocol.ins;
  const past = keep<SM_BestLastRankInfo | null>('past', null);
  listen(model, 'UPDATE_LAST', (answer: SM_BestLastRankInfo) => (past.value = answer));
  const holderRow = ({
    configId,
    name,
    playerId: id,
    serverId,
    headDisguise,
    dezarType,
    likeCount,
  }: BestRankVo): Row => {
    const seasons = past.value?.configId === configId ? past.value.lastRankVos : [];
    return {
      name,
      head: { id, serverId, headDisguise, dezarType },
      note: `${BestRankCfg.ins.getCfgById(configId)?.title}  ♥ ${likeCount}`,
      lines: seasons.map(({ season, name }) => ({ label: say(`第${season}赛季`, `Season ${season}`), value: name })),
      buttons: [
        {
          label: model.isClickRanks(configId) ? say('已点赞', 'Liked') : say('点赞', 'Like'),
          enabled: model.canClick() && !model.isClickRanks(configId),
          tap: () => ask.tosBestRankLike(id, serverId, configId),
        },
        { label: say('历届', 'Earlier'), quiet: true, tap: () => ask.tosReqBestLastRankInfo(configId) },
      ],
    };
  };
  return {
    title: say('名人堂', 'Hall of Fame'),
    rows: model.bestRankVos.map(holderRow),
    pinned: [{ label: say('今日剩余点赞', 'Likes left today'), value: model.hasClickCons() }],
    onOpen: () => ask.tosBestRankInfo(),
  };
});

export default { 'sub.bestRank.BestRankMainView': BestRankMainView } satisfies Screens;
