import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { playLasting } from 'com/game/equip/equipLook';
import { GameMenuType } from 'com/game/mainview/gamemenu/GameMenuType';
import { otherPlayerInfoModel } from 'com/game/otherPlayerInfo/model/otherPlayerInfoModel';
import { Lan } from 'com/lan/Lan';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import type { EventDispatcher } from 'engine';
import { EquipSlotView } from './EquipSlotView';

const notOpen = 1419800001;
const level = 13589;
const plainest = 1;

/** What a feature shows in its slot. */
export interface SlotContent {
  icon: string;
  quality: number;
  levelText?: string;
}

/** News that change a slot. */
export type SlotNews = [source: EventDispatcher, type: string];

/** A slot that shows another feature in the look of a piece: its icon, or its name as long as there is nothing. */
export abstract class EquipSpecialSlotView extends EquipSlotView {
  /** Side of the icon. */
  protected get iconSize(): number {
    return 70;
  }
  /** What the red dot tells of. */
  protected get redPaths(): readonly string[] {
    return [];
  }
  /** Those whose opening changes the slot. */
  protected abstract get functionIds(): readonly number[];
  protected abstract get news(): SlotNews[];
  protected abstract findOwn(): SlotContent | null;
  protected abstract openOwn(): void;
  /** Features that other players do not show leave these. */
  protected findOther(_player: PlayerShowInfo): SlotContent | null {
    return null;
  }
  protected openOther(_player: PlayerShowInfo) {}

  override addLis() {
    super.addLis();
    if (this.isOther) return;
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChange);
    for (const [source, type] of this.news) source.on(type, this, this.refresh);
  }
  override removeList() {
    super.removeList();
    GameMenuType.ins.off('OPEN_FUN_BUTTON_CHANGED', this, this.onFunctionChange);
    for (const [source, type] of this.news) source.off(type, this, this.refresh);
  }

  override updateView() {
    const player = otherPlayerInfoModel.ins.PlayerInfo;
    this.$joinLayersSoon();
    this.updateStar(0);
    this.updateRed();
    playLasting(this.eff, null);
    this.showContent(this.isOther ? player && this.findOther(player) : this.findOwn());
  }
  override updateIcon() {
    this.refresh();
  }

  protected updateRed() {
    this.redPoint.visible = false;
    this.reddot.visible = !this.isOther;
    this.reddot.Bind(this.isOther ? [] : this.redPaths);
  }
  protected override $openDetails() {
    const player = otherPlayerInfoModel.ins.PlayerInfo;
    if (!this.isOther) this.openOwn();
    else if (player) this.openOther(player);
  }

  /** Tells the player what opens a function that he sees already. */
  protected isAnnounced(functionId: number): boolean {
    const isEarly = UIOperUtil.checkIsEarlyShow(functionId);
    if (isEarly) UIOperUtil.checkOpen(functionId, true);
    return isEarly;
  }
  protected tellClosed() {
    ZkUtil.showMsg(Lan.getLan(notOpen));
  }
  protected levelText(value: number): string {
    return Lan.getLan(level, [value]);
  }

  /** An item that stands for the whole feature. */
  protected describeItem(id: number): SlotContent {
    return { icon: BagCfgObj.ins.getIconById(id), quality: BagCfgObj.ins.getItemById(id)?.quality ?? plainest };
  }

  private onFunctionChange(functionId: number) {
    if (this.functionIds.includes(functionId)) this.refresh();
  }
  private showContent(content: SlotContent | null) {
    const { equipIcon, iconSize, txtLevel, txtSlotIcon } = this;
    equipIcon.setSize(iconSize, iconSize);
    equipIcon.skin = content?.icon ?? '';
    txtLevel.text = content?.levelText ?? '';
    txtSlotIcon.visible = content === null;
    this.refreshFrame(content?.quality ?? plainest);
  }
}
