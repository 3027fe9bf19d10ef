import { pending, single } from 'engine';

export class LodeModel {
  static get ins() {
    return single(LodeModel);
  }

  checkIsShopIsRed(): boolean {
    return pending('LodeModel.checkIsShopIsRed') ?? false;
  }

  checkLogIsRed(_extra: [type: number]): boolean {
    return pending('LodeModel.checkLogIsRed') ?? false;
  }

  checkLogAllIsRed(): boolean {
    return pending('LodeModel.checkLogAllIsRed') ?? false;
  }

  checklootIsRed(): boolean {
    return pending('LodeModel.checklootIsRed') ?? false;
  }
  get lodeTimeInfo(): { lodeLevel: number } | null {
    return pending('LodeModel.lodeTimeInfo') ?? null;
  }
}
