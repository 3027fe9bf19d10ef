import { GameParams } from 'com/game/GameParams';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { PlayerLevelTitleItemUI } from 'com/ui/commonItems';
import { ClassUtils, Handler, loader, type Texture } from 'engine';

const FIRST = 0;

/** The picture of a rebirth stage. */
export class PlayerLevelTitleItem extends PlayerLevelTitleItemUI {
  /** The picture that was asked for last. */
  declare private $url: string;

  /** A stage that does not exist changes nothing. */
  SetTitle(stageId: number) {
    const stage = ConvertResourceCfgObj.ins.GetInfoById(stageId);
    if (!stage) return;
    this.$url = GameParams.getGradeImg(stage.id);
    loader.load(this.$url, Handler.create(this, this.$show, [this.$url]), null, 'image', FIRST);
  }

  private $show(url: string, picture?: Texture) {
    if (!picture || url !== this.$url || this.destroyed) return;
    this.imgTitle.source = picture;
    if (this.imgTitle.measureWidth > 0) this.width = this.imgTitle.measureWidth;
  }
}

ClassUtils.register('com.game.player.view.PlayerLevelTitleItem', PlayerLevelTitleItem);
