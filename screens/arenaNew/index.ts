import { Operation } from 'com/game/arena/constant/ArenaConst';
import { COPY_COIN, COPY_SHOP } from 'com/game/arenaNew/constants';
import { ArenaNewControl } from 'com/game/arenaNew/control/ArenaNewControl';
import { ArenaNewCfgObj } from 'com/game/arenaNew/model/ArenaNewCfgObj';
import { ArenaNewModel } from 'com/game/arenaNew/model/ArenaNewModel';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { headOf, leaveFight, link, opponent, role, scoreChanges, signed, stageDialog, tickets } from '../arena/parts';
import { board, log, OVER_MAIN, priced, ranking, result, type Screen, type Screens, say } from '../kit';
import { shop } from '../mall/shop';
import { type Arena, champion, copy } from './arenas';

type ArenaOf = (screen: Screen) => Arena;

const challengePanel = (arenaOf: ArenaOf) =>
  board((screen) => {
    const arena = arenaOf(screen);
    const model = ArenaNewModel.ins;
    const price = Number(model.getChallengeCost());
    return {
      title: arena.name,
      currencies: [Item.DIAMONDS],
      lines: [tickets(arena.tickets, model.getTicketLimitNum())],
      rows: arena.targets.map((rival) => opponent(rival, rival.name, rival.value, () => arena.challenge(rival))),
      buttons: [link(say('刷新', 'Refresh'), arena.refresh), link(priced(say('购买', 'Buy'), price), arena.buy)],
    };
  }, OVER_MAIN);

const logPanel = (arenaOf: ArenaOf) =>
  board((screen) => {
    const entries = arenaOf(screen).records.map((record) => ({
      name: record.nickName,
      head: headOf(record),
      note: role(record.operation === Operation.DEFENCE),
      won: record.scoreChange > 0,
      value: signed(record.scoreChange),
      time: record.time,
    }));
    return { title: say('战斗记录', 'Log'), ...log(entries) };
  }, OVER_MAIN);

const rewardPanel = (arenaOf: ArenaOf) =>
  board((screen) => ({ title: say('赛季奖励', 'Season rewards'), ...arenaOf(screen).rewards() }), OVER_MAIN);

const ArenaNewRankPanel = board(() => {
  const list = ArenaNewModel.ins.ArenaKingListData;
  const kings = (list?.rankInfoVOS ?? []).map((king, i) => ({
    rank: i + 1,
    name: king.name,
    value: king.score,
    head: headOf({ ...king, playerId: king.id }),
  }));
  return {
    title: say('王者榜', 'Kings'),
    lines: [{ label: say('我的排名', 'My rank'), value: list?.myRank ?? 0 }],
    ...ranking(kings),
  };
}, OVER_MAIN);

const stageChange = () => ArenaNewModel.ins.ArenaNewStageData ?? ArenaNewModel.ins.ArenaCopyNewStageData;

const ArenaNewFightResult = result(() => {
  const fight = ArenaNewModel.ins.ArenaFightResultData;
  if (!fight) return null;
  const { playerShowVo: own, target } = fight;
  return {
    won: fight.win,
    lines: scoreChanges(
      [own, own?.value, fight.myChangeScore.toNumber()],
      [target, target?.value, fight.targetChangeScore.toNumber()],
    ),
    rewards: fight.tipMesgs.map(({ itemModelId, num }) => [itemModelId, num] as const),
    onClose() {
      leaveFight();
      if (stageChange()) ArenaNewControl.ins.OpenArenaStage();
    },
  };
});

const ArenaNewStagePanel = stageDialog(() => {
  const [model, tables, change] = [ArenaNewModel.ins, ArenaNewCfgObj.ins, stageChange()];
  const nameOf = (stage: number) =>
    (model.ArenaNewStageData ? tables.getStageById(stage) : tables.getCoptStageById(stage))?.name ?? '';
  return (
    change && {
      from: nameOf(change.oldLevel),
      to: nameOf(change.nowLevel),
      isRise: change.nowLevel > change.oldLevel,
      onClose() {
        model.ArenaNewStageData = model.ArenaCopyNewStageData = null;
      },
    }
  );
});

const ArenaCopyNewShopPanel = board(
  (screen) => ({
    title: say('镜像商店', 'Mirror Shop'),
    currencies: [COPY_COIN],
    ...shop(screen, MallCfgObj.ins.getAllData(COPY_SHOP)),
  }),
  OVER_MAIN,
);

export default {
  'sub.arenaNew.view.ArenaNewChallengePanel': challengePanel(champion),
  'sub.arenaNew.view.ArenaCopyNewChallengePanel': challengePanel(copy),
  'sub.arenaNew.view.ArenaNewLogPanel': logPanel(champion),
  'sub.arenaNew.view.ArenaCopyNewLogPanel': logPanel(copy),
  'sub.arenaNew.view.ArenaNewRewardPanel': rewardPanel(champion),
  'sub.arenaNew.view.ArenaCopyNewRewardPanel': rewardPanel(copy),
  'sub.arenaNew.view.ArenaNewRankPanel': ArenaNewRankPanel,
  'sub.arenaNew.view.ArenaNewFightResult': ArenaNewFightResult,
  'sub.arenaNew.view.ArenaNewStagePanel': ArenaNewStagePanel,
  'sub.arenaNew.view.ArenaCopyNewShopPanel': ArenaCopyNewShopPanel,
} satisfies Screens;
