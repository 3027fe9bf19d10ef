/** The current mini-game host's adapter; bound to it at start-up. */
export class IMiniAdapter {
  /** Downloaded files are copied into the host's file cache. */
  static autoCacheFile = true;
}
