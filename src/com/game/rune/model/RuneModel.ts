import { pending, single } from 'engine';

export class RuneModel {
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
}
