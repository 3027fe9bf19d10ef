import { FightArmorCfgObj } from 'ResourceSystem/data/FightArmorCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BaseItemData, ItemFightArmor } from 'com/game/bag/model/BaseItemData';
import { DezarRealCfgObj } from 'com/game/dezarReal/DezarRealCfgObj';
import { DezarRealModel } from 'com/game/dezarReal/DezarRealModel';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { starSkins } from 'com/game/equip/equipLook';
import { FightArmorConst } from 'com/game/fightArmor/FightArmorConst';
import { GameParams } from 'com/game/GameParams';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { Lan } from 'com/lan/Lan';
import { LanUtil } from 'com/lan/LanUtil';
import { BaseItemUI } from 'com/ui/BaseItemUI';
import { playSimpleVmc } from 'com/utils/zkutil/motion';
import { inOwnWords } from 'com/utils/zkutil/texts';
import { ClassUtils, type Handler, type Image } from 'engine';
import { addByKey, openItem } from './itemClick';
import { type QualityEffect, qualityEffectOf } from './qualityEffect';

const layoutWidth = 85;
/** Cells above this width have larger counts. */
const largeWidth = 110;
const largeCountSize = 22;
/** Longer counts get a smaller font. */
const shortCountLength = 6;
const cornerShare = 0.58;
const nameWidth = 86;
const heldOfNeeded = 644200022;

/** The cell that shows an item wherever one is shown. */
export class BaseItem extends BaseItemUI {
  declare curData: BaseItemData | null;
  /** Free for the owner. */
  declare extrData: any;
  /** Replaces what a tap does. */
  declare clickHandler: Handler | null;
  /** Whether a tap may open anything. */
  declare isCanClick: boolean;
  /** Takes the place of the item's icon. */
  declare iconUrl: string;
  declare isCanLabel: boolean;
  declare isShowName: boolean;
  /** Font size of the count in cells of the usual width. */
  declare $countSize: number;
  declare hideQualityEffect: boolean;
  /** The quality effect that plays. */
  declare curQualityEffUrl: string;
  /** How many a developer's next tap adds. */
  declare num: number;
  declare private $canClick: boolean;

  protected override $initFields() {
    super.$initFields();
    this.curData = null;
    this.extrData = null;
    this.clickHandler = null;
    this.isCanClick = true;
    this.iconUrl = '';
    this.isCanLabel = true;
    this.isShowName = false;
    this.$countSize = 18;
    this.hideQualityEffect = false;
    this.curQualityEffUrl = '';
    this.num = 2;
    this.$canClick = false;
  }

  protected override initialize() {
    super.initialize();
    this.on('undisplay', this, this.$stopEffects);
  }

  setDataById(id: number, count = 0) {
    this.setItemData(BaseItemData.CreateDataById(id, count));
  }
  /** Without data the cell stays as it is. */
  setItemData(data: BaseItemData | null | undefined) {
    if (!data) return;
    this.curData = data;
    this.Update();
  }
  getItemData(): BaseItemData | null {
    return this.curData;
  }
  /** Form 1 shows a cost, form 2 a reward. */
  setRewardDefineData(entry: RewardDefines | null | undefined, form = 1) {
    if (!entry) return;
    if (form === 1) this.curData = BaseItemData.CreateDataByCostRewardDefine(entry);
    else if (form === 2) this.curData = BaseItemData.CreateDataByRewardDefine(entry);
    this.Update();
  }
  serExtrData(value: unknown) {
    this.extrData = value;
  }

  override get dataSource(): any {
    return super.dataSource;
  }
  /** Lists fill their cells this way. */
  override set dataSource(value: any) {
    if (!(value instanceof BaseItemData)) {
      super.dataSource = value;
      return;
    }
    this._dataSource = value;
    this.setItemData(value);
  }

  /** Whether the cell takes taps at all. */
  get canClick(): boolean {
    return this.$canClick;
  }
  set canClick(value: boolean) {
    if (value === this.$canClick) return;
    this.$canClick = value;
    if (value) this.on('click', this, this.OnClick);
    else this.off('click', this, this.OnClick);
  }

  Update() {
    const data = this.curData;
    this.canClick = data !== null;
    if (!data) return;
    const { itemCfg } = data;
    this.img.skin = this.iconUrl || this.getIconUrl();
    this.bg.skin = this.$frameSkin();
    this.$showCount(data);
    this.$showMarks(data);
    this.updateStar(this.IsEquip() ? this.$itemQuality : 0);
    this.UpdateQualityEff();
    this.UpdateTopEff();
    this.$showName(itemCfg?.chinaname ?? '');
    const isCore = itemCfg?.type === 'HUNHE';
    this.setCenterImg(isCore ? DezarRealModel.getHunHeStarIcon(data.modelId) : null);
    if (this.isShowName) this.txtName.bottom = isCore ? -30 : -15;
  }

  getIconUrl(): string {
    const data = this.curData;
    if (!data) return '';
    if (this.IsEquip()) return EquipUtil.getEquipIconUrl(data.modelId);
    return this.IsFightArmor()
      ? FightArmorCfgObj.ins.GetIconUrlByItemId(data.modelId, this.$armorQuality)
      : data.GetIconUrl();
  }
  IsEquip(): boolean {
    return this.curData?.itemCfg?.type === 'EQUIPMENT';
  }
  IsHunHe(): boolean {
    const item = this.curData?.itemCfg;
    return item?.type === 'HUNHE' && !DezarRealCfgObj.ins.isHunheMaterial(item.id);
  }
  IsFightArmor(): boolean {
    return this.curData?.itemCfg?.type === 'FIGHT_ARMOR';
  }

  /** Marks the upper left corner; null takes the mark away. */
  setLeftUpSign(skin: string | null) {
    this.$showPicture('privilege', skin);
  }
  setCenterImg(skin: string | null) {
    this.$showPicture('centerImg', skin);
  }
  updateStar(quality: number) {
    const skins = starSkins(quality);
    this.$setShown('starBox', skins !== null);
    skins?.forEach((skin, i) => {
      (this.starBox.getChildAt(i) as Image).skin = skin;
    });
  }
  SetNameTextStyle(color: string, fontSize = 0, strokeColor?: string) {
    Object.assign(this.txtName, { color, stroke: strokeColor ? 4 : 0 });
    if (strokeColor) this.txtName.strokeColor = strokeColor;
    if (fontSize) this.txtName.fontSize = fontSize;
  }
  SetNumText(text: string) {
    this.txtNum.text = text;
  }
  /** Shows what is needed, behind what the data counts when asked. */
  setItemNumAndColor(isHeldShown = false, _color?: string) {
    const { num = 0, needNum = 0 } = this.curData ?? {};
    GameParams.setCostColor(this.txtNum, num >= needNum);
    this.txtNum.text = isHeldShown ? `${num}/${needNum}` : needNum;
  }
  hideBg(isHidden: boolean) {
    this.bg.visible = !isHidden;
  }
  onlyIconAndBg() {
    this.HideQualityEffect(true);
    this.txtNum.text = '';
    this.$showName('');
  }

  HideQualityEffect(isHidden: boolean) {
    this.hideQualityEffect = isHidden;
    this.UpdateQualityEff();
  }
  /** The effect goes on unseen. */
  hideEff(isHidden: boolean) {
    this.boxQualityEff.visible = !isHidden;
  }
  UpdateQualityEff() {
    const effect = this.hideQualityEffect ? null : this.$qualityEffect();
    const url = effect?.url ?? '';
    if (url === this.curQualityEffUrl) return;
    this.curQualityEffUrl = url;
    playSimpleVmc(this.boxQualityEff, url, 0, effect?.y, effect?.scale, true);
    this.$fitParts();
  }
  ClearQualityEff() {
    if (this.curQualityEffUrl) playSimpleVmc(this.boxQualityEff, null);
    this.curQualityEffUrl = '';
  }
  UpdateTopEff() {
    const data = this.curData;
    const isArmor = data && this.IsFightArmor();
    this.SetTopEff(isArmor ? FightArmorCfgObj.ins.GetEffUrlByItemId(data.modelId, this.$armorQuality) : '');
  }
  SetTopEff(url: string | null) {
    if (!url && !this.$hasPart('boxTopEff')) return;
    playSimpleVmc(this.boxTopEff, url, 0, 0, 1, true);
    this.$fitParts();
  }
  ClearTopEff() {
    this.SetTopEff('');
  }
  /** Shows the ring that the player's soul has at that level. */
  setSoulLoop(level: number) {
    const slot = EquipType.itemId2EquipType(this.curData?.modelId ?? 0);
    this.SetTopEff(level > 0 ? SoulLoopIntimacyModel.ins.getEffUrlByIndex(slot, level) : '');
  }

  OnClick() {
    if (addByKey(this)) return;
    if (this.clickHandler) this.clickHandler.run();
    else this.DefaultClick();
  }
  DefaultClick() {
    if (this.isCanClick && this.curData) openItem(this.curData);
  }

  protected override $onResized() {
    super.$onResized();
    const [right, bottom] = this.width > largeWidth ? [13, 16] : [11, 13];
    Object.assign(this.txtNum, { fontSize: this.$countFontSize, right, bottom });
    this.$fitParts();
  }
  /** Fits effects and corner mark to the size of the cell. */
  private $fitParts() {
    const { width, height } = this;
    const scale = width / layoutWidth;
    if (this.$hasPart('boxQualityEff')) this.boxQualityEff.scale(scale, scale);
    if (this.$hasPart('boxTopEff')) this.boxTopEff.scale(scale, scale);
    if (this.$hasPart('imgCornor')) this.imgCornor.setSize(cornerShare * width, cornerShare * height);
  }

  protected get $itemQuality(): number {
    return this.curData?.itemCfg?.quality ?? 0;
  }
  private get $armorQuality(): number {
    return this.curData instanceof ItemFightArmor ? this.curData.quality : 0;
  }

  private $frameSkin(): string {
    if (this.IsEquip() || this.IsHunHe()) return EquipUtil.getEquipFrame(this.$itemQuality);
    const { modelId } = this.curData!;
    const isArmor = this.IsFightArmor();
    return EquipUtil.getEquipFrame(
      isArmor ? FightArmorConst.GetDisplayQuality(modelId, this.$armorQuality) : this.$itemQuality || 1,
      0,
    );
  }
  private $qualityEffect(): QualityEffect | null {
    if (!this.curData || this.IsFightArmor()) return null;
    return qualityEffectOf(this.$itemQuality, this.IsEquip() || this.IsHunHe());
  }

  private $showCount({ modelId, num, needNum }: BaseItemData) {
    const { txtNum } = this;
    if (needNum > 0) {
      const held = BagModel.ins.getItemNumByModelId(modelId);
      GameParams.setCostColor(txtNum, held >= needNum);
      const [has, needs] = [held, needNum].map((count) => LanUtil.getTranNumber(count, 1));
      this.$setCountText(Lan.getLan(heldOfNeeded, [has, needs]));
    } else {
      GameParams.setTxtColor(txtNum, '#ffffff', 4, '#5c5c5c');
      this.$setCountText(num > 0 ? String(num) : '');
    }
    txtNum.visible = this.isCanLabel;
    txtNum.fontSize = this.$countFontSize;
  }
  private $setCountText(text: string) {
    this.txtNum.autoChangeFontSize = text.length > shortCountLength;
    this.txtNum.text = text;
  }
  /** Counts of small cells keep their size on the screen. */
  private get $countFontSize(): number {
    const { scaleX, scaleY, $countSize } = this;
    if (scaleX < 1 && scaleY < 1 && scaleX > 0) return $countSize / scaleX;
    return this.width > largeWidth ? largeCountSize : $countSize;
  }

  private $showMarks({ itemCfg, dropProbality, isNeedRed, present, leftUpSign }: BaseItemData) {
    this.$setShown('red', isNeedRed);
    this.$setShown('dropprobality', dropProbality > 0);
    const corner = itemCfg?.cornorMARK ?? 0;
    this.$showPicture('imgCornor', corner > 0 ? `skins/itemCornor_${corner}.png` : null);
    if (corner > 0) this.$fitParts();
    const isEssential = itemCfg?.sign === 1 || leftUpSign === BaseItemData.LEFT_UP_SIGN_ESSENTIAL;
    if (present > 0) this.setLeftUpSign('skins/give.png');
    else this.setLeftUpSign(isEssential ? 'comm/sign_essential.png' : null);
  }
  private $showName(name: string) {
    if (!this.isShowName && !this.$hasPart('txtName')) return;
    const { txtName } = this;
    txtName.text = this.isShowName ? inOwnWords(name) : '';
    const scale = Math.min(1, nameWidth / txtName.width);
    txtName.scale(scale, scale);
  }
  private $showPicture(name: 'privilege' | 'centerImg' | 'imgCornor', skin: string | null) {
    this.$setShown(name, Boolean(skin));
    if (skin) this[name].skin = skin;
  }

  private $stopEffects() {
    this.ClearQualityEff();
    this.ClearTopEff();
  }
}
ClassUtils.register('com.game.bag.view.BaseItem', BaseItem);
