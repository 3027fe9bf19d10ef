import { EventDispatcher, pending, single } from 'engine';

/** Which functions are open, in three groups: those with a button, others, and those that features add by hand. */
export class GameMenuType extends EventDispatcher {
  static get ins() {
    return single(GameMenuType);
  }

  hasOpenButtonObj(_functionId: number): boolean {
    return pending('GameMenuType.hasOpenButtonObj') ?? true;
  }
  getButtonOpen(_functionId: number): boolean {
    return pending('GameMenuType.getButtonOpen') ?? true;
  }
  hasOtherOpenButtonObj(_functionId: number): boolean {
    return pending('GameMenuType.hasOtherOpenButtonObj') ?? false;
  }
  getOtherFunction(_functionId: number): boolean {
    return pending('GameMenuType.getOtherFunction') ?? false;
  }
  hasExtractOpenButtonObj(_functionId: number): boolean {
    return pending('GameMenuType.hasExtractOpenButtonObj') ?? false;
  }
  getExtractFunction(_functionId: number): boolean {
    return pending('GameMenuType.getExtractFunction') ?? false;
  }
}
