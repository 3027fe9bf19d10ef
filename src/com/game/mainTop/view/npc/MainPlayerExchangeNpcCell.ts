/*
 * Shows a martial soul hammering at a desk, for the player to switch to. Entering subscribes to
 * changes of soul and of disguise, and either one rebuilds both figure and desk. The desk is
 * handled through the main scene box and not as a child of this cell, so recovery has to remove it
 * separately.
 */
import { SpineCfgObj } from 'ResourceSystem/data/SpineCfgObj';
import type { RoleBaseView } from 'com/game/battleVision/view/RoleBaseView';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { Handler } from 'engine';
import { roleAnimations } from '../mainRole/MainRoleSpineType';
import { placeDesk, removeDesk } from '../scene/desk';
import { MainNpcCell } from './MainNpcCell';
import { npcTypes } from './npcTypes';
import { soulFigure } from './soulFigure';

const { hammer } = roleAnimations;
/** The frames of this martial soul do not stand in the middle. */
const OFF_CENTRE = { dezarId: 3, x: 5 };

/** A martial soul that the player could be instead, at work at its own desk. */
export class MainPlayerExchangeNpcCell extends MainNpcCell {
  declare private desk: RoleBaseView | null;

  constructor() {
    // The cell is lower than the usual 250, and the role view follows, since its y is taken from
    // the height.
    super(120, 180);
  }

  protected override $initFields() {
    super.$initFields();
    this.desk = null;
  }

  override getNpcType(): number {
    return npcTypes.playerExchange;
  }
  override onEnter() {
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.setRoleAni);
    DisguiseControl.ins.on('UPDATE_INFO', this, this.setRoleAni);
    super.onEnter();
  }
  override refresh() {
    this.$showName('');
    this.takeScale();
    this.setRoleAni();
  }
  override onRecover() {
    SettingControl.ins.off('UPDATE_DEZAR_INFO', this, this.setRoleAni);
    DisguiseControl.ins.off('UPDATE_INFO', this, this.setRoleAni);
    super.onRecover();
    this.removeDesk();
  }

  private setRoleAni() {
    const dezarId = Number(this.npcCfg.extraParams);
    const figure = soulFigure(dezarId);
    const role = this.makeRoleView();
    role.Clear();
    const hasFrames = Boolean(SpineCfgObj.ins.GetFramePathById(figure));
    // Written on every call, zero included, so a reused cell loses the shift of soul 3.
    role.x = hasFrames && dezarId === OFF_CENTRE.dezarId ? OFF_CENTRE.x : 0;
    role.LoadRes(
      figure,
      0,
      false,
      Handler.create(null, () => role.PlayAnimeByIndex(hammer, true)),
    );
    // The old desk goes first; once `desk` is overwritten, nothing here could remove it any more.
    this.removeDesk();
    this.desk = placeDesk(MainTopControl.ins.mainTopBox!, dezarId, hammer);
  }
  private removeDesk() {
    removeDesk(MainTopControl.ins.mainTopBox!, this.desk);
    this.desk = null;
  }
}
