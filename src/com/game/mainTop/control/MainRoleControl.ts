import { EventDispatcher, pending, single } from 'engine';

/** Where things stand on the main strip. Raises "CLICK_AGAIN". */
export class MainRoleControl extends EventDispatcher {
  static get ins() {
    return single(MainRoleControl);
  }

  /** The player tapped the box while one was being opened. */
  isClickAgain = false;
  isSell = false;
  /** On the way to another martial soul. */
  isGotoExchange = false;

  /** Pixels a second. */
  get mainRoleSpeed(): number {
    return pending('MainRoleControl.mainRoleSpeed') ?? 200;
  }
  /** Where the character stands to open boxes. */
  get birthPosX(): number {
    return pending('MainRoleControl.birthPosX') ?? 0;
  }
  getBirthPosX(_dezarId: number): number {
    return pending('MainRoleControl.getBirthPosX') ?? 0;
  }
  getBirthPosY(_dezarId: number): number {
    return 420;
  }
  /** Left edge of a martial soul's stretch. */
  getOffsetPosX(_dezarId: number): number {
    return pending('MainRoleControl.getOffsetPosX') ?? 0;
  }
  getNpcPosX(_npcId: number): number {
    return pending('MainRoleControl.getNpcPosX') ?? 0;
  }
  /** Timer of the figures in the scene. */
  getTimerType(): number {
    return 1;
  }
  getQualityLevel(): number {
    return 3;
  }

  gotoPlayerExchange(_dezarId: number): void {
    return pending('MainRoleControl.gotoPlayerExchange');
  }
  onSell() {
    this.isSell = true;
  }
}
