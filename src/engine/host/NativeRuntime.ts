/** What the phone app's shell offers the page. Only a shell implements it, as the page global `nativeRuntime`. */
export interface NativeRuntime {
  /** The family that every text is drawn with. */
  defaultFont: string;
  /** Facts about the phone as JSON text: model, system and version. */
  deviceInfo: string;
  /** In kilobytes, when the shell knows it. */
  totalMemory?: number;
  /** 0 while the phone has no network. */
  networkType?: number;
  appCache?: NativeAppCache;
  /** Key in local storage under which the shell counts starts that failed. */
  failedStartsKey?: string;
  /** Folder of the page, without a final slash. */
  pageFolder: string;
  /** Runs when the player presses the phone's back key. */
  onBackKey: (() => void) | null;

  /**
   * Hands a text to a method of one of the shell's own classes. The shell calls `reply` with each answer, and later with
   * whatever else it has to say.
   */
  callClass?(className: string, method: string, text: string, reply: (text: string) => void): void;
  /** Text of a file in the cache directory, "" when there is none. */
  readText(name: string): string;
  writeText(name: string, text: string): void;
  setFrameRate?(fps: number): void;
  /** Lets the shell slow down by itself once nothing has been touched for so many milliseconds. */
  setIdleThreshold?(ms: number): void;
  collectGarbage?(): void;
  setOrientation(mode: number): void;
  /** Covers the start with a colour and a picture. */
  showSplash?(color: string, picture: string): void;
  showFps(x: number, y: number): void;
  /** Closes the web page that the shell shows over the client. */
  closeWebView?(): void;
  takeScreenshot(done: (picture: ArrayBuffer, width: number, height: number) => void): void;
  /** Writes a screenshot into the cache directory and gives the path of the file. */
  savePicture(name: string, picture: ArrayBuffer, width: number, height: number): string;
  /** Fetches a zip and unpacks it into the app cache. */
  updateByZip?(
    address: string,
    status: (status: string, detail: unknown, file: string) => void,
    complete: (folder: string) => void,
  ): void;
}

/** Files that the shell keeps on the phone between two runs. */
export interface NativeAppCache {
  cacheDir: string;
  /** Turns a requested address into the one to fetch. */
  urlMapper?: ((url: string) => string) | null;
  resourceId(name: string): string;
  setResourceId(name: string, id: string): void;
  setFileTable(text: string): void;
}
