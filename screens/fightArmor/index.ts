/*
 * Builds the armour screens: the player's own suits, those of another player, a tip for one piece
 * and two result pop-ups. Both boards make a tab for each suit and share one page builder; only
 * the player's own board hands it the function that adds costs and buttons. Nothing is kept here:
 * pages are worked out from the model and the config tables, and taps only send requests. The
 * answers and bag changes come back through the events that the main board watches.
 */
import type { FIGHTARMORRESOURCE } from 'ResourceSystem/csv';
import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { ItemFightArmor } from 'com/game/bag/model/BaseItemData';
import { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { FightArmorConst } from 'com/game/fightArmor/FightArmorConst';
import { FightArmorModel, Operation } from 'com/game/fightArmor/model/FightArmorModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import type { FightArmorSuitVo } from 'com/zkProtocol/fightarmor';
import { OVER_DETAILS } from '../details/layer';
import { attrText, board, dialog, type Page, type Row, result, type Screens, say } from '../kit';

const TAKE_OFF = 2;
/**
 * Belongs to ReqOnekeyOperate, while TAKE_OFF is an operation of ReqOperate; the two numbers are
 * not of one series.
 */
const FIT_THE_BEST = 1;

const FightArmorMainPanel = board(({ watch }) => {
  // Fitted pieces and pieces in the bag both decide which buttons apply, so the answers to
  // requests and the bag are watched alike.
  const control = watch(FightArmorControl.ins, 'GET_MAIN_INFO', 'OPERATE', 'ONEKEY_OPERATE');
  const model = control.GetModel();
  watch(BagModel.ins.GetFightArmorBag(), 'BAG_UPDATE');
  const page = (suit: number): Page => ({
    ...suitPage(suit, model.GetSuitInfo(suit), actions),
    buttons: [
      {
        label: say('一键穿戴', 'Fit the best'),
        enabled: FightArmorCfgObj.ins.GetArmorCfgsBySuit(suit).some(hasBetter),
        // Names only the suit; no pieces are chosen here, unlike the request for a single hole.
        tap: () => control.GetProtocol().ReqOnekeyOperate(FIT_THE_BEST, suit),
      },
    ],
  });
  const tabs = model.GetAllSuitIds().map((suit) => ({
    label: FightArmorCfgObj.ins.GetSuitName(suit),
    dot: ReddotControl.ins.GetValue(ReddotConst.FIGHT_ARMOR_SUIT + suit) > 0,
    // A function, so a page is worked out when it is asked for and not for all tabs at once.
    page: () => page(suit),
  }));
  return { title: say('战甲', 'Armour'), tabs };
});

const FightArmorOtherPlayerPanel = board(() => {
  const model = FightArmorControl.ins.GetModel();
  const tabs = model.GetAllSuitIds().map((suit) => ({
    label: FightArmorCfgObj.ins.GetSuitName(suit),
    // A suit without a record for the other player gives undefined, which the page shows as empty
    // holes. Without the third argument the rows get neither costs nor buttons.
    page: () => suitPage(suit, model.otherFAInfoObj.get(suit)),
  }));
  return { title: say('战甲', 'Armour'), tabs };
}, OVER_DETAILS);

/** A piece that only stands for its kind has no quality, and shows the lowest. */
const FightArmorTips = dialog((_, [{ modelId, quality }]: [ItemFightArmor]) => {
  // An item that is not in the armour table yields null instead of a dialog.
  const armour = FightArmorCfgObj.ins.GetFightArmorCfgByItemId(modelId);
  return armour ? { title: say('战甲', 'Armour'), lines: [pieceRow(armour, quality || 1)] } : null;
}, OVER_DETAILS);

const FightArmorActiveView = result((_, [suit]: [number]) => ({
  title: say('套装激活', 'Suit complete'),
  lines: [FightArmorCfgObj.ins.GetSuitName(suit)],
}));

/**
 * The quality is read from the model when the panel is built, so the model must already hold the
 * strengthened piece by then. An empty hole falls back to 0.
 */
const FightArmorStrengthSucPanel = result((_, [suit, hole]: [number, number]) => ({
  title: say('强化成功', 'Strengthened'),
  lines: [FightArmorConst.GetQualityName(FightArmorControl.ins.GetModel().GetArmor(suit, hole)?.quality ?? 0)],
}));

/**
 * Serves both boards. The rows come from the config and not from the record, so holes that are
 * empty, or a record that is missing altogether, still show a row with quality 0.
 */
function suitPage(suit: number, record: FightArmorSuitVo | undefined, more?: typeof actions): Page {
  const config = FightArmorCfgObj.ins;
  // The static method takes any record, which lets it rate another player's suit too. Where the
  // table has no entry for the result, the page says that the suit is incomplete.
  const bonus = config.GetSuitCfg(suit, FightArmorModel.GetSuitQuality(record));
  const holeRow = (armour: FIGHTARMORRESOURCE): Row => {
    const quality = record?.holeMap.get(armour.type)?.quality ?? 0;
    return { ...pieceRow(armour, quality), ...more?.(armour, quality) };
  };
  return {
    lines: [{ label: say('套装', 'Suit'), value: bonus ? attrText(bonus.attrs) : say('未集齐', 'Incomplete') }],
    rows: config.GetArmorCfgsBySuit(suit).map(holeRow),
  };
}

/**
 * Where the table has no step for the quality, the row reads as not fitted but keeps the frame of
 * quality 1. The icon treats 0 as 1 in the same way.
 */
function pieceRow(armour: FIGHTARMORRESOURCE, quality: number): Row {
  const step = FightArmorCfgObj.ins.GetQualityCfgByIdAndQuality(armour.id, quality);
  return {
    name: armour.name,
    icon: FightArmorCfgObj.ins.GetIconUrlByItemId(armour.itemId, quality || 1),
    quality: step?.quality ?? 1,
    note: step ? `${FightArmorConst.GetQualityName(quality)}  ${attrText(step.attrs)}` : say('未穿戴', 'Not fitted'),
  };
}

/** Anything is better than an empty hole. */
function hasBetter({ group, type }: FIGHTARMORRESOURCE): boolean {
  const model = FightArmorControl.ins.GetModel();
  return model.CanWear(group, type) || model.CanReplaceBetter(group, type);
}

/** Quality 0 is an empty hole. */
function actions(armour: FIGHTARMORRESOURCE, quality: number): Partial<Row> {
  const { id, group, type } = armour;
  const model = FightArmorControl.ins.GetModel();
  // The first piece that the model lists for this hole goes along with each operation; with none
  // in the bag its id is undefined.
  const [best] = model.GetBagDataByFilter(group, type);
  // If the highest quality were 5, pieces at 1 to 4 could rise, while an empty hole and a piece at
  // 5 could not.
  const canRise = quality > 0 && quality < FightArmorCfgObj.ins.GetMaxQualityByArmor(id);
  const button = (operation: number, dot: boolean) => ({
    label: FightArmorConst.GetOperateStr(operation) ?? '',
    dot,
    quiet: operation === TAKE_OFF,
    tap: () => FightArmorControl.ins.GetProtocol().ReqOperate(operation, group, type, best?.objectId),
  });
  // A condition that fails leaves false in the place of its button. An empty hole can thus offer
  // nothing but fitting, since the other two need a quality above 0.
  return {
    costs: canRise ? FightArmorCfgObj.ins.GetQualityCfgByIdAndQuality(id, quality)?.consumes : [],
    buttons: [
      hasBetter(armour) && button(Operation.FIT, true),
      canRise && button(Operation.STRENGTHEN, model.CanUpgrade(group, type)),
      quality > 0 && button(TAKE_OFF, false),
    ],
  };
}

export default {
  'sub.fightArmor.FightArmorMainPanel': FightArmorMainPanel,
  'sub.fightArmor.FightArmorOtherPlayerPanel': FightArmorOtherPlayerPanel,
  'sub.fightArmor.FightArmorActiveView': FightArmorActiveView,
  'sub.fightArmor.FightArmorStrengthSucPanel': FightArmorStrengthSucPanel,
  'sub.fightArmor.FightArmorTips': FightArmorTips,
} satisfies Screens;
