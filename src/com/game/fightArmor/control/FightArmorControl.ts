/*
 * Opens the armour's screens and owns the one model and the one protocol that the feature shares.
 * What a screen is about reaches it either as an argument or through fields of the model that are
 * set just before it opens. The model holds this object in turn and raises its events through it,
 * so screens listen here and not on the model.
 */
import type { FIGHTARMORRESOURCE } from 'ResourceSystem/csv';
import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { type BaseItemData, ItemFightArmor } from 'com/game/bag/model/BaseItemData';
import { FightArmorModel } from 'com/game/fightArmor/model/FightArmorModel';
import { FightArmorProtocol } from 'com/game/fightArmor/protocol/FightArmorProtocol';
import { UserObj } from 'com/game/model/UserObj';
import type { FightArmorVo } from 'com/zkProtocol/fightarmor';
import { EventDispatcher, LocalStorage, single } from 'engine';

/** Where the piece of a tip is. */
const TipMode = { FITTED: 1, IN_BAG: 2, ELSEWHERE: 3, PREVIEW: 4 };

/** The armour's screens. Raises "GET_MAIN_INFO" for all suits, "ONEKEY_OPERATE" for one, "OPERATE" for a hole. */
export class FightArmorControl extends EventDispatcher<'GET_MAIN_INFO' | 'OPERATE' | 'ONEKEY_OPERATE'> {
  static get ins() {
    return single(FightArmorControl);
  }

  /**
   * The model is built before the protocol field is set, so its constructor may keep this
   * reference but must not use the protocol through it.
   */
  private readonly model: FightArmorModel = new FightArmorModel(this);
  private readonly protocol = new FightArmorProtocol();

  /** The player has seen the armour's introduction; this device remembers it. */
  get firstOpen(): boolean {
    return LocalStorage.getItemBoolean(introductionKey());
  }
  set firstOpen(isSeen: boolean) {
    LocalStorage.setItemBoolean(introductionKey(), isSeen);
  }

  GetModel(): FightArmorModel {
    return this.model;
  }
  GetProtocol(): FightArmorProtocol {
    return this.protocol;
  }

  OpenMainPanel() {
    open('sub.fightArmor.FightArmorMainPanel');
  }
  /** Suit 0 lists all pieces. */
  OpenBagPanel(suit = 0, position = 0) {
    // Both filters are written before the screen opens, and each call replaces them, so a call
    // without arguments also drops an earlier filter.
    this.model.filterSuitId = suit;
    this.model.filterPositionId = position;
    open('sub.fightArmor.FightArmorBagPanel');
  }
  CloseBagPanel() {
    UIManager.ins.closeModuleByName('sub.fightArmor.FightArmorBagPanel');
  }
  OpenStrengthPanel(suit: number, position: number) {
    this.model.strengthSuitId = suit;
    this.model.strengthPositionId = position;
    open('sub.fightArmor.FightArmorStrengthPanel');
  }
  showStrenghtSucPanel(suit: number, hole: number) {
    open('sub.fightArmor.FightArmorStrengthSucPanel', [suit, hole]);
  }
  FightArmorSuitAttrTips(subject: unknown) {
    open('sub.fightArmor.FightArmorSuitAttrTips', [subject]);
  }
  FightArmorSuitEffectTips(subject: unknown) {
    open('sub.fightArmor.FightArmorSuitEffectTips', [subject]);
  }
  FightArmorActiveView(suit: number) {
    open('sub.fightArmor.FightArmorActiveView', [suit]);
  }
  /** Celebrates a suit whose quality has risen, once. It may be another one than that just worked on. */
  checkAndOpenActiveView(suit: number) {
    const { model } = this;
    // Suit 0 means that no rise has been recorded yet; then the suit just worked on is taken.
    const risen = model.risenSuit || suit;
    // A suit without a recorded quality counts as 1 here, so only one recorded as incomplete is
    // held back.
    if (model.hasChangeQuality && model.GetFightArmorSuitQuality(risen) > 0) this.FightArmorActiveView(risen);
    // Cleared even when no screen was opened, so that an old rise does not show up after a later
    // operation.
    model.hasChangeQuality = false;
  }
  openFAOtherInfoTips() {
    open('sub.fightArmor.FightArmorOtherPlayerPanel');
  }

  OpenTip(item: BaseItemData, extra?: unknown) {
    // A piece that lies in the bag has an id of its own; one known only by its model has none.
    open('sub.fightArmor.FightArmorTips', [item, item.onlyId ? TipMode.IN_BAG : TipMode.ELSEWHERE, extra]);
  }
  OpenTipFromPosition({ itemModelId, level, quality }: FightArmorVo) {
    // A fitted piece is a server record and not bag data, so item data are made from its three
    // values.
    open('sub.fightArmor.FightArmorTips', [pieceData(itemModelId, level, quality), TipMode.FITTED]);
  }
  OpenTipForMaxPreview({ id, itemId }: FIGHTARMORRESOURCE) {
    open('sub.fightArmor.FightArmorTips', [
      pieceData(itemId, 0, FightArmorCfgObj.ins.GetMaxQualityByArmor(id)),
      TipMode.PREVIEW,
    ]);
  }
}

function open(screen: string, ...args: unknown[]) {
  UIManager.ins.openModuleByName(screen, '', ...args);
}

function pieceData(modelId: number, level: number, quality: number): ItemFightArmor {
  return Object.assign(new ItemFightArmor(), { modelId, level, quality });
}

function introductionKey(): string {
  // The person's id is part of the key, so characters on the same device each see the
  // introduction.
  return `${UserObj.ins.playerInfo.personId}FIGHT_ARMOR`;
}
