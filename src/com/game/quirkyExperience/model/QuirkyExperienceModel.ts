import { EventDispatcher, pending, single } from 'engine';

export class QuirkyExperienceModel extends EventDispatcher {
  static get ins() {
    return single(QuirkyExperienceModel);
  }

  taskScore = 0;

  checkMainButtonRed(): void {
    return pending('QuirkyExperienceModel.checkMainButtonRed');
  }
}
