import { ThumbsControl } from 'com/game/thumbs/ThumbsControl';
import { ThumbsModel } from 'com/game/thumbs/ThumbsModel';
import { amount, dialog, type Screens, say } from '../kit';

const ThumbsMainPanel = dialog(({ watch }, place: number) => {
  const { thumbsProtocol } = watch(ThumbsControl.ins, 'ON_INFO_CHANGE');
  const player = ThumbsModel.ins.getThumbsTargetInfo(place);
  if (!player) return null;
  const { playerId: id, nickName, skinDisguise, deZarType, battleScore, thumbsupTimes } = player;
  const canLike = ThumbsModel.ins.isCanThumbs(id);
  return {
    title: say('英雄雕像', 'Statue'),
    lines: [
      {
        rank: place,
        name: nickName,
        // A skin brings a head of its own.
        head: { id, headDisguise: skinDisguise, dezarType: deZarType },
        note: `♥ ${thumbsupTimes}`,
        value: amount(battleScore),
      },
    ],
    buttons: [
      {
        label: canLike ? say('点赞', 'Like') : say('已点赞', 'Liked'),
        enabled: canLike,
        tap: () => thumbsProtocol.cmThumbsUp(id),
      },
    ],
  };
});

export default { 'sub.thumbs.view.ThumbsMainPanel': ThumbsMainPanel } satisfies Screens;
