import { pending, single } from 'engine';

export class MostHeroControl {
  static get ins() {
    return single(MostHeroControl);
  }

  constructor() {
    pending('MostHeroControl');
  }
}
