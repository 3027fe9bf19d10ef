import { EventDispatcher, pending, single } from 'engine';

/** Raises "UP_AUTO_COMPONENT" (flag). */
export class RuneModel extends EventDispatcher {
  static get ins() {
    return single(RuneModel);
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
