/*
 * Provides the boards for upgrading and dissolving cores, the small result and tip screens, and
 * the table that binds module names to screens. Selections live in DezarRealModel and not in the
 * boards: selectCostArray holds the materials of an upgrade, resolveArr the cores to dissolve.
 * Both boards draw from that state, and their main buttons send it through DezarRealProtocol. The
 * upgrade board also needs curHoleVo, which has to be set before it opens.
 */
import { DezarRealCfgObj } from 'com/game/dezarReal/DezarRealCfgObj';
import { DezarRealControl } from 'com/game/dezarReal/DezarRealControl';
import { DezarRealModel } from 'com/game/dezarReal/DezarRealModel';
import { DezarRealProtocol } from 'com/game/dezarReal/DezarRealProtocol';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_HunheCompose } from 'com/zkProtocol/hunhe';
import type { AbstractItem } from 'com/zkProtocol/item';
import { kindRow, Layer } from '../guard/parts';
import { attrText, board, dialog, result, rewards, type Screens, say, type Tile } from '../kit';
import { DezarRealMainPanel } from './mainPanel';
import { coreRow, stageName } from './parts';

/** Values of the filter, by the most stars that they dissolve. */
const FILTERS = [10, 20, 30];

/**
 * The board also carries a method, showFailAni, that reports a failed try as a passing message and
 * not as a result screen.
 */
const DezarRealUpgradeMainPanel = board(
  ({ watch }) => {
    const model = watch(DezarRealModel.ins, 'UPDATE_HUNHE_INFO', 'UPDATE_HUNHE_NUM');
    const { curGuardPos, curHoleVo: hole } = model;
    if (!hole) return null;
    const upgrade = DezarRealCfgObj.ins.getComposeCfgById(hole.hunheId);
    // getUpRatio is measured against maxSuccess: 50 of 200 gives 25 %. Rounding down means that
    // 100 % is shown only when it is really reached, and the cap absorbs surplus material. A core
    // without a compose row has chance 0, which disables the button, as does anything below 1 %.
    const chance = upgrade ? Math.min(100, Math.floor((100 * model.getUpRatio()) / upgrade.maxSuccess)) : 0;
    const materials = model.getCostArrayById(hole.hunheId);
    return {
      title: say('核心进阶', 'Upgrade a core'),
      lines: [coreRow(hole.hunheId), { progress: [chance, 100], caption: say('成功率 ', 'Chance ') + `${chance}%` }],
      rows: [materials.length > 0 && { tiles: materials.map(materialTile) }],
      empty: say('没有可用的材料', 'Nothing to upgrade it with'),
      buttons: [
        {
          label: say('开始进阶', 'Try it'),
          enabled: chance > 0,
          tap() {
            DezarRealProtocol.ins.reqCompose(curGuardPos, hole.holeId, model.selectCostArray);
            // Assigns a new array and does not empty the old one, because reqCompose was just
            // given that one.
            model.selectCostArray = [];
          },
        },
      ],
      onClose() {
        // Materials that were chosen but not used must not carry over to the next core.
        model.selectCostArray = [];
        // Runs the waiting handler, if there is one, and then drops it, so that the next closing
        // does not run it again.
        DezarRealControl.ins.zhenShenUpHandler?.run();
        DezarRealControl.ins.dropZhenShenUpHandler();
      },
    };
  },
  { layerKind: Layer.WORKSHOP, methods: { showFailAni: () => ZkUtil.showMsg(say('进阶失败', 'The upgrade failed')) } },
);

/**
 * Makes a tile that toggles: a tap takes a chosen material back, or adds one that is not chosen.
 */
function materialTile(item: AbstractItem): Tile {
  const model = DezarRealModel.ins;
  const others = model.selectCostArray.filter((id) => !id.equal(item.objectId));
  // If leaving out this item's id made the list shorter, the item was among the chosen.
  const chosen = others.length < model.selectCostArray.length;
  const tap = () => {
    // The limit is checked only for adding, so a material can still be taken back when the
    // selection is full.
    if (chosen) model.selectCostArray = others;
    else if (item.objectId && !model.checkIsSelectItemNumMoreThanLimit()) model.selectCostArray.push(item.objectId);
  };
  return { item, chosen, tap };
}

const DezarRealResolvePanel = board(
  ({ watch }) => {
    const model = watch(DezarRealModel.ins, 'UPDATE_HUNHE_NUM');
    const { resolveNum, resolveArr } = model;
    // Compares the ids as strings, because a Set finds objects by identity and would miss an equal
    // id held in another object.
    const selected = new Set(resolveArr.map(String));
    const tiles = model
      .getResolveHunheArray()
      .map((item) => ({ item, chosen: selected.has(String(item.objectId)), dot: model.isNewHunHe(item) }));
    // The position in FILTERS is the number of stars: 20 has index 1 and so stands for "≤ 1★". The
    // order of that list therefore carries meaning.
    const mostStars = FILTERS.indexOf(model.selectFilterType);
    const filters = FILTERS.map((filter, stars) => ({
      label: `≤ ${stars}★`,
      quiet: filter !== model.selectFilterType,
      tap: () => (model.selectFilterType = filter),
    }));
    return {
      title: say('分解核心', 'Dissolve cores'),
      lines: [{ buttons: filters }],
      rows: [tiles.length > 0 && { tiles }],
      empty: say('没有可分解的核心', 'No cores to dissolve'),
      pinned: [resolveNum > 0 && rewards([[DezarRealModel.levelCostItem, resolveNum]])],
      buttons: [
        {
          label: say('分解所选', 'Dissolve these'),
          enabled: resolveArr.length > 0,
          ask: say(
            `分解${resolveArr.length}个英雄核心（≤ ${mostStars}★）？`,
            `Dissolve ${resolveArr.length} × Soul Core (≤ ${mostStars}★)?`,
          ),
          // Sends the same array whose length the question states, as both were read at this draw.
          tap: () => DezarRealProtocol.ins.reqDeCompose(resolveArr),
        },
      ],
      // The marks of new cores are cleared at closing and not at opening, so the dots can be seen
      // while the board is up.
      onClose: () => model.clearNewHunHeList(),
    };
  },
  { layerKind: Layer.WORKSHOP, redrawOn: ['onDustNumChange'] },
);

/**
 * Expects kind and stage as a pair, in this order. A stage without a row gives an empty list of
 * attributes.
 */
const DezarRealZhenShenUpPanel = result((_, [kind, stage]: [number, number]) => ({
  title: say('英雄真形', 'True Form'),
  lines: [
    { ...kindRow(kind), value: stageName(stage) },
    attrText(DezarRealCfgObj.ins.getZhenShenCfgByTypeAndLevel(kind, stage)?.attr ?? []),
  ],
}));

export default {
  'sub.dezarReal.DezarRealMainPanel': DezarRealMainPanel,
  'sub.dezarReal.DezarRealUpgradeMainPanel': DezarRealUpgradeMainPanel,
  'sub.dezarReal.DezarRealResolvePanel': DezarRealResolvePanel,
  'sub.dezarReal.DezarRealZhenShenUpPanel': DezarRealZhenShenUpPanel,
  'sub.dezarReal.DezarRealSuccessPanel': result((_, [answer]: [SM_HunheCompose]) => ({
    title: say('进阶成功', 'Upgraded'),
    lines: [coreRow(answer.hunheObjId)],
  })),
  'sub.dezarReal.DezarRealTipPanel': dialog((_, [coreId]: [number]) => ({
    title: say('英雄核心', 'Soul Core'),
    lines: [coreRow(coreId)],
  })),
} satisfies Screens;
