import type { SM_RuneBoxInfo } from 'com/zkProtocol/runebox';
import { EventDispatcher, pending, single } from 'engine';

/**
 * Raises "UP_RUNEBOXINFO", "UP_TALENTINFO", "UP_AUTO_START" (flag: runs by itself) and "UP_AUTO_COMPONENT" (flag: has
 * finished and waits).
 */
export class RuneModel extends EventDispatcher {
  static get ins() {
    return single(RuneModel);
  }

  /** What the server told last of the rune box. */
  runeBoxInfo: SM_RuneBoxInfo | null = null;
  isAutoStartRune = false;

  checkRuneAllRed(): boolean {
    return pending('RuneModel.checkRuneAllRed') ?? false;
  }

  checkRuneTab1Red(): boolean {
    return pending('RuneModel.checkRuneTab1Red') ?? false;
  }

  checkRuneTab2Red(): boolean {
    return pending('RuneModel.checkRuneTab2Red') ?? false;
  }

  checkRuneIsOpenBoxRed(): boolean {
    return pending('RuneModel.checkRuneIsOpenBoxRed') ?? false;
  }

  checkRuneUpStepRed(): boolean {
    return pending('RuneModel.checkRuneUpStepRed') ?? false;
  }

  checkGetTalentRed(): boolean {
    return pending('RuneModel.checkGetTalentRed') ?? false;
  }

  checkTalentCollectRed(): boolean {
    return pending('RuneModel.checkTalentCollectRed') ?? false;
  }

  checkTalentUpLvRed(): boolean {
    return pending('RuneModel.checkTalentUpLvRed') ?? false;
  }

  checkTalentUpStepRed(): boolean {
    return pending('RuneModel.checkTalentUpStepRed') ?? false;
  }

  checkTalentVideoRed(): boolean {
    return pending('RuneModel.checkTalentVideoRed') ?? false;
  }
  /** The rune box has finished its work. */
  isShowAutoCompleteTips = false;
}
