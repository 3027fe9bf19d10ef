import { ObjectresourceCfgObj } from 'ResourceSystem/data/ObjectresourceCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { DisguiseControl } from 'com/game/disguise/DisguiseControl';
import { UserObj } from 'com/game/model/UserObj';
import { otherPlayerInfoProtocal } from 'com/game/otherPlayerInfo/protocal/otherPlayerInfoProtocal';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { RoleHeadItemUI } from 'com/ui/commonItems';
import type { PlayerHeadVO } from 'com/zkProtocol/disguise';
import { ClassUtils, Sprite } from 'engine';

const USUAL_HEAD = 'skins/skins_head.png';
const OWN_SOUL = -1;
const NO_PLAYER = -1;

/** A round head in its frame: of the player, of another one, of a monster or a guard. */
export class RoleHeadItem extends RoleHeadItemUI {
  /** Taps open nothing. */
  declare isAt: boolean;
  declare private playerId: long | null;
  declare private serverId: number;
  /** Address of the picture that the player has brought himself, while it shows or is on its way. */
  declare private $ownPicture: string;
  declare private $circle: Sprite;

  protected override $initFields() {
    super.$initFields();
    this.isAt = false;
    this.playerId = null;
    this.serverId = 0;
    this.$ownPicture = '';
  }

  protected override initialize() {
    super.initialize();
    this.$circle = new Sprite();
    this.ui_icon.mask = this.$circle;
    this.ui_icon.on('resize', this, this.$drawCircle);
    this.ui_icon.on('missing', this, this.$onMissing);
    this.$drawCircle();
  }

  /** Taps on the head of another player show his details. */
  updateInfo(playerId: long | null, headId = 0, headUrl = '', dezarId = OWN_SOUL, serverId = 0) {
    this.playerId = playerId;
    this.serverId = serverId;
    if (playerId) this.on('click', this, this.$onTap);
    else this.off('click', this, this.$onTap);
    const { ins } = DisguiseControl;
    const soul = dezarId === OWN_SOUL ? PlayerModel.ins.dezarId : dezarId;
    const picture = ins.getHeadById(headId, soul);
    this.$ownPicture = picture ? '' : headUrl;
    // The usual head stays until the player's own picture has come.
    this.ui_icon.skin = picture || USUAL_HEAD;
    if (this.$ownPicture) this.ui_icon.skin = this.$ownPicture;
    this.ui_bg.skin = ins.getHeadBgById(headId);
  }
  /** The player as he looks now. */
  updateRole() {
    this.updateInfo(null, DisguiseControl.ins.model.currHead, UserObj.ins.headUrl);
  }
  updateInfoByVO(playerId: long, { currHead, headUrl, dezarType }: PlayerHeadVO, serverId = 0) {
    this.updateInfo(playerId, currHead, headUrl, dezarType, serverId);
  }

  updateMonsterInfo(monsterId: number) {
    this.$showOther(`art/res/head/${ObjectresourceCfgObj.ins.getElement(monsterId)?.bossIcon}.png`);
  }
  updateGuard(itemId: number) {
    this.$showOther(BagCfgObj.ins.getIconById(itemId));
  }
  clearHeadIcon() {
    this.ui_icon.skin = '';
  }

  private $showOther(picture: string) {
    this.ui_icon.skin = picture;
    this.serverId = NO_PLAYER;
  }

  /** Such a picture may have gone from where it was. */
  private $onMissing() {
    if (this.ui_icon.skin !== this.$ownPicture) return;
    this.$ownPicture = '';
    this.ui_icon.skin = USUAL_HEAD;
  }

  private $onTap() {
    if (this.isAt || this.serverId === NO_PLAYER || !this.playerId) return;
    otherPlayerInfoProtocal.ins.ReqPlayerInfo(this.playerId, this.serverId);
  }

  private $drawCircle() {
    const { width, height } = this.ui_icon;
    this.$circle.graphics.clear();
    this.$circle.graphics.drawCircle(width / 2, height / 2, width / 2, '#ffffff');
  }
}

ClassUtils.register('com.game.player.view.RoleHeadItem', RoleHeadItem);
