import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_LoadBackground } from 'com/zkProtocol/background';

export class MainSceneProtocol extends BaseProtocol {
  /** Asks for the other players in the scene. */
  cmLoadBackground() {
    this.request(CM_LoadBackground);
  }
}
