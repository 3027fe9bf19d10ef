/*
 * Sends the artifact requests: each method pairs one message class with its fields and passes them
 * to the inherited request. Nothing is returned or stored here.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import {
  CM_ActivateArtifact,
  CM_ArtifactDrawRecord,
  CM_DrawArtifact,
  CM_UpgradeArtifact,
  CM_WearOrTakeOffArtifact,
} from 'com/zkProtocol/artifact';
import { single } from 'engine';
import { ArtifactModel } from '../model/ArtifactModel';

export class ArtifactProtocol extends BaseProtocol {
  static get ins() {
    return single(ArtifactProtocol);
  }

  Req_CM_ArtifactDrawRecord() {
    this.request(CM_ArtifactDrawRecord);
  }
  Req_CM_ActivateArtifact(id: number) {
    this.request(CM_ActivateArtifact, { id });
  }
  Req_CM_UpgradeArtifact(id: number) {
    this.request(CM_UpgradeArtifact, { id });
  }
  Req_CM_DrawArtifact() {
    // The flag is worked out at the call: true while freeTimes is at least 1, false at 0, so the
    // model must be up to date first.
    this.request(CM_DrawArtifact, {}, ArtifactModel.ins.freeTimes > 0);
  }
  Req_CM_WearOrTakeOffArtifact(id: number, wear: boolean) {
    this.request(CM_WearOrTakeOffArtifact, { id, wear });
  }
}
