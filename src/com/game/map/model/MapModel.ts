import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { Browser, EventDispatcher, single } from 'engine';

/** Settings: most figures at once, on iOS and elsewhere. */
const [ON_IOS, ELSEWHERE] = [10377, 10379];
const ON_OTHER_HOSTS = 50;

/** Settings of the present map. */
export class MapModel extends EventDispatcher {
  static get ins() {
    return single(MapModel);
  }

  s_moveSceneSmoothTime = 0.3;
  s_scene_centerY = 0;
  isServerFighting = false;
  isSameMap = false;
  focusX = 0;
  focusY = 0;

  getNpcRes(_npcId?: number): string {
    return '';
  }
  getIsDay(_mapId?: number): boolean {
    return false;
  }
  getRoleMaxNum(): number {
    if (Browser.isIOS) return ConfigValueHelper.getInteger(ON_IOS);
    return Browser.isAndroid || !Browser.isMobile ? ConfigValueHelper.getInteger(ELSEWHERE) : ON_OTHER_HOSTS;
  }
}
