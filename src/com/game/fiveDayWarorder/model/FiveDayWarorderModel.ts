import { pending, single } from 'engine';

export class FiveDayWarorderModel {
  static get ins() {
    return single(FiveDayWarorderModel);
  }

  checkGiftPackRedPoint(_extra: [functionId: number]): boolean {
    return pending('FiveDayWarorderModel.checkGiftPackRedPoint') ?? false;
  }

  checkGiftTaskRedPoint(_extra: [functionId: number, taskType: number]): boolean {
    return pending('FiveDayWarorderModel.checkGiftTaskRedPoint') ?? false;
  }

  checkTaskRedPoint(_extra: [functionId: number, taskType: number]): boolean {
    return pending('FiveDayWarorderModel.checkTaskRedPoint') ?? false;
  }
}
