/*
 * Builds the relic screen from three pages: the collection with its bonuses, the draw page and the
 * log of earlier draws. The board callback watches two events of ArtifactModel, and the pages read
 * that model and the tables of ArtifactCfgObj whenever they are built. Taps send requests through
 * ArtifactProtocol and leave the relic data alone, so a level or a worn relic shows its new state
 * once the model holds it. The one thing kept on the screen itself is the list of drawn ids.
 */
import type { ARTIFACTRESOURCE, ATTRIBUTEBONUSRESOURCE } from 'ResourceSystem/csv';
import { ArtifactUtils } from 'com/game/Artifact/ArtifactUtils';
import { ArtifactCfgObj } from 'com/game/Artifact/model/ArtifactCfgObj';
import { ArtifactModel } from 'com/game/Artifact/model/ArtifactModel';
import { ArtifactProtocol } from 'com/game/Artifact/protocol/ArtifactProtocol';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import {
  attrText,
  type Block,
  board,
  costs,
  levelText,
  log,
  type Page,
  type Row,
  type Screen,
  type Screens,
  say,
} from '../kit';

/**
 * Item id and amount, the pair that costs() takes: 50 of item 1. It is for display; the draw
 * request carries no price.
 */
const DRAW_PRICE = [1, 50] as const;

const ArtifactInfoPanel = board((screen) => {
  const model = screen.watch(ArtifactModel.ins, 'ARTIFACR_INFO_UPDATE', 'ARTIFACR_ROOL_LOG_UPDATE');
  // A function, so that the log is read when its page is built and not when the board is
  // described. The rewards are spread out of their map because a row takes a list.
  const entries = () =>
    model.rollLogList.map(({ time, drawTimes, reward }) => ({
      time,
      name: say(`第${drawTimes}次`, `Draw ${drawTimes}`),
      rewards: [...reward.values()],
    }));
  return {
    title: say('神器', 'Relics'),
    tabs: [
      { label: say('收藏', 'Collection'), page: collectionPage },
      { label: say('寻宝', 'Search'), dot: model.cheackRed(), page: () => drawPage(screen) },
      {
        label: say('记录', 'Log'),
        page: () => log(entries()),
        // The page shows what rollLogList holds at that moment; this asks the server for the
        // records each time the tab is shown.
        onShow: () => ArtifactProtocol.ins.Req_CM_ArtifactDrawRecord(),
      },
    ],
  };
});

/**
 * One bonus line for each level step of each quality, above one row for each relic in the table. A
 * quality without a bonus map adds no line.
 */
function collectionPage(): Page {
  const config = ArtifactCfgObj.ins;
  const bonuses = [...config.artifactQualityMap.keys()].flatMap((quality) =>
    [...(config.getAattrMapBuyQuality(quality)?.values() ?? [])].map(bonusLine),
  );
  return { lines: bonuses, rows: config.allArtifactLs.map(artifactRow) };
}

/** What the relics of a quality give once their levels add up to enough. */
function bonusLine({ quality, level, attrs }: ATTRIBUTEBONUSRESOURCE): Block {
  // A quality that the model knows nothing of counts as level 0. With 12 levels reached, a step at
  // 10 is "good" and a step at 20 stays faint.
  const reached = ArtifactModel.ins.getArtiFactInfoByQuality(quality)?.level ?? 0;
  const name = ArtifactUtils.getQualityI18(quality);
  return {
    label: say(`${name}神器总等级 ${reached}/${level}`, `${name} relics, levels ${reached}/${level}`),
    value: attrText(attrs),
    tone: reached >= level ? 'good' : 'faint',
  };
}

function artifactRow({ id, name, quality, chip }: ARTIFACTRESOURCE): Row {
  const protocol = ArtifactProtocol.ins;
  const owned = ArtifactModel.ins.getArtifactInfoById(id);
  // An unowned relic is looked up at level 0, so its row can show a cost before it is activated.
  const row = ArtifactCfgObj.ins.getArtifactUpdateObj(id, owned?.level ?? 0);
  // Falsy entries among the buttons stand for those that don't apply: an unowned relic gets
  // Activate, an owned one gets Level up and the wear button. At the highest level the costs are
  // emptied and Level up is disabled.
  return {
    name: owned ? `${name} ${levelText(owned.level)}` : name,
    icon: BagCfgObj.ins.getIconById(chip),
    quality,
    note: `${ArtifactUtils.getQualityI18(quality)}  ${owned ? attrText(row?.attrs) : ''}`,
    chosen: owned?.wear,
    costs: row?.isMax ? [] : row?.consume,
    buttons: [
      !owned && { label: say('激活', 'Activate'), tap: () => protocol.Req_CM_ActivateArtifact(id) },
      owned && {
        label: say('升级', 'Level up'),
        enabled: !row?.isMax,
        repeats: true,
        tap: () => protocol.Req_CM_UpgradeArtifact(id),
      },
      owned && {
        label: owned.wear ? say('卸下', 'Take off') : say('佩戴', 'Wear'),
        quiet: true,
        // Sends the wanted state, the opposite of the present one, so one request serves both
        // labels.
        tap: () => protocol.Req_CM_WearOrTakeOffArtifact(id, !owned.wear),
      },
    ],
  };
}

function drawPage({ keep }: Screen): Page {
  const model = ArtifactModel.ins;
  // The kept array is changed in place, newest results first. Every build of the page adds what
  // getRollResultList returns, so that list must hand out each result once or tiles would repeat.
  const drawn = keep<number[]>('drawn', []).value;
  drawn.unshift(...model.getRollResultList());
  // An id without a relic in the table becomes an empty list and drops out of the tiles.
  const tiles = drawn
    .flatMap((id) => ArtifactCfgObj.ins.getArtifactObj(id) ?? [])
    .map(({ chip, quality }) => ({ icon: BagCfgObj.ins.getIconById(chip), quality }));
  // The price is pinned while cheackRed() is false; when it is true, the Draw button has a dot and
  // no price is shown.
  return {
    lines: [
      { label: say('免费次数', 'Free draws'), value: model.freeTimes },
      { label: say('距离必得神器', 'Draws to a whole relic'), value: model.nextRewardNeedTimes },
    ],
    rows: tiles.length > 0 ? [{ tiles }] : [],
    empty: say('寻到的宝物会出现在这里', 'What you find appears here'),
    pinned: [!model.cheackRed() && costs([DRAW_PRICE])],
    buttons: [
      { label: say('寻宝一次', 'Draw'), dot: model.cheackRed(), tap: () => ArtifactProtocol.ins.Req_CM_DrawArtifact() },
    ],
  };
}

export default { 'sub.artifact.ArtifactInfoPanel': ArtifactInfoPanel } satisfies Screens;
