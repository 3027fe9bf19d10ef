import type { BackgroundVO } from 'com/zkProtocol/background';

/** Another player in the scene. Places are those of the strip. */
export interface MainOtherRoleData {
  index: number;
  data: BackgroundVO;
  /** Where he walks about. */
  minPosX: number;
  maxPosX: number;
  curPosX: number;
  nextPosX: number;
  /** Pixels a second. */
  moveSpeed: number;
  isMoveRight: boolean;
  isMoving: boolean;
}
