/*
 * Each answer goes into the shared `ThumbsModel` before `ThumbsControl` raises ON_INFO_CHANGE, so
 * a listener that reads the model finds the new data.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { SM_LoadThumbsUp, SM_ThumbsTargetInfo } from 'com/zkProtocol/thumbs';
import { ThumbsControl } from './ThumbsControl';
import { ThumbsModel } from './ThumbsModel';

export class SM_LoadThumbsUpHandler extends BaseHandler<SM_LoadThumbsUp> {
  override action() {
    ThumbsModel.ins.smLoadThumbsUp = this.message;
    ThumbsControl.ins.event('ON_INFO_CHANGE');
  }
}

export class SM_ThumbsTargetInfoHandler extends BaseHandler<SM_ThumbsTargetInfo> {
  override action() {
    ThumbsModel.ins.setThumbsTargetInfo(this.message);
    ThumbsControl.ins.event('ON_INFO_CHANGE');
    // Comes last, when the model already holds the target info.
    ThumbsControl.ins.tryToOpenThumbsFirstShowPanel();
  }
}
