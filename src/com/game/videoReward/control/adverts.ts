import { miniBridge, Params, PlatformConch, PlatformWechat } from 'app';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { MapControl } from 'com/game/map/control/MapControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Browser } from 'engine';

export interface AdvertUse {
  /** Its row names the advert unit of each mini-game host. */
  functionId: number;
  /** What the phone app knows it by. */
  label: string;
  /** For other hosts, and where there is no row. */
  defaultUnit: string;
}

/** "Wait so many seconds". */
export const WAIT_NOTICE = 1003906;
const APP_LOCK_SECONDS = 10;

/** Runs `watched` once the player has seen an advert to its end, and at once if he holds a card. */
export function playAdvert(use: AdvertUse, watched: () => void) {
  if (GiftBagModel.ins.isActiveLiftCard() || GiftBagModel.ins.hasMonthCard()) return watched();
  const resumeMusic = () => {
    GSoundManager.isAdvertOn = false;
    MapControl.ins.onShowMusic();
  };
  const stopMusic = () => {
    GSoundManager.isAdvertOn = true;
    MapControl.ins.onHideMusic();
  };
  if (Browser.native && Params.isHwPlat) {
    if (!isAppCD()) PlatformConch.ins.playAppAdVideo(watched, use.label, resumeMusic, stopMusic);
    return;
  }
  const unit = unitOfHost(use.functionId);
  const bridge = (unit !== undefined && miniBridge()) || PlatformWechat.ins;
  bridge.playAdVideo(watched, unit ?? use.defaultUnit, resumeMusic, stopMusic);
}

function unitOfHost(functionId: number): string | undefined {
  const row = VideoRewardCfgObj.ins.getCfgByFuncId(functionId);
  if (Browser.onAlipayMiniGame) return row?.aliAdId;
  if (Browser.ttMiniGame) return row?.tiktokAdId;
  if (Browser.onQQMiniGame) return row?.qqadId;
  return Browser.onMiniGame ? row?.adId : undefined;
}

/** All adverts of the phone app share one lock. */
function isAppCD(): boolean {
  const secondsLeft = ZkUtil.disableBtn('videoRewardPlay', APP_LOCK_SECONDS);
  if (secondsLeft > 0) NoticeControl.ins.noticeConfig(WAIT_NOTICE, [Math.floor(secondsLeft)]);
  return secondsLeft > 0;
}
