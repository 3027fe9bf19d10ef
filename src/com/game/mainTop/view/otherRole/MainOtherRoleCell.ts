/*
 * Draws one other player: a figure inside the cell, and name, alliance and titles that are handed
 * to shared layers of the scene. `setRoleInfo` fills in who he is, and `updateView` then copies
 * place, direction and walk from the record the cell is bound to. Because the labels lie outside
 * the cell, `updateLayerPos` has to place them from the cell's own x and y. A cell outlives its
 * player: after `onRecover` it waits without a record until it is bound and filled again.
 */
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import type { BackgroundVO } from 'com/zkProtocol/background';
import { Handler, Image, type Label } from 'engine';
import { DragTestHandler } from '../dragTest/DragTestHandler';
import { roleAnimations } from '../mainRole/MainRoleSpineType';
import { centred, makeText, NamedSceneItem } from '../scene/NamedSceneItem';
import type { MainOtherRoleData } from './MainOtherRoleData';

const { stand, walk } = roleAnimations;
const [MAIN_TIMER, QUALITY] = [1, 2];
/**
 * The figure stands at this depth in the cell and the cell is anchored at its bottom, so the
 * cell's y is the ground under the feet.
 */
export const CELL_HEIGHT = 180;
/** Setting: size of other players in percent. */
const SIZE = 200601;
const PLATE_HEIGHT = 28;
const inks = { fontSize: 20, color: '#8cfeff', strokeColor: '#0F6398' };
/** Heights over the ground; a title moves up for the alliance. */
const OVER = { name: 110, alliance: 135, title: 135, titleOverAlliance: 155, effect: 10 };

/** Another player who walks about in the scene. */
export class MainOtherRoleCell extends NamedSceneItem {
  declare mainOtherRoleData: MainOtherRoleData | null;
  declare private roleView: RoleBaseView;
  declare private txtAlliance: Label;
  declare private imgRebirth: Image;
  declare private isRight: boolean;
  declare private isMoving: boolean;

  /**
   * The fields above are only declared and get their first values here. An initializer on the
   * field would run after the base constructor and overwrite what that had already set.
   */
  protected override $initFields() {
    super.$initFields();
    this.mainOtherRoleData = null;
    // Has to agree with the unflipped box, since `setDir` does nothing when the direction seems
    // unchanged.
    this.isRight = true;
    this.isMoving = false;
  }

  protected override createChildren() {
    super.createChildren();
    this.roleView = this.$roleBox.addChild(new RoleBaseView(MAIN_TIMER, QUALITY));
    this.roleView.y = CELL_HEIGHT;
    this.txtAlliance = this.addChild(makeText());
    this.imgRebirth = this.addChild(centred(new Image()));
    Object.assign(this.$txtName, inks);
    Object.assign(this.txtAlliance, inks, { width: 200, align: 'center' });
    this.$imgNameBg.height = PLATE_HEIGHT;
  }

  protected override initialize() {
    super.initialize();
    this.anchorX = 0.5;
    this.anchorY = 1;
    this.setSize(0, CELL_HEIGHT);
    this.mouseEnabled = false;
    // The setting is in percent: 80 gives a scale of 0.8. The parts in the shared layers need it
    // separately.
    const scale = ConfigValueHelper.getNumber(SIZE) / 100;
    this.scale(scale, scale);
    this.$scaleParts(scale);
    if (DragTestHandler.isSwitchedOn) this.addMarker();
  }

  /**
   * Sorts the parts by the layer they are drawn in: texts, pictures and effects each have their
   * own.
   */
  protected override get $layerParts() {
    const { $txtName: txtName, txtAlliance, imgRebirth, $imgNameBg: imgNameBg, $title: title } = this;
    return {
      mapLayerLabel: [txtName, txtAlliance],
      mapLayerImg: [imgRebirth, imgNameBg, title.picture],
      mapLayerEff: [title.effect],
    };
  }

  setRoleInfo(player: BackgroundVO | null) {
    // Without data the cell keeps whatever it showed before.
    if (!player) {
      console.log('数据不存在？');
      return;
    }
    const { nickName, allianceName, alliancePosition, rebirthLv, titleDisguise, dezarType, skinDisguise } = player;
    // The map has text keys, so the number is converted first; an unknown position adds nothing
    // after the alliance's name.
    const office = AllianceModel.ins.alliancePosNameMap.get(String(alliancePosition)) ?? '';
    const rebirthTitle = ConvertResourceCfgObj.ins.GetInfoById(rebirthLv)?.icon3;
    this.$showName(nickName);
    this.txtAlliance.text = allianceName && `[${allianceName}]${office}`;
    this.imgRebirth.skin = rebirthTitle ? `art/res/title/${rebirthTitle}.png` : '';
    this.$title.show(titleDisguise, dezarType);
    this.roleView.Clear();
    const figure = DisguiseControl.ins.getMainSpineByDezar(skinDisguise, dezarType);
    // `playMove` reads `isMoving` when it is called, so the figure takes up the state of that
    // moment, not the one in which loading began.
    this.roleView.LoadRes(figure, 0, false, Handler.create(this, this.playMove));
  }

  /** True faces right. */
  setDir(isRight: boolean) {
    // `updateView` comes here on every tick, so an unchanged direction ends at once. Only the box
    // with the figure is mirrored.
    if (isRight === this.isRight) return;
    this.isRight = isRight;
    this.$roleBox.scaleX = isRight ? 1 : -1;
  }
  setIsMoving(isMoving: boolean) {
    // Without this check the walk animation would start afresh on every tick.
    if (isMoving === this.isMoving) return;
    this.isMoving = isMoving;
    this.playMove();
  }
  /** Takes place and walk from its record. */
  updateView() {
    // A cell that waits to be used again has no record.
    if (!this.mainOtherRoleData) return;
    const { curPosX, isMoveRight, isMoving } = this.mainOtherRoleData;
    this.x = curPosX;
    this.setDir(isMoveRight);
    this.setIsMoving(isMoving);
  }
  /** Frees its figure, before it waits to be used again. */
  onRecover() {
    this.roleView.destroy();
  }
  override destroy(destroyChildren = true) {
    if (!this.destroyed) this.onRecover();
    super.destroy(destroyChildren);
  }

  override updateLayerSort() {
    super.updateLayerSort();
    // Index 0 is the very back, so when several cells do this in turn, the last one ends up behind
    // the others.
    MainTopControl.ins.mainTopBox!.mapOtherRole.addChildAt(this, 0);
  }
  override updateLayerPos() {
    const { x, y, $txtName: txtName, txtAlliance, imgRebirth, $imgNameBg: imgNameBg, $title: title } = this;
    // The plain width ignores the scale, so it is multiplied in before the parts are lined up.
    const nameWidth = txtName.width * txtName.scaleX;
    const rebirthWidth = imgRebirth.width * imgRebirth.scaleX;
    // Title and name stand side by side, together in the middle.
    const left = x - (rebirthWidth + nameWidth) / 2;
    // With x at 500, a title 60 wide and a name 100 wide, the left edge is 420, the title's middle
    // 450 and the name's 530. A title of width 0 leaves the name centred on x.
    imgRebirth.pos(left + rebirthWidth / 2, y - OVER.name);
    txtName.pos(left + rebirthWidth + nameWidth / 2, y - OVER.name);
    imgNameBg.pos(txtName.x, txtName.y);
    txtAlliance.pos(x, y - OVER.alliance);
    const titleY = y - (txtAlliance.text ? OVER.titleOverAlliance : OVER.title);
    title.picture.pos(x, titleY);
    title.effect.pos(x, titleY - OVER.effect);
  }

  private playMove() {
    this.roleView.PlayAnimeByIndex(this.isMoving ? walk : stand, true);
  }
  private addMarker() {
    const marker = this.addChild(centred(new Image('skins/bg_black.png')));
    marker.setSize(5, 300);
    // From the middle of the cell, a bar of 300 reaches 60 beyond both ends of the cell's 180.
    marker.y = CELL_HEIGHT / 2;
  }
}
