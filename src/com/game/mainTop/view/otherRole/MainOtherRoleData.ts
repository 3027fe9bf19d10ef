import type { BackgroundVO } from 'com/zkProtocol/background';

/** Another player in the scene. Places are those of the strip. */
export class MainOtherRoleData {
  index = 0;
  data: BackgroundVO | null = null;
  /** Where he walks about. */
  minPosX = Number.NaN;
  maxPosX = Number.NaN;
  curPosX = Number.NaN;
  nextPosX = Number.NaN;
  /** Pixels a second. */
  moveSpeed = Number.NaN;
  isMoveRight = false;
  isMoving = false;
}
