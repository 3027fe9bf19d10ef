import { VideoRewardControl } from 'com/game/videoReward/control/VideoRewardControl';
import { VideoRewardCfgObj } from 'com/game/videoReward/model/VideoRewardCfgObj';
import { VideoRewardModel } from 'com/game/videoReward/model/VideoRewardModel';
import { type Button, type Screen, say } from '../kit';

/** Plays a function's video, and shows how many are left today. */
export function videoButton(
  { watch }: Pick<Screen, 'watch'>,
  functionId: number,
  label = say('观看', 'Watch'),
): Button {
  const times = watch(VideoRewardModel.ins, 'UPDATE_INFO').funcInfoVo(functionId)?.times ?? 0;
  const left = (VideoRewardCfgObj.ins.getCfgByFuncId(functionId)?.num ?? 0) - times;
  return { label: `${label} (${left})`, enabled: left > 0, tap: () => VideoRewardControl.ins.reqVideo(functionId) };
}
