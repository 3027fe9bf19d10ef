/*
 * Looks up the notice text that belongs to an artifact quality.
 */
import { ServerNoticeCfgObj } from 'ResourceSystem/data/ServerNoticeCfgObj';

/** From quality 1. */
const QUALITY_NOTICES = [1000512, 1000513, 1000514, 1000515, 1000516, 1000517, 1000518];

export class ArtifactUtils {
  static getQualityI18(quality: number): string | undefined {
    // Quality 1 reads index 0; 0 or 8 finds nothing and gives undefined.
    const notice = QUALITY_NOTICES[quality - 1];
    return notice ? ServerNoticeCfgObj.ins.getCfgById(notice).value : undefined;
  }
}
