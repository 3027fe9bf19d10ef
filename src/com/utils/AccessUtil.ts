import { pending } from 'engine';

/** The ways to get items. */
export class AccessUtil {
  /** Opens the feature that a way leads to. */
  static executeAccess(_accessId: number): void {
    return pending('AccessUtil.executeAccess');
  }
}
