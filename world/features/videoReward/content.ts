import { content, diamonds, type SourceRow, say } from '../../content/declare';

export const BOX_VIDEO_FUNCTION = 30084;
export const WAIT_NOTICE = 1003906;
const [DAILY_GIFT_ADVERT, MASS_HUNT_ADVERT] = [30078, 31007];

/** Makes a function's button a video button: five times a day, half a minute apart, unless `more` says otherwise. */
export function videoRow(functionId: number, more: SourceRow<'ADVERTISEMENTRESOURCE'> = {}) {
  const units = {
    adId: `wechat-${functionId}`,
    qqadId: `qq-${functionId}`,
    aliAdId: `alipay-${functionId}`,
    tiktokAdId: `tt-${functionId}`,
  };
  return { id: functionId, buttonId: functionId, num: 5, cd: 30, privilegeCd: 5, ...units, ...more };
}

export default content({
  tables: {
    ADVERTISEMENTRESOURCE: [
      videoRow(BOX_VIDEO_FUNCTION, { consume: [diamonds(10)] }),
      videoRow(DAILY_GIFT_ADVERT),
      videoRow(MASS_HUNT_ADVERT),
    ],
  },
  notices: {
    [WAIT_NOTICE]: say('请${0}秒后再观看', 'Please wait ${0} s for the next video'),
  },
});
