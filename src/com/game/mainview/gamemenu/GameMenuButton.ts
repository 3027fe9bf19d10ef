import type { BUTTONSORTRESOURCE } from 'ResourceSystem/csv';
import type { VMCView } from 'com/game/f1/vmc/VMCView';
import { GameParams } from 'com/game/GameParams';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { MainButtonBubble } from 'com/game/mainTop/view/MainButtonBubble';
import { UserObj } from 'com/game/model/UserObj';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { Zk_GameMenuButtonUI } from 'com/ui/mainMenus';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, ClassUtils, type Event } from 'engine';
import { ButtonCaption, captionStyles } from '../ButtonCaption';
import { showMenuDot } from '../menuDot';
import { hang, itemKey, type Place, startGlow, takeDown } from '../overlays';
import { GameMenuControl } from './GameMenuControl';
import { GameMenuModel } from './GameMenuModel';
import { GameMenuType } from './GameMenuType';
import { menuArea } from './menuAreas';

const HEIGHT = 68;
const CLICK_SOUND = 438;
const SECONDS_PER_HOUR = 3600;
/** Middle of the icon, where effects play. */
const effectPlace = { x: 35, y: 35 };

/** Red dots by path that some buttons show. */
// biome-ignore format: a table
const redPaths: Readonly<Record<number, readonly string[]>> = {
  30011: [ReddotConst.BAG, ReddotConst.FOREST_ICON],
  30012: [ReddotConst.VarrowRoad],
  30015: [
    ReddotConst.ARENA_TUGWAR, ReddotConst.NineExamination, ReddotConst.KFLadder, 'RaceTower',
    ReddotConst.PEAK_MATCH,
  ],
};

/** A function's button left or right of the box button. */
export class GameMenuButton extends Zk_GameMenuButtonUI {
  declare iconSize: number;
  declare iconSizeY: number;
  /** The area of the menu that it stands in. */
  declare nowAddedPos: number;
  declare private _data: BUTTONSORTRESOURCE | null;
  declare private light: VMCView | null;
  /** The player has tapped it since the start. */
  declare private isClicked: boolean;
  declare private foreverLight: boolean;
  declare private _isNew: boolean;
  declare private effBox: Box | null;
  declare private extraEffBox: Box | null;
  declare private isRedHung: boolean;
  declare private caption: ButtonCaption | null;
  declare private bubbleView: MainButtonBubble | null;

  protected override $initFields() {
    super.$initFields();
    this.iconSize = 100;
    this.iconSizeY = 100;
    this.nowAddedPos = 0;
    this._data = null;
    this.light = null;
    this.isClicked = false;
    this.foreverLight = false;
    this._isNew = false;
    this.effBox = null;
    this.extraEffBox = null;
    this.isRedHung = false;
    this.caption = null;
    this.bubbleView = null;
  }

  protected override initialize() {
    super.initialize();
    this.height = HEIGHT;
    this.tipText.text = '';
    // The way into the function plays its own.
    this.bg_circle.soundId = 0;
    this.bg_circle.on('click', this, this.clickHandler);
    GameMenuModel.ins.on('RED_CHANGE', this, this.updateRed);
    UserObj.ins.playerInfo.on('UPDATE_COIN_TYPE_2', this, this.updateRed);
  }

  get data(): BUTTONSORTRESOURCE | null {
    return this._data;
  }
  set data(row: BUTTONSORTRESOURCE | null) {
    this._data = row;
    this.reddot.Bind(row && redPaths[row.id]);
  }

  update() {
    if (!this._data) return;
    this.showIcon(this._data);
    this.showExtraEff();
    this.showItem(this._data.id);
    this.updateRed();
    this.checkLight();
    this.showOrHideBubble();
  }

  updateRed() {
    showMenuDot(this, this._data);
  }

  /** A tap opens the function. Without an event the function opens already, and only the tap is noted. */
  clickHandler(event: Event | null = null) {
    event?.stopPropagation();
    const { _data: row } = this;
    if (!row) return;
    GameMenuType.ins.event('OPEN_CLICK_ALLWAYS', row.id);
    const handler = event && GameMenuControl.ins.getHandler(row.id);
    // The way into the function may come back here without the event.
    if (!event || handler || !MainTopControl.ins.isNotedByEntering(row)) {
      MainTopControl.ins.noteClick(row);
      this.isClicked = true;
      this.checkLight();
    }
    if (handler) {
      GSoundManager.ins.playSound(CLICK_SOUND);
      handler.run();
    } else if (event) UIOperUtil.openUIByType(row.type, row.id);
  }

  checkLight() {
    const { _data: row } = this;
    if (!row) return;
    const isSeen = row.clickRecord === 1 && GameMenuType.ins.getClickButton(row.id);
    this.setIsLight(!isSeen && (this.foreverLight || (!this.isClicked && row.light !== 0)));
  }
  setIsLight(isOn: boolean) {
    const { _data: row } = this;
    if (!row || isOn === (this.light !== null)) return;
    const key = `gamebutton_light${row.id}`;
    if (!isOn) {
      takeDown(key, this.light);
      this.light?.recover();
      this.light = null;
    } else if (this.parent) {
      this.light = startGlow(this);
      this.light.name = `gamebtnlight_${row.id}`;
      this.hang(key, this.light, { layer: 'effLayer', x: 32, y: 34 });
    }
  }
  /** Glows until told otherwise. */
  resetLightForever(isOn = false) {
    this.foreverLight = isOn;
    this.checkLight();
  }
  setLightAlpha(alpha: number) {
    if (this.light) this.light.alpha = alpha;
  }

  setGray(isGrey: boolean) {
    this.grey = isGrey;
  }
  setIsNew(isNew: boolean) {
    this._isNew = isNew;
  }
  get isNew(): boolean {
    return this._isNew;
  }

  updateTime() {
    const time = this._data ? (GameMenuModel.ins.getTime(this._data.id)?.time ?? 0) : 0;
    this.setTime(time > ToolKit.getServerTimeMS() ? time : 0);
  }
  /** Counts down to a moment of the server; 0 for none. */
  setTime(end: number) {
    const { _data: row } = this;
    if (end <= 0 || !row) {
      this.caption?.remove();
      this.caption = null;
      return;
    }
    this.caption ??= new ButtonCaption(`gamebutton_time${row.id}`, this, captionStyles.gameMenu(), this.containers);
    const seconds = Math.floor((end - ToolKit.getServerTimeMS()) / 1000);
    this.caption.text = ToolKit.timerFormat(seconds, 5);
    GameParams.setCostColor2(this.caption.label, seconds >= SECONDS_PER_HOUR * (row.countDown || 1));
  }

  showOrHideBubble() {
    const { _data: row } = this;
    const text = row && MainTopControl.ins.getBubbleTxt(row.id);
    if (!text || !this.parent) {
      this.hideBubble();
      return;
    }
    if (!this.bubbleView) {
      this.bubbleView = new MainButtonBubble();
      this.hang(`gamebutton_bubbleTxt${row.id}`, this.bubbleView, { layer: 'itemLayer', x: 22, y: -26 });
    }
    this.bubbleView.setData(text, row.posType === menuArea.right ? 1 : 0);
  }
  hideBubble() {
    if (!this.bubbleView) return;
    takeDown(`gamebutton_bubbleTxt${this._data?.id}`, this.bubbleView);
    this.bubbleView.destroy();
    this.bubbleView = null;
  }

  /** An animation over the icon. */
  showExtraEff() {
    const { id } = this._data!;
    const effect = GameMenuModel.extraEffObj[id];
    this.extraEffBox = this.playEffect(
      this.extraEffBox,
      `gamebutton_extraEff${id}`,
      effect?.show ? effect : undefined,
      'art/res/other/zk/',
    );
  }

  /** An animation can take the icon's place; then the red dot has to lie above it. */
  private showIcon({ id, isPreloadIcon }: BUTTONSORTRESOURCE) {
    const effect = GameMenuModel.effObj[id];
    this.effBox = this.playEffect(this.effBox, `gamebutton_eff${id}`, effect, 'art/res/other/uncomp/');
    if (effect) {
      if (!this.isRedHung) {
        const place = { layer: 'effUpLayer', x: 39, y: 3, isAlwaysShown: true };
        this.hang(`gamebutton_red${id}`, this.tipGroup, place);
      }
      this.isRedHung = true;
      return;
    }
    const folder = isPreloadIcon === 1 ? 'skins/' : 'art/res/buttons2/';
    this.iconImg.skin = `${folder}${GameMenuModel.ins.getIcon(id)}.png`;
    this.bg.alpha = 1;
    this.iconImg.setSize(this.iconSize, this.iconSizeY);
  }

  /** Gives the box in which the effect plays; none without an effect. */
  private playEffect(
    old: Box | null,
    key: string,
    effect: { name: string; x: number; y: number } | undefined,
    folder: string,
  ): Box | null {
    if (!effect) {
      if (old) ZkUtil.playSimpleVmc(old, null);
      if (old) takeDown(key, old);
      return null;
    }
    const box = old ?? this.addChild(new Box());
    if (!old) {
      box.pos(effectPlace.x, effectPlace.y);
      this.hang(key, box, { layer: 'effLayer', x: 35 + effect.x, y: 39 + effect.y });
    }
    ZkUtil.playSimpleVmc(box, `${folder}${effect.name}`, 0, 0, 1, true);
    return box;
  }

  private showItem(functionId: number) {
    const record = GameMenuControl.ins.getItem(functionId);
    if (!record?.item || record.item.parent) return;
    const { item, x, y, vis } = record;
    this.hang(itemKey(functionId), item, { layer: 'itemLayer', x, y, isAlwaysShown: !vis });
  }

  private hang(key: string, target: Parameters<typeof hang>[1], place: Place) {
    hang(key, target, this, place, this.containers);
  }
  private get containers() {
    const { menu } = GameMenuControl.ins;
    return menu ? [menu] : [];
  }
}

ClassUtils.register('com.game.mainview.gamemenu.GameMenuButton', GameMenuButton);
