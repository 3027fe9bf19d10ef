import { UserObj } from 'com/game/model/UserObj';
import { PushGiftControl } from 'com/game/pushGift/control/PushGiftControl';
import { PushGiftCfgObj } from 'com/game/pushGift/model/PushGiftCfgObj';
import { PushGiftModel } from 'com/game/pushGift/model/PushGiftModel';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Box, timer } from 'engine';
import type { MainInterfaceTopUI } from '../MainInterfaceTopUI';

const LOCK_TIME = 2000;

/** The moment of a new level: light around the character, and no taps meanwhile. */
export class LevelUp {
  constructor(private readonly view: MainInterfaceTopUI) {}

  onLevelUp() {
    const { upgradeEff1, upgradeEff2, upgradeEff3, roleBox } = this.view;
    this.view.setLock(true, 'level');
    timer.once(LOCK_TIME, this, this.unlock);
    play(upgradeEff1, 'upgrade_1', -10, 360);
    play(upgradeEff2, 'upgrade_2', 6, 10);
    timer.once(1000, this, play, [roleBox, 'upgrade_3', -10, -30], false);
    timer.once(1500, this, play, [upgradeEff3, 'upgrade_success'], false);
    this.askForGift();
  }

  destroy() {
    timer.clearAll(this);
  }

  private unlock() {
    this.view.setLock(false, 'level');
  }

  private askForGift() {
    const gift = PushGiftCfgObj.ins.getPushGiftCfgByEventId(PushGiftModel.LEVEL_GIFTPACK);
    if (gift?.values === UserObj.ins.playerInfo.level) PushGiftControl.ins.reqAddGift(PushGiftModel.LEVEL_GIFTPACK);
  }
}

function play(box: Box, effect: string, x = 0, y = 0) {
  ZkUtil.playSimpleVmc(box, ResourceNames.getEffectUrl(effect), x, y);
}
