import { miniBridge, Params, PlatformConch, PlatformWechat } from 'app';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { MapControl } from 'com/game/map/control/MapControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Browser, stage } from 'engine';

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
/** An advert is on its way for so long, and the game can still be pressed. */
const COMING_MS = 10_000;

let silentSince = 0;

/** Runs `watched` once the player has seen an advert to its end, and at once if he holds a card. */
export function playAdvert(use: AdvertUse, watched: () => void) {
  if (GiftBagModel.ins.isActiveLiftCard() || GiftBagModel.ins.hasMonthCard()) return watched();
  if (Browser.native && Params.isHwPlat) {
    if (!isAppCD()) PlatformConch.ins.playAppAdVideo(watched, use.label, resumeMusic, stopMusic);
    return;
  }
  const unit = unitOfHost(use.functionId);
  const bridge = (unit !== undefined && miniBridge()) || PlatformWechat.ins;
  bridge.playAdVideo(watched, unit ?? use.defaultUnit, resumeMusic, stopMusic);
}

function stopMusic() {
  GSoundManager.isAdvertOn = true;
  MapControl.ins.onHideMusic();
  silentSince = Browser.now();
  stage.on('mousedown', null, checkIsOver);
}
function resumeMusic() {
  stage.off('mousedown', null, checkIsOver);
  GSoundManager.isAdvertOn = false;
  MapControl.ins.onShowMusic();
}
/** Not every host tells each end. Whoever can press the game sees no advert. */
function checkIsOver() {
  if (Browser.now() - silentSince > COMING_MS) resumeMusic();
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
