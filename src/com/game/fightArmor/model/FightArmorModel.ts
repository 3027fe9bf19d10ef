/*
 * Keeps the suits as the server last reported them and derives qualities, skills, spare pieces and
 * red dots from them. A message first changes the records, then the recorded quality of the suit,
 * and only then are screens opened, events raised and dots set, since all of these read the new
 * state. Changes in the bags refresh the dots as well. The recorded quality is kept apart from the
 * records so that a rise can be told from a mere repeat.
 */
import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { rowsOf, sortRows } from 'ResourceSystem/data/rows';
import { canPay } from 'com/game/bag/costs';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import type { FightArmorControl } from 'com/game/fightArmor/control/FightArmorControl';
import { FightArmorConst } from 'com/game/fightArmor/FightArmorConst';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { FightArmorSuitVo, type FightArmorVo, type SM_OtherFightArmorInfo } from 'com/zkProtocol/fightarmor';
import type { AttributeContainerVO } from 'com/zkProtocol/gameobjects';
import type { FightArmor } from 'com/zkProtocol/item';

const ARMOUR = 31307;
const OPERATION_DONE = 2005822;

/** The operations that the client does more about than to announce them. */
export const Operation = { FIT: 1, STRENGTHEN: 5 };

/** The player's suits of armour, and those of the player whom he looked at last. */
export class FightArmorModel {
  /** The highest quality whose row has enough pieces; 0 for none. */
  static GetSuitQuality(record: FightArmorSuitVo | null | undefined): number {
    const rows = record ? FightArmorCfgObj.ins.GetSuitCfgsBySuit(record.suitGroupId) : [];
    // The last row that holds wins, so the rows have to run from low to high quality. With rows
    // asking for 4 pieces of quality 1 and 4 of quality 3, pieces of 3, 3, 3 and 2 meet only the
    // first: the result is 1.
    const reached = rows.findLast((row) => piecesOf(record, row.suitQualityCondition).length >= row.suitNumCondition);
    return reached?.suitQualityCondition ?? 0;
  }

  /**
   * Null until the first list or operation arrives; the readers treat that as having no suits.
   */
  suitList: FightArmorSuitVo[] | null = null;
  /** Suit → the quality recorded at its last change. */
  readonly qualityDic = new Map<number, number>();
  /** An operation has raised a suit's quality, and that is not celebrated yet. */
  hasChangeQuality = false;
  /** That suit. */
  risenSuit = 0;
  otherFAInfoObj = new Map<number, FightArmorSuitVo>();
  // What the bag screen lists, and what the strengthening screen is about.
  filterSuitId = 0;
  filterPositionId = 0;
  strengthSuitId = 0;
  strengthPositionId = 0;
  private allSuitIds?: number[];

  constructor(private readonly control: FightArmorControl) {
    gameBus.on('UP_FUNCTION_OPEN', this, this.OnFunctionOpen);
    // Spare pieces decide about wearing and replacing, so this bag refreshes both kinds of dots.
    // The other listener covers costs alone and leaves the wearing dots as they are.
    BagModel.ins.GetFightArmorBag().on('BAG_UPDATE', this, this.UpdateReddot);
    BagModel.ins.on('BAG_UPDATE', this, this.UpdateReddotUpgrade);
  }

  OnFunctionOpen(functionIds: readonly number[]) {
    if (functionIds.includes(ARMOUR)) MainTopControl.ins.reqFunction([ARMOUR]);
  }

  GetMainInfo(suits: FightArmorSuitVo[]) {
    // The list has to be in place before the loop, which reads the suits back through it.
    this.suitList = suits;
    // The full list only sets the level that later rises are measured against, so nothing is
    // celebrated for it.
    for (const { suitGroupId } of suits) this.recordSuitQuality(suitGroupId, false);
    this.control.event('GET_MAIN_INFO');
    this.UpdateReddot();
  }
  OnOperate(type: number, suit: number, hole: number, piece: FightArmorVo | null, attrs: AttributeContainerVO | null) {
    const notices = NoticeControl.ins;
    notices.addToGeneral(notices.getNoticeConfig(OPERATION_DONE, [FightArmorConst.GetOperateStr(type) ?? '']));
    // A suit that has no record yet gets an empty one in the list; otherwise the quality below
    // would be worked out without the new piece.
    const record = this.GetSuitInfo(suit) ?? this.store(emptySuit(suit));
    record.attributeContainerVO = attrs;
    if (piece) record.holeMap.set(hole, piece);
    else record.holeMap.delete(hole);
    // Has to follow the change of the hole and come before the celebration, which reads the
    // recorded quality and the flag set here.
    this.recordSuitQuality(suit);
    if (type === Operation.FIT) {
      this.control.CloseBagPanel();
      this.control.checkAndOpenActiveView(suit);
    }
    if (type === Operation.STRENGTHEN) this.control.showStrenghtSucPanel(suit, hole);
    this.control.event('OPERATE');
    this.UpdateReddot();
  }
  OnOnekeyOperate(_type: number, record: FightArmorSuitVo | null) {
    // A rise found here only sets the flag; the celebration waits until checkAndOpenActiveView is
    // called.
    if (record) this.recordSuitQuality(this.store(record).suitGroupId);
    this.control.event('ONEKEY_OPERATE');
    this.UpdateReddot();
  }
  upOtherFightArmorInfo({ suitVoList }: SM_OtherFightArmorInfo) {
    // The whole map is replaced, so nothing of the player looked at before remains. A missing list
    // gives an empty map.
    this.otherFAInfoObj = new Map(suitVoList?.map((record) => [record.suitGroupId, record]));
  }

  /** A complete suit has the quality of its poorest piece, any other 0. */
  recordSuitQuality(suit: number, isCelebrated = true) {
    const before = this.qualityDic.get(suit) ?? 0;
    const isComplete = this.GetSuitCurrentQuality(suit) > 0;
    // Pieces of 3, 5 and 4 in a complete suit give 3. An incomplete suit gets its 0 without asking
    // for the minimum, which would be Infinity for no pieces.
    const quality = isComplete ? Math.min(...piecesOf(this.GetSuitInfo(suit)).map((piece) => piece.quality)) : 0;
    this.qualityDic.set(suit, quality);
    // A fall is recorded too, so a suit that goes from 3 to 0 by losing a piece and back to 3 is
    // celebrated again.
    if (!isCelebrated || quality <= before) return;
    this.hasChangeQuality = true;
    this.risenSuit = suit;
  }

  GetAllSuitIds(): number[] {
    // Read from the configuration once; callers share this array, so they must not change it.
    this.allSuitIds ??= [...FightArmorCfgObj.ins.suitTypeMap.keys()];
    return this.allSuitIds;
  }
  GetSuitInfo(suit: number): FightArmorSuitVo | undefined {
    return this.suitList?.find(({ suitGroupId }) => suitGroupId === suit);
  }
  GetArmor(suit: number, hole: number): FightArmorVo | undefined {
    // A hole may hold null in the record; callers get undefined for that as for a missing hole.
    return this.GetSuitInfo(suit)?.holeMap.get(hole) ?? undefined;
  }
  GetEquipdNumBySuitId(suit: number, lowestQuality = 1): number {
    return this.GetOwnQualityNum(suit, lowestQuality);
  }
  GetOwnQualityNum(suit: number, lowestQuality: number): number {
    return piecesOf(this.GetSuitInfo(suit), lowestQuality).length;
  }
  GetSuitCurrentQuality(suit: number): number {
    return FightArmorModel.GetSuitQuality(this.GetSuitInfo(suit));
  }
  GetFightArmorSuitQuality(suit: number): number {
    // A suit never recorded gives 1, while one recorded as incomplete gives 0.
    return this.qualityDic.get(suit) ?? 1;
  }
  /** A skill comes once for each quality step that gives it. */
  GetSuitActiveSkills(suit: number): number[] {
    const config = FightArmorCfgObj.ins;
    return piecesOf(this.GetSuitInfo(suit)).flatMap(({ itemModelId, quality }) => {
      const armour = config.GetFightArmorCfgByItemId(itemModelId);
      // The steps up to the piece's own quality count: a piece of quality 3 brings those of 1, 2
      // and 3.
      const steps = armour ? config.GetQualityCfgsById(armour.id).filter(({ level }) => level <= quality) : [];
      // The conditions look at the whole suit, not at this piece. With a count of 3 and a lowest
      // quality of 2, three fitted pieces need at least quality 2. A condition of 0 gives no
      // skill, and of several skills only the first is taken.
      return steps.flatMap(({ skillNumConditions: count, skillQualityConditions: lowest, skillId }) =>
        count > 0 && lowest > 0 && this.GetOwnQualityNum(suit, lowest) >= count ? skillId.slice(0, 1) : [],
      );
    });
  }

  /** The spare pieces for a hole, or for suit 0 all of them; by suit, the best first. */
  GetBagDataByFilter(suit: number, position: number): FightArmor[] {
    const rowOf = ({ itemModelId }: FightArmor) => FightArmorCfgObj.ins.GetFightArmorCfgByItemId(itemModelId);
    const fits = (piece: FightArmor) => {
      // A piece without a configured row fits no hole; in the full list it sorts as if its suit
      // were 0.
      const row = rowOf(piece);
      return row?.group === suit && row.type === position;
    };
    const pieces = BagModel.ins.GetFightArmorBag().GetItemList() as FightArmor[];
    return sortRows(
      suit === 0 ? pieces : pieces.filter(fits),
      (piece) => rowOf(piece)?.group ?? 0,
      ({ quality }) => -quality,
      ({ level }) => -level,
    );
  }
  CanWear(suit: number, position: number): boolean {
    return !this.GetArmor(suit, position) && this.GetBagDataByFilter(suit, position).length > 0;
  }
  CanReplaceBetter(suit: number, position: number): boolean {
    const fitted = this.GetArmor(suit, position);
    // Only quality is compared. A spare piece of the same quality but a higher level does not
    // count as better.
    return !!fitted && this.GetBagDataByFilter(suit, position).some(({ quality }) => quality > fitted.quality);
  }
  CanUpgrade(suit: number, position: number): boolean {
    const config = FightArmorCfgObj.ins;
    const piece = this.GetArmor(suit, position);
    const step = piece && config.GetQualityCfgByItemIdAndQuality(piece.itemModelId, piece.quality);
    // False for an empty hole, a piece without a row for its quality, a piece at its top quality,
    // or costs that cannot be paid.
    return !!step && step.level < config.GetMaxQualityByArmor(step.fightId) && canPay(step.consumes);
  }

  UpdateReddot() {
    this.UpdateReddotWearOrReplace();
    this.UpdateReddotUpgrade();
  }
  UpdateReddotWearOrReplace() {
    // The two never hold together: the first needs an empty hole, the second a fitted piece.
    const isRed = (suit: number, hole: number) => this.CanWear(suit, hole) || this.CanReplaceBetter(suit, hole);
    setDots(ReddotConst.FIGHT_ARMOR_POSITION_WEAR, isRed);
  }
  UpdateReddotUpgrade() {
    setDots(ReddotConst.FIGHT_ARMOR_POSITION_GRADE, (suit, hole) => this.CanUpgrade(suit, hole));
  }

  /** In the place of the suit's former record, if there is one. */
  private store(record: FightArmorSuitVo): FightArmorSuitVo {
    this.suitList ??= [];
    const place = this.suitList.findIndex(({ suitGroupId }) => suitGroupId === record.suitGroupId);
    // With no former record the index is the length, which appends; otherwise the old record is
    // overwritten where it stands.
    this.suitList[place < 0 ? this.suitList.length : place] = record;
    return record;
  }
}

function emptySuit(suitGroupId: number): FightArmorSuitVo {
  return Object.assign(new FightArmorSuitVo(), { suitGroupId, holeMap: new Map() });
}

function piecesOf(record: FightArmorSuitVo | null | undefined, lowestQuality = 0): FightArmorVo[] {
  // Drops holes that hold null along with the pieces of too low a quality, so the callers can
  // count and compare without checks.
  return [...(record?.holeMap.values() ?? [])].flatMap((piece) =>
    piece && piece.quality >= lowestQuality ? piece : [],
  );
}

function setDots(kind: string, isRed: (suit: number, hole: number) => boolean) {
  for (const { group, type } of rowsOf(FightArmorCfgObj.ins.map)) {
    // Each configured hole is written, with 0 as well, so a dot goes out when its reason ends.
    // Suit 2 and hole 3 give a key that ends in "2|3|" and the kind.
    ReddotControl.ins.SetValue(`${ReddotConst.FIGHT_ARMOR_SUIT}${group}|${type}|${kind}`, isRed(group, type) ? 1 : 0);
  }
}
