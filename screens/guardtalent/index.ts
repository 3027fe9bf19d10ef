/*
 * Shows the talents of one guard, with a tab for each talent type its kind has and, inside a tab,
 * the lines with their talents. The panel first stores the guard in GuardModel, because several of
 * the model's talent queries take no guard and rely on that state. Learning and resetting go out
 * as requests, and the watched event brings the news back.
 */
import type { GUARDTALENTTYPERESOURCE } from 'ResourceSystem/csv';
import { GuardCfgObj } from 'com/game/guard/model/GuardCfgObj';
import { GuardModel } from 'com/game/guard/model/GuardModel';
import { GuardProtocol } from 'com/game/guard/protocol/GuardProtocol';
import type { Guard } from 'com/zkProtocol/item';
import { guardRow, Layer } from '../guard/parts';
import { attrText, type Block, board, type Screens, say, type Tab } from '../kit';

const POINT = 1;

const GuardTalentPanel = board(
  ({ watch }, given: Guard) => {
    const model = watch(GuardModel.ins, 'UP_SINGLEGENIUSINFO');
    // Must come before the tabs are built: getTalentIsAct, getTalentIsUnLock and
    // getTalentLineActCount are called below without saying whose talents are meant.
    model.talentGuard = given;
    const guard = model.talentGuard;
    // The point count and the requests need an object id, so without one there is no board.
    if (!guard?.objectId) return null;
    const { objectId } = guard;
    const types = GuardCfgObj.ins.getGuardBaseObj(guard.itemModelId)?.talent ?? [];
    return {
      title: say('守护天赋', 'Talents'),
      tabs: types.map((type) => typeTab(guard, type)),
      lines: [guardRow(guard), { label: say('天赋点', 'Points'), value: model.getCurGuardPointCount(objectId, POINT) }],
      buttons: [
        {
          label: say('重置', 'Reset'),
          quiet: true,
          enabled: !!model.getReSetGuardPointByGuardId(objectId)?.size,
          tap: () => GuardProtocol.ins.reqResetGenius(objectId),
        },
      ],
      // Clears the guard stored above, so the model does not hold on to it once the panel is gone.
      onClose: () => (model.talentGuard = null),
    };
  },
  { layerKind: Layer.GEAR },
);

/**
 * The tab takes its name from the first talent of the first line, and an empty one when there is
 * none. Its dot lights as soon as one talent in one of the lines can be learnt.
 */
function typeTab(guard: Guard, type: number): Tab {
  const lines = GuardCfgObj.ins.getGuardTalentTypeArrByType(type);
  const tree = GuardModel.ins.getTalentTree(guard.objectId);
  return {
    label: talentsOf(lines[0])[0]?.name ?? '',
    dot: lines.some((line) => talentsOf(line).some(({ id }) => tree.canLearn(guard, line, id))),
    page: () => ({ rows: lines.flatMap((line) => lineRows(guard, line)) }),
  };
}

function lineRows(guard: Guard, line: GUARDTALENTTYPERESOURCE): Block[] {
  const model = GuardModel.ins;
  // A line that needs 3 stars gets two spaces and ★★★ after its heading. With 0 nothing is added.
  const stars = line.unlockStar > 0 ? `  ${'★'.repeat(line.unlockStar)}` : '';
  const heading = say(`第${line.line}层`, `Line ${line.line}`) + stars;
  // The heading's value sets the line's count of active talents against activeNum, as in 2/3.
  return [
    { label: heading, value: `${model.getTalentLineActCount(line)}/${line.activeNum}`, tone: 'heading' },
    ...talentsOf(line).map(({ id, attrs, consume }) => ({
      name: attrText(attrs),
      note: say(`天赋点：${consume[1]}`, `Points: ${consume[1]}`),
      chosen: model.getTalentIsAct(id),
      dim: !model.getTalentIsUnLock(id),
      button: {
        label: model.getTalentIsAct(id) ? say('已学会', 'Learnt') : say('学习', 'Learn'),
        enabled: model.getTalentTree(guard.objectId).canLearn(guard, line, id),
        tap: () => guard.objectId && GuardProtocol.ins.reqLearnGenius(guard.objectId, id),
      },
    })),
  ];
}

/**
 * Accepts undefined because a type may have no lines. Ids without a config row are skipped, so the
 * result can be shorter than talentID.
 */
function talentsOf(line: GUARDTALENTTYPERESOURCE | undefined) {
  const ids = line?.talentID ?? [];
  return ids.flatMap((id) => GuardCfgObj.ins.getGuardTalentResById(id) ?? []);
}

export default { 'sub.guardtalent.GuardTalentPanel': GuardTalentPanel } satisfies Screens;
