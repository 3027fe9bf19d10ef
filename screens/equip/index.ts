/*
 * Describes the attribute list and the two screens that raise worn equipment, as data for the
 * board kit. Both slot screens begin with `pickSlot`, which watches the slots, remembers the
 * chosen one and returns its piece; their rows are then built from that piece. Taps only call
 * `EquipControl` or its protocol, and no level is changed here. A new level appears when the
 * screen is drawn again from `EquipModel`.
 */
import { SoulLoopAwakenLevelResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenLevelResourceCfgObj';
import type { AttrVO } from 'com/game/attr/AttrVO';
import { AttributeType, type ConfigAttr } from 'com/game/attribute/AttributeType';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { EquipEvent } from 'com/game/equip/EquipEvent';
import { EquipModel } from 'com/game/equip/model/EquipModel';
import { EquipmentEnhanceResourceCfgObj } from 'com/game/equip/model/EquipmentEnhanceResourceCfgObj';
import type { EquipmentObj } from 'com/game/equip/model/EquipmentObj';
import { attrText, board, dialog, type Row, type Screen, type Screens, say } from '../kit';

/**
 * Slots count from 1 to 12, which leaves 0 free to mean that none is chosen.
 */
const SLOTS = Array.from({ length: 12 }, (_, i) => i + 1);
/** Above the tips that lead here. */
const AWAKE_KIND = 710;
/**
 * Higher than AWAKE_KIND, because the awakening screen opens the enhancing one over itself.
 */
const ENHANCE_KIND = 720;

/**
 * The parameter is a pair of attributes and title, and an empty title falls back to the general
 * heading. `extravalue` is put directly behind the value, or nothing if it is absent.
 */
const AttrShowPanel = dialog((_, [attributes, title]: [AttrVO[], string]) => ({
  title: title || say('属性', 'Attributes'),
  rows: attributes.map(({ attrName, value, extravalue }) => ({
    label: AttributeType.GetAttrName(attrName),
    value: AttributeType.translateToDisplayValue(attrName, value) + (extravalue ?? ''),
    tone: 'good',
  })),
}));

/** Raises the slots of the worn pieces, one by one or all at once. */
const EquipEnhancePanel = board(
  (screen, slot?: number) => {
    const { picker, worn } = pickSlot(screen, slot, ({ enhanceLevel }) => enhanceLevel);
    // The buttons below concern all pieces, not just the chosen one. One piece that can be raised
    // is enough to enable them, and with no pieces `some` gives false for both.
    const pieces = EquipModel.ins.equipmentObjs;
    return {
      title: say('强化装备', 'Enhance Equipment'),
      lines: [picker],
      rows: worn ? enhanceRows(worn) : [],
      buttons: [
        {
          label: say('一键强化', 'Enhance All'),
          enabled: pieces.some(({ isCanEnhance }) => isCanEnhance),
          repeats: true,
          // Takes no slot, unlike the button in a row, which raises the chosen piece alone.
          tap: () => EquipControl.ins.oneKeyEnhance(),
        },
        {
          label: say('一键附加', 'Add to All'),
          enabled: pieces.some(({ isCanAddExtraLevel }) => isCanAddExtraLevel),
          quiet: true,
          repeats: true,
          tap: () => EquipControl.ins.oneKeyExtraAddLevel(),
        },
      ],
    };
  },
  { layerKind: ENHANCE_KIND },
);

/** Unlocks the awakening of slots, and raises it. */
const EquipAwakePanel = board(
  (screen, slot?: number) => {
    const { picker, worn } = pickSlot(screen, slot, ({ awakeLevel }) => awakeLevel);
    // Without a worn piece this is falsy too, so neither row appears.
    const isBarred = worn && !EquipModel.ins.checkSatisfyUnlockNum(worn.equipType);
    return {
      title: say('装备觉醒', 'Awakening'),
      lines: [picker],
      rows: [
        worn && awakeRow(worn),
        isBarred && { text: say('先解锁更多其他部位', 'Unlock more other slots first'), centred: true },
      ],
      buttons: [
        worn && {
          label: say('强化装备', 'Enhance'),
          quiet: true,
          dot: worn.isCanEnhance || worn.isCanAddExtraLevel,
          // Passes the slot on, so the enhancing screen opens on the same piece. The dot above
          // therefore looks at this piece only.
          tap: () => EquipControl.ins.openEquipEnhancePanel(worn.equipType),
        },
      ],
    };
  },
  { layerKind: AWAKE_KIND },
);

/** The worn pieces, one of which is chosen. A slot without a piece leaves the choice to the screen. */
function pickSlot({ watch, keep }: Screen, wanted: number | undefined, levelOf: (piece: EquipmentObj) => number) {
  const model = EquipModel.ins;
  // Empty slots are watched as well, otherwise the first piece put into one would not show up on
  // an open screen.
  watch(EquipControl.ins, ...SLOTS.map((slot) => EquipEvent.getEvent_ON_EQUIP_CHANGE(slot)));
  const pieces = SLOTS.flatMap((slot) => model.getEquipmentObj(slot) ?? []);
  // Kept by the screen between drawings, so a redraw after a raise does not lose the choice.
  const chosen = keep('slot', 0);
  // Runs only while the value is 0. The wanted slot comes first, then `minEnhanceObj`, then the
  // first piece. Opened for slot 7 with pieces in 2 and 5 only and no `minEnhanceObj`, it settles
  // on 2. With nothing worn it stays 0, so the next drawing tries again.
  chosen.value ||= (model.getEquipmentObj(wanted ?? 0) ?? model.minEnhanceObj ?? pieces[0])?.equipType ?? 0;
  const tiles = pieces.map((piece) => ({
    icon: piece.getEquipIconUrl(),
    quality: piece.quality,
    label: `+${levelOf(piece)}`,
    chosen: piece.equipType === chosen.value,
    tap: () => (chosen.value = piece.equipType),
  }));
  // With nothing worn there is no piece to return, so callers must test `worn` before they build
  // rows from it.
  return { picker: { tiles, small: true }, worn: model.getEquipmentObj(chosen.value) };
}

/**
 * Builds one row for enhancing and one for extra power. They have separate levels, costs and
 * limits, and look up their gains in the same table by different attribute types and methods.
 */
function enhanceRows(worn: EquipmentObj): Row[] {
  const { equipType, enhanceLevel, extraAddLevel, isHighestEnhanceLevel, isHighestAddExtraLevel } = worn;
  // A piece without a resource falls back to type 0; `gainsOf` copes with a lookup that finds no
  // row.
  const { attrType1 = 0, attrType2 = 0 } = worn.equipmentResource ?? {};
  // Both lookups ask for the level after the current one: a piece at +3 shows the gains of level
  // 4. At the highest level the costs are emptied, since nothing is left to pay for.
  const levels = EquipmentEnhanceResourceCfgObj.ins;
  const [enhance, extra] = [say('强化', 'Enhance'), say('附加', 'Extra Power')];
  return [
    {
      name: levelStep(enhance, enhanceLevel, isHighestEnhanceLevel),
      note: gainsOf(levels.getDataByTypeAndLevel(attrType1, enhanceLevel + 1)),
      costs: isHighestEnhanceLevel ? [] : worn.enhanceConsumeMaterialArr,
      button: {
        label: enhance,
        enabled: worn.isCanEnhance,
        repeats: true,
        tap: () => EquipControl.ins.enhance(equipType),
      },
    },
    {
      name: levelStep(extra, extraAddLevel, isHighestAddExtraLevel),
      note: gainsOf(levels.getDataByTypeAndLevel_ExtraAddLevel(attrType2, extraAddLevel + 1)),
      costs: isHighestAddExtraLevel ? [] : worn.addExtraLevelConsumeMaterialArr,
      button: {
        label: extra,
        enabled: worn.isCanAddExtraLevel,
        repeats: true,
        tap: () => EquipControl.ins.extraAddLevel(equipType),
      },
    },
  ];
}

/** The levels come after the unlocking, which gives none. */
function awakeRow(worn: EquipmentObj): Row {
  // `isCanAwake` enables whichever button is shown, the one to unlock or the one to awaken. The
  // costs likewise come from `awakeCostArr` in both cases.
  const { equipType, awakeLevel, awakeCostArr, isCanAwake: enabled, isUnlockAwake } = worn;
  const { _protocol } = EquipControl.ins;
  const costs = awakeCostArr ?? [];
  if (!isUnlockAwake) {
    return {
      name: worn.getName(),
      note: say('解锁后才能觉醒', 'Unlock it to awaken it'),
      costs,
      button: { label: say('解锁', 'Unlock'), enabled, tap: () => _protocol.cmEquipAwakeUnlock(equipType) },
    };
  }
  // A missing row for the next level is what marks the highest one. At level 1 the row for 2 is
  // sought: if found, the name ends in "+1 → +2", otherwise in "+1".
  const next = SoulLoopAwakenLevelResourceCfgObj.ins.getCfg(equipType, awakeLevel + 1);
  return {
    name: levelStep(worn.getName(), awakeLevel, !next),
    note: gainsOf(next),
    costs,
    button: { label: say('觉醒', 'Awaken'), enabled, repeats: true, tap: () => _protocol.cmEquipAwake(equipType) },
  };
}

/**
 * For "Enhance" at level 4 this gives "Enhance +4 → +5", or "Enhance +4" at the highest level.
 */
function levelStep(name: string, level: number, isHighest: boolean): string {
  return isHighest ? `${name} +${level}` : `${name} +${level} → +${level + 1}`;
}

/** What a level gives, a line for each attribute. */
function gainsOf(row: { attrs: readonly ConfigAttr[] } | undefined): string {
  return attrText(row?.attrs, '\n');
}

/**
 * `satisfies` checks the entries against `Screens` without widening the type of the object.
 */
export default {
  'sub.attr.AttrShowPanel': AttrShowPanel,
  'sub.equip.view.EquipAwakePanel': EquipAwakePanel,
  'sub.equip.view.EquipEnhancePanel': EquipEnhancePanel,
} satisfies Screens;
