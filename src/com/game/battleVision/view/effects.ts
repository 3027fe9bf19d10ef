import { EffectShowCfgObj } from 'ResourceSystem/data/EffectShowCfgObj';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { Handler, Loader, loader, type Sprite } from 'engine';
import { TimerType } from '../constant/codes';

const FACING_RIGHT = 90;

interface Playing {
  /** It repeats until its caller recovers it. */
  loop?: boolean;
  /** -1 mirrors the effect and its place. */
  side?: number;
  /** Runs when an effect that does not repeat has ended, or has turned out to have no file. */
  done?: Handler | null;
}

/** Plays a row of EFFECTSHOWRESOURCE at the row's place and scale; null without a row. Played once, it clears itself away. */
export function playEffect(id: number, parent: Sprite, { loop = false, side = 1, done = null }: Playing = {}) {
  const row = EffectShowCfgObj.ins.GetCfgById(id);
  if (!row) return null;
  const url = ResourceNames.getSkillEffectUrl(row.resPath);
  const player = parent.addChild(VMCView.createVMC(TimerType.DUNGEON));
  player.pos(row.pivotX * side, row.pivotY);
  player.roleScale = Number(row.scale) || 1;
  player.actCompleteCallBack = done;
  player.updatePose(url, FACING_RIGHT * side, null, loop, !loop, !loop);
  if (!loop) endWithoutFile(player);
  return player;
}

/** Ends the effects that still play in a box. */
export function clearEffects(box: Sprite) {
  for (let i = box.childCount - 1; i >= 0; i--) {
    const child = box.getChildAt(i);
    if (child instanceof VMCView) child.recover();
  }
}

/** A play whose file cannot be had would never end by itself. */
export function endWithoutFile(player: VMCView) {
  const url = player.resUrl;
  if (!Loader.getRes(url)) loader.load(url, Handler.create(null, endIfMissing, [player, url]), null, 'atlas');
}

function endIfMissing(player: VMCView, url: string) {
  if (Loader.getRes(url) || player.resUrl !== url) return;
  const done = player.actCompleteCallBack;
  player.recover();
  done?.run();
}
