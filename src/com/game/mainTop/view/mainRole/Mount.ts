import type { CHITAGUARDLEVELRESOURCE } from 'ResourceSystem/csv';
import { ChitaGuardLevelResourceCfgObj } from 'ResourceSystem/data/ChitaGuardLevelResourceCfgObj';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { HorseModel } from 'com/game/horse/HorseModel';
import { Sprite } from 'engine';

/** What the character rides. */
export class Mount extends Sprite {
  private player: VMCView | null = null;

  /** The mount as it is at its present level. */
  get row(): CHITAGUARDLEVELRESOURCE | undefined {
    const { ins } = HorseModel;
    const id = ins.getHorseId();
    return ChitaGuardLevelResourceCfgObj.ins.getCfg(id, ins.getHorseLevel(id));
  }

  play({ RideSpine, rideScale }: CHITAGUARDLEVELRESOURCE, pose: number) {
    this.player ??= this.addChild(VMCView.createVMC());
    this.scale(Number(rideScale), Number(rideScale));
    const url = `art/res/frameAnime/horse/${RideSpine}/${pose}.json`;
    if (this.player.url === url) return;
    this.player.updatePose(url, 90, null, true);
    this.player.play();
  }
  clear() {
    this.player?.recover();
    this.player = null;
  }
}
