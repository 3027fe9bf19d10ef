import { CCTween, Params } from 'app';
import { Game } from 'com/Game';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { MallControl } from 'com/game/mall/control/MallControl';
import { UserObj } from 'com/game/model/UserObj';
import { CurrencyCellUI } from 'com/ui/mainView/currencies';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils } from 'engine';

const NONE = -1;
const SHOP = 1001;
/** Tab of the shop that sells gold. */
const GOLD_TAB = 3;
const rise = { from: -4, to: -12, time: 300, rest: 500 };

type Shown = { id: number; activityId?: number } | number | null | undefined;

/** One currency with its count. */
export class CurrencyCell extends CurrencyCellUI {
  declare itemId: number;
  /** The activity that the item belongs to. */
  declare activityId: number;
  /** The count that it shows. */
  declare lastNum: number;
  declare private $isMain: boolean;

  protected override $initFields() {
    super.$initFields();
    this.itemId = NONE;
    this.activityId = 0;
    this.lastNum = 0;
    this.$isMain = false;
  }

  protected override initialize() {
    super.initialize();
    this.btnClick.on('click', this, this.$onClick);
  }

  /** One of the two on the main screen, whose counts keep still while something flies to them. */
  get isMain(): boolean {
    return this.$isMain;
  }
  set isMain(value: boolean) {
    this.$isMain = value;
    this.bg.skin = value ? 'skins/skins_bg_mainIcon.png' : 'skins/skins_currency_bg1.png';
    this.$updateAddSign();
  }

  override get dataSource(): Shown {
    return this._dataSource;
  }
  /** An item, or a record with the item and its activity. */
  override set dataSource(value: Shown) {
    this._dataSource = value;
    if (value) this.$show(typeof value === 'object' ? value : { id: value });
  }
  setItemId(value: Shown) {
    this.dataSource = value;
  }

  setIcon(skin: string) {
    this.imgIcon.skin = skin;
  }
  clearData() {}

  updateCurrency() {
    if (this.itemId === NONE || (this.$isMain && MainTopControl.ins.isWaitAnim)) return;
    this.forceSetNum(this.$currentNum);
  }
  /** Lets a gain rise from the count before it takes the new value. */
  updateNumWithAnim() {
    const gain = this.itemId === NONE ? 0 : this.$currentNum - this.lastNum;
    if (gain > 0) this.$showGain(gain);
    this.updateCurrency();
  }
  /** Shows a count that need not be the true one, until the next update. */
  forceSetNum(count: number) {
    this.lastNum = count;
    this.txtNum.text = count;
  }

  private get $currentNum(): number {
    return BagModel.ins.getItemNumByModelId(this.itemId);
  }

  private $show({ id, activityId = 0 }: { id: number; activityId?: number }) {
    this.$release();
    this.itemId = id;
    this.activityId = activityId;
    if (id === NONE) return;
    const icon = BagCfgObj.ins.getItemById(id)?.iconBag;
    if (icon)
      this.setIcon(id === Item.DIAMONDS || id === Item.COINS ? `skins/${icon}.png` : `art/res/zk_icon/${icon}.png`);
    this.$updateAddSign();
    this.updateCurrency();
    this.on('undisplay', this, this.$release);
    ActivityModel.ins.on('UPDATEACTIVITYSCORE_INFO', this, this.updateCurrency);
    UserObj.ins.playerInfo.on(`UPDATE_COIN_TYPE_${id}`, this, this.updateCurrency);
    BagModel.ins.on('BAG_UPDATE', this, this.updateCurrency);
    if (id === Item.DIAMONDS) GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.$onFunctionChange);
  }

  private $release() {
    this.off('undisplay', this, this.$release);
    ActivityModel.ins.off('UPDATEACTIVITYSCORE_INFO', this, this.updateCurrency);
    UserObj.ins.playerInfo.off(`UPDATE_COIN_TYPE_${this.itemId}`, this, this.updateCurrency);
    BagModel.ins.off('BAG_UPDATE', this, this.updateCurrency);
    GameMenuType.ins.off('OPEN_FUN_BUTTON_CHANGED', this, this.$onFunctionChange);
    this.itemId = NONE;
    this.isMain = false;
  }

  private $onFunctionChange(functionId: number) {
    if (functionId === SHOP) this.$updateAddSign();
  }

  private $updateAddSign() {
    const isShown = this.$canAdd() || (Params.isHwPlat && Params.isAuditing);
    this.imgAddSign.visible = isShown;
    this.btnClick.visible = isShown;
  }
  private $canAdd(): boolean {
    if (this.itemId === Item.DIAMONDS) return Game.isSupportP() && UIOperUtil.checkOpen(SHOP);
    return this.itemId !== Item.COINS || !this.$isMain;
  }

  private $showGain(gain: number) {
    const { txtChangeNum } = this;
    txtChangeNum.y = rise.from;
    txtChangeNum.visible = true;
    txtChangeNum.text = `+${gain}`;
    CCTween.removeTweens(txtChangeNum, true);
    const hide = () => {
      txtChangeNum.visible = false;
    };
    CCTween.get(txtChangeNum).to({ y: rise.to, duration: rise.time }).wait(rise.rest).call(hide);
  }

  private $onClick() {
    if (this.itemId === NONE) return;
    if (this.itemId === Item.DIAMONDS) MallControl.ins.openMallMainPanel(GOLD_TAB);
    else ItemTipsControl.ins.openItemTips(this.itemId, true);
  }
}

ClassUtils.register('com.game.mainTop.view.CurrencyCell', CurrencyCell);
