import { BattleScoreNumImg } from 'com/game/attribute/view/BattleScoreNumImg';
import { gameBus } from 'com/game/common/data/gameBus';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import type { PlayerInfo } from 'com/game/info/PlayerInfo';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { Zk_MainTopBigItemMainUI } from 'com/ui/Zk_MainTopBigItemMainUI';
import { ClassUtils } from 'engine';

// The layout finds it by its name.
import 'com/game/player/view/RoleHeadItem';

/** The player in the top bar: head, name and battle score. */
export class MainTopBigItemMain extends Zk_MainTopBigItemMainUI {
  declare isInit: boolean;
  /** The record that it follows. */
  declare private _info: PlayerInfo | null;
  declare private battleScoreImgNumber: BattleScoreNumImg;

  protected override $initFields() {
    super.$initFields();
    this.isInit = false;
    this._info = null;
  }

  protected override initialize() {
    super.initialize();
    this.battleScoreImgNumber = this.battleScoreNum.addChild(new BattleScoreNumImg());
    this.iconHead.on('click', this, this.openSettings);
  }

  initView() {
    if (this.isInit) return;
    this.isInit = true;
    this.txtTitle.text = '';
    this.txtBattleScore.text = '';
    this.info = UserObj.ins.playerInfo;
  }

  get info(): PlayerInfo {
    return UserObj.ins.playerInfo;
  }
  set info(player: PlayerInfo) {
    this._info = player;
    gameBus.on('HEAD_PIC_CHANGE', this, this.updateHeadIcon);
    DisguiseControl.ins.on('UPDATE_INFO', this, this.updateHeadIcon);
    SettingControl.ins.on('UPDATE_DEZAR_INFO', this, this.updateHeadIcon);
    player.on('update_player_name', this, this.setPlayerNick);
    player.on('update_dezar_soul', this, this.updateHeadIcon);
    player.on('update_lv_effect', this, this.updateHeadIcon);
    player.on('UPDATE_BATTLE_SCORE', this, this.updateBattleScore);
    this.update();
  }

  update() {
    if (!this._info) return;
    this.setPlayerNick();
    this.updateHeadIcon();
    this.updateBattleScore();
  }
  setPlayerNick() {
    this.nameText.text = this.info.playerName ?? '';
  }
  updateHeadIcon() {
    this.iconHead.updateRole();
  }

  private updateBattleScore() {
    this.battleScoreImgNumber.setValue(this.info.fightPower.toNumber(), 0);
  }
  private openSettings() {
    SettingControl.ins.openSettingMainPanel();
  }
}

ClassUtils.register('com.game.mainTop.view.MainTopBigItemMain', MainTopBigItemMain);
