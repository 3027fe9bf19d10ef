import { pending, single } from 'engine';

export class ElementModel {
  static get ins() {
    return single(ElementModel);
  }

  /** The player's element spirit of that id. */
  getElementVo(_id: number): { level: number } | undefined {
    return pending('ElementModel.getElementVo');
  }
  getRemainEnergy(): number {
    return pending('ElementModel.getRemainEnergy') ?? 0;
  }
}
