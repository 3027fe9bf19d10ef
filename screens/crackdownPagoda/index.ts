/*
 * Shows the tower as a board with pages for climbing, rewards and ranking, and a dialog for
 * picking trophies. Both draw from PagodaModel, and their taps send requests through
 * PagodaProtocol, so the model's events bring the results back to the screen. Picks that are left
 * open the dialog without a tap: when the board opens, when the main info changes outside a
 * dungeon, and after a dungeon is left.
 */
import { MapresourceCfgObj } from 'ResourceSystem/data/MapresourceCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { ChallengeTowerBootyResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerBootyResourceCfgObj';
import { ChallengeTowerResourceCfgObj } from 'com/game/crackdownPagoda/model/ChallengeTowerResourceCfgObj';
import { PagodaModel } from 'com/game/crackdownPagoda/model/PagodaModel';
import { PagodaProtocol } from 'com/game/crackdownPagoda/protocol/PagodaProtocol';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { TrophyEntryVO } from 'com/zkProtocol/endlesstower';
import type { PlayerRankVo } from 'com/zkProtocol/rank';
import { rewardOf } from '../activities/tabs';
import { mapRow } from '../battle/foes';
import { board, dialog, type Page, type Row, ranking, type Screen, type Screens, say } from '../kit';
import { toPlace } from '../rank/rankPage';

/**
 * One constant for opening the dialog, for asking whether it is open and for its key in the
 * export, because the three must be the same name.
 */
const PICK_PANEL = 'sub.crackdownPagoda.view.PagodaChooseAttrPanel';

const CrackdownPagodaPanel = board((screen) => {
  const model = screen.watch(PagodaModel.ins, 'UPDATA_RANK');
  // Inside a dungeon the || stops at curDungeon and nothing is offered. The listener for
  // EXIT_DUNGEON makes up for it.
  screen.listen(model, 'UPDATA_MAIN_INFO', () => DungeonControl.ins.curDungeon || offerPicks());
  // The offer is put off through after instead of being made in the middle of the event's own
  // dispatch.
  screen.listen(DungeonControl.ins, 'EXIT_DUNGEON', () => screen.after(0, offerPicks));
  return {
    title: say('试炼塔', 'Trial Tower'),
    tabs: [
      { label: say('攀登', 'Climb'), dot: model.checkRed(), page: () => climbPage(screen) },
      { label: say('奖励', 'Rewards'), page: rewardsPage },
      { label: say('排行', 'Ranking'), page: rankingPage, onShow: () => PagodaProtocol.ins.reqEndlessTowerRank() },
    ],
    onOpen: offerPicks,
  };
});

/**
 * Several events lead here, possibly for the same pick. The test for an open panel makes repeated
 * calls harmless, and without picks left nothing happens.
 */
function offerPicks() {
  if (PagodaModel.ins.remainTime > 0 && !UIManager.ins.getModuleIsOpen(PICK_PANEL))
    UIManager.ins.openModuleByName(PICK_PANEL);
}

/**
 * Sweep is enabled up to and including the best layer: with a best of 3, layers 1 to 3 can be
 * swept and layer 4 cannot. Challenge only needs the current layer to have a row in the table.
 */
function climbPage({ countdown }: Screen): Page {
  const model = PagodaModel.ins;
  // Past the last layer there is no row. The undefined then selects the text about the top and
  // disables Challenge.
  const layer = ChallengeTowerResourceCfgObj.ins.getData(model.curLayer);
  const climb = (send: 'reqEndlessTowerSweep' | 'reqEndlessTowerStartChallenge') => () => {
    // Set at the tap, for a sweep as well as for a challenge, without waiting for the server's
    // answer.
    model.isChallengeToday = true;
    PagodaProtocol.ins[send]();
  };
  return {
    lines: [
      layer
        ? mapRow(MapresourceCfgObj.ins.getMapById(layer.mapId)!, layerName(layer.layer))
        : { text: say('已经登顶', 'You stand at the top'), tone: 'good', centred: true },
      { label: say('最高纪录', 'Best'), value: layerName(model.bestLayer) },
      { label: say('重置倒计时', 'Starts anew in'), value: countdown(model.endTime ?? 0) },
    ],
    rows: model.attrArray.filter(isKnownTrophy).map(trophyRow),
    empty: say('每赢三场可以选一件战利品', 'Every third win brings a trophy'),
    buttons: [
      {
        label: say('扫荡', 'Sweep'),
        quiet: true,
        enabled: model.curLayer <= model.bestLayer,
        tap: climb('reqEndlessTowerSweep'),
      },
      { label: say('挑战', 'Challenge'), enabled: layer !== undefined, tap: climb('reqEndlessTowerStartChallenge') },
    ],
  };
}

function rewardsPage(): Page {
  const table = ChallengeTowerResourceCfgObj.ins;
  // The storey of the layer after the best one is the first that is not passed whole.
  const openStorey = table.getData(PagodaModel.ins.bestLayer + 1)?.storey ?? Infinity;
  // Only storeys below openStorey count as received. If the best layer is 3 and layer 4 belongs to
  // storey 2, rows that unlock at storey 1 are marked and those at 2 are not. When no layer
  // follows the best one, openStorey is Infinity and every finite storey is marked.
  return {
    rows: table.GetAllPassRewardCfg().map((row) => ({
      name: ZkUtil.getNewDes(row, 'desc'),
      rewards: rewardOf(row.reward),
      value: row.unlockStorey < openStorey ? say('已获得', 'Received') : undefined,
    })),
  };
}

function rankingPage(): Page {
  // Until there is a rankInfo, the defaults give an empty ranking without a row of one's own.
  const { rankInfos = [], myRankInfo } = PagodaModel.ins.rankInfo ?? {};
  // The rank's value is a layer number in a long integer, so it is converted before it can serve
  // as a key of the layer table.
  const place = (vo: PlayerRankVo) => toPlace(vo, layerName(vo.value.toNumber()));
  return ranking(rankInfos.map(place), { own: myRankInfo && place(myRankInfo) });
}

/**
 * Gives "-" for a layer without a row, so callers can pass any number, such as a record that has
 * not been set.
 */
function layerName(layer: number): string {
  const row = ChallengeTowerResourceCfgObj.ins.getData(layer);
  return row ? ZkUtil.getNewDes(row, 'name') : '-';
}

/**
 * Filter with this before calling trophyRow, which reads the table row without a check and would
 * throw on an id that the client's table lacks.
 */
function isKnownTrophy({ trophyId }: TrophyEntryVO): boolean {
  return Boolean(ChallengeTowerBootyResourceCfgObj.ins.getData(trophyId));
}

function trophyRow({ trophyId, quality, count }: TrophyEntryVO): Row {
  const { name, icon, attrId, foundatuon } = ChallengeTowerBootyResourceCfgObj.ins.getData(trophyId)!;
  // The bonus grows with the number held: a foundatuon of 50 and a count of 3 show as +150.
  const note = `${AttributeType.GetAttrNameById(attrId)} +${foundatuon * count}`;
  return { name, note, quality, icon: `art/res/zk_icon/${icon}.png` };
}

const PagodaChooseAttrPanel = dialog(({ watch }) => {
  // Two events are watched because the dialog draws on two things, the trophies on offer and the
  // number of picks left.
  const { chooseAttrArray, remainTime } = watch(PagodaModel.ins, 'UPDATA_CHOOSE_ATTR', 'UPDATA_MAIN_INFO');
  // Without picks there is nothing to choose, so the dialog gives null in place of its content.
  if (remainTime <= 0) return null;
  return {
    title: say('选择战利品', 'Pick a trophy'),
    lines: [{ label: say('剩余次数', 'Picks left'), value: remainTime }],
    rows: chooseAttrArray.filter(isKnownTrophy).map((trophy) => ({
      ...trophyRow(trophy),
      button: {
        label: say('选择', 'Take'),
        // The tap only sends the choice. The rows and the number of picks change when the model
        // does.
        tap: () => PagodaProtocol.ins.reqEndlessTowerSelectTrophy(trophy.trophyId, 0),
      },
    })),
    buttons: [
      {
        label: say('放弃', 'Give up'),
        quiet: true,
        ask: say('确定放弃这次选择吗？不会获得战利品。', 'Give up this pick? You get no trophy for it.'),
        tap: () => PagodaProtocol.ins.reqEndlessTowerGiveUpTrophy(),
      },
    ],
  };
});

export default {
  'sub.crackdownPagoda.view.CrackdownPagodaPanel': CrackdownPagodaPanel,
  [PICK_PANEL]: PagodaChooseAttrPanel,
} satisfies Screens;
