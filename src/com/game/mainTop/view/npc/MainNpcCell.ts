/*
 * Draws a person in the scene from a configuration row, either as a townsperson or as a ranked
 * player on a pedestal, and passes clicks on to the main scene control. The cell is built to be
 * reused: entering refreshes it from the current row, recovering releases its animations, and the
 * same object can then be given another row. For that reason a refresh first wipes what the last
 * occupant left and then fills in one of the two looks. Subclasses replace the refresh but share
 * the scaling and the role view.
 */
import type { NPCRESOURCE } from 'ResourceSystem/csv';
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { ThumbsModel } from 'com/game/thumbs/ThumbsModel';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, Image } from 'engine';
import { type Ink, NamedSceneItem } from '../scene/NamedSceneItem';
import { npcTypes } from './npcTypes';

const [MAIN_TIMER, QUALITY] = [1, 2];
const ICON_SIZE = 120;
const NAME_SIZE = 30;
/** How far the pedestal reaches up from the ground. */
const PEDESTAL_HEIGHT = 40;
/** Heights over the ground. */
const OVER = { name: 190, plate: 192, icon: 170, title: 240, titleEffect: 250 };

const usualInk: Ink = { color: '#ffce39', strokeColor: '#b46b24' };
const bestPlayerInk: Ink = { color: '#70ffff', strokeColor: '#2479B4' };

/** Somebody who stands in the scene: a townsperson, or the statue of one of the best players. */
export class MainNpcCell extends NamedSceneItem {
  /**
   * Must be set before `onEnter`, as refreshing, scaling and clicking all read it.
   */
  declare npcCfg: NPCRESOURCE;
  /** Made when the cell first needs it, and kept. */
  declare protected roleView: RoleBaseView | null;
  declare private effect: Box;
  declare private icon: Image;
  declare private pedestal: Image | null;

  /**
   * The child boxes can be used right after `super()` because `createChildren` has already run
   * inside it. The anchor at the middle of the bottom edge makes the cell's position the point on
   * the ground where the person stands.
   */
  constructor(width = 120, height = 250) {
    super();
    this.anchorX = 0.5;
    this.anchorY = 1;
    this.setSize(width, height);
    this.$roleBox.x = width / 2;
    this.effect.y = height / 2;
    this.$txtName.fontSize = NAME_SIZE;
    this.on('click', this, this.onClick);
  }

  protected override $initFields() {
    super.$initFields();
    this.roleView = null;
    this.pedestal = null;
  }

  protected override createChildren() {
    super.createChildren();
    this.effect = this.$roleBox.addChild(new Box());
    this.icon = this.addChild(new Image());
    this.icon.anchorX = 0.5;
    this.icon.anchorY = 1;
    // Picture sizes vary, so the icon is fitted again whenever a new skin has loaded.
    this.icon.on('loaded', this, this.fitIcon);
  }

  protected override get $layerParts() {
    const { $txtName: txtName, $imgNameBg: imgNameBg, icon, $title: title } = this;
    return { mapLayerLabel: [txtName], mapLayerImg: [imgNameBg, icon, title.picture], mapLayerEff: [title.effect] };
  }

  /** Cells of one type stand in for each other. */
  getNpcType(): number {
    return npcTypes.usual;
  }

  /** Shows the figure of `npcCfg`. */
  onEnter() {
    this.refresh();
  }
  refresh() {
    // Everything optional is emptied first, since the two looks fill different parts: a
    // townsperson without an icon would otherwise keep the icon of the one before.
    this.$showName('');
    this.takeScale();
    this.icon.skin = '';
    this.$title.show(0, 0);
    if (this.pedestal) this.pedestal.visible = false;
    if (this.npcCfg.npcType === npcTypes.thumbs) this.showBestPlayer();
    else this.showTownsperson();
  }
  /** Frees its animations, before it waits to be used again. */
  onRecover() {
    this.roleView?.destroy();
    ZkUtil.playSimpleVmc(this.effect, null);
  }
  override destroy(destroyChildren = true) {
    // A second call must not release the animations again.
    if (!this.destroyed) this.onRecover();
    super.destroy(destroyChildren);
  }

  /**
   * These parts are placed with the cell's own x and y, not relative to it, so its scale has to be
   * applied by hand. With y 400 and scale 0.5 the name goes to 400 - 190 * 0.5 = 305.
   */
  override updateLayerPos() {
    const { x, y, scaleY, $txtName: txtName, $imgNameBg: imgNameBg, icon, $title: title } = this;
    txtName.pos(x, y - OVER.name * scaleY);
    imgNameBg.pos(x, y - OVER.plate * scaleY);
    icon.pos(x, y - OVER.icon * scaleY);
    title.picture.pos(x, y - OVER.title * scaleY);
    title.effect.pos(x, y - OVER.titleEffect * scaleY);
  }

  protected takeScale() {
    // The zoom is a percentage: 150 gives 1.5, while zero or less means natural size.
    const scale = this.npcCfg.modelZoom > 0 ? this.npcCfg.modelZoom / 100 : 1;
    this.scale(scale, scale);
    this.$scaleParts(scale);
  }
  protected makeRoleView(): RoleBaseView {
    this.roleView ??= this.$roleBox.addChild(new RoleBaseView(MAIN_TIMER, QUALITY));
    this.roleView.y = this.height;
    return this.roleView;
  }

  private showTownsperson() {
    const { name, icon, effect, spineId, dezarSpineId } = this.npcCfg;
    Object.assign(this.$txtName, usualInk);
    this.$showName(name);
    if (icon) this.icon.skin = `art/res/buttons2/${icon}.png`;
    ZkUtil.playSimpleVmc(this.effect, effect && ResourceNames.getEffectUrl(effect), 0, 0, 1, true);
    // An effect takes the place of the figure; the two are not shown together.
    if (effect) this.roleView?.destroy();
    else this.makeRoleView().LoadRes(spineId, dezarSpineId);
  }
  private showBestPlayer() {
    const player = ThumbsModel.ins.getThumbsTargetInfo(Number(this.npcCfg.extraParams));
    // The statue vanishes while nobody holds its rank, and returns on a later refresh once
    // somebody does.
    this.visible = player !== null;
    Object.assign(this.$txtName, bestPlayerInk);
    this.pedestal ??= this.makePedestal();
    this.pedestal.visible = true;
    if (!player) return;
    const { skinDisguise, deZarType, titleDisguise, nickName } = player;
    this.makeRoleView().LoadRes(DisguiseControl.ins.getSpineByDezar(skinDisguise, deZarType));
    this.$showName(nickName);
    this.$title.show(titleDisguise, deZarType);
  }

  private makePedestal(): Image {
    // Index 0 puts the pedestal behind the figure, although it is made later.
    const pedestal = this.addChildAt(new Image('res/unpack/liantai.png'), 0);
    pedestal.anchorX = 0.5;
    pedestal.pos(this.width / 2, this.height - PEDESTAL_HEIGHT);
    return pedestal;
  }
  private fitIcon() {
    ZkUtil.setImageSize(this.icon, ICON_SIZE, ICON_SIZE);
  }
  private onClick() {
    MainTopControl.ins.gotoAndInteractNpc(this.npcCfg.id);
  }
}
