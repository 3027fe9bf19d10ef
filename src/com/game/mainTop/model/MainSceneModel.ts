import type { BackgroundVO } from 'com/zkProtocol/background';
import { single } from 'engine';

export class MainSceneModel {
  static get ins() {
    return single(MainSceneModel);
  }

  /** Players who may walk about in the scene; null until the server has told them. */
  roleList: BackgroundVO[] | null = null;
}
