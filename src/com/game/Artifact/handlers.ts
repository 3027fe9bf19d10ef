/*
 * Carries the contents of three artifact messages into ArtifactModel, whose setters and methods
 * store them and tell the listeners.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_Artifact, SM_ArtifactDrawRecord, SM_ArtifactDrawResult } from 'com/zkProtocol/artifact';
import { ArtifactModel } from './model/ArtifactModel';

export class SM_ArtifactHandler extends BaseHandler<SM_Artifact> {
  override action() {
    const { freeTimes, counter, artifactList } = this.message;
    // Each of these assignments fires its own event at once, so listeners to the first two still
    // see the previous artifact list.
    ArtifactModel.ins.freeTimes = freeTimes;
    ArtifactModel.ins.nextRewardNeedTimes = counter;
    ArtifactModel.ins.initArtifactInfo(artifactList);
  }
}

export class SM_ArtifactDrawRecordHandler extends BaseHandler<SM_ArtifactDrawRecord> {
  override action() {
    ArtifactModel.ins.setRollLog(this.message.drawRecordList);
  }
}

export class SM_ArtifactDrawResultHandler extends BaseHandler<SM_ArtifactDrawResult> {
  override action() {
    ArtifactModel.ins.setRollResult(this.message.resultList);
  }
}
