interface Answer<Data = void> {
  success?: (data: Data) => void;
  fail?: (error: HostError) => void;
}

export interface HostError {
  errMsg?: string;
  errorMessage?: string;
}

/** The host's file system; answers come later and in any order. */
export interface HostFiles {
  readFile(options: { filePath: string; encoding?: string } & Answer<{ data: string | ArrayBuffer }>): void;
  writeFile(options: { filePath: string; data: string; encoding: string } & Answer): void;
  copyFile(options: { srcPath: string; destPath: string } & Answer): void;
  unlink(options: { filePath: string } & Answer): void;
  mkdir(options: { dirPath: string } & Answer): void;
  readdir(options: { dirPath: string } & Answer<{ files: string[] }>): void;
  getFileInfo(options: { filePath: string } & Answer<{ size: number }>): void;
  readFileSync(filePath: string, encoding: string): string;
}

export interface Download {
  statusCode: number;
  tempFilePath: string;
}

export interface HostSystemInfo {
  platform?: string;
  model?: string;
  /** Height of the window in pixels. */
  windowHeight?: number;
  screenWidth?: number;
  screenHeight?: number;
  statusBarHeight?: number;
}

export interface HostRequest extends Answer<{ statusCode?: number; status?: number; data: unknown }> {
  url: string;
  method: string;
  data?: unknown;
  /** Alipay and ByteDance name them in the plural. */
  header: Record<string, string>;
  headers: Record<string, string>;
  dataType: string;
  responseType: string;
}

export interface HostSocket {
  onOpen(listener: () => void): void;
  onMessage(listener: (message: { data: string | ArrayBuffer }) => void): void;
  onError(listener: (error: unknown) => void): void;
  onClose(listener: () => void): void;
  send(options: { data: string | ArrayBuffer }): void;
  close(options: object): void;
}

export interface HostAudioContext {
  src: string;
  loop: boolean;
  volume: number;
  startTime: number;
  readonly paused: boolean;
  onEnded(listener: () => void): void;
  /** The file could not be fetched or played. */
  onError(listener: () => void): void;
  play(): void;
  stop(): void;
  destroy(): void;
}

/** What a mini-game host offers under its global `wx`, `tt` or `my`. What is optional is used where it exists. */
export interface MiniHost {
  env: { USER_DATA_PATH: string };
  getFileSystemManager(): HostFiles;
  downloadFile(options: { url: string } & Answer<Download>): {
    onProgressUpdate?(listener: (state: { progress: number }) => void): void;
  } | void;
  getSystemInfoSync(): HostSystemInfo;
  /** Tells the sub-context that shows friends' data. */
  postMessage?(record: object): void;
  exitProgram?(): void;
  /** Alipay takes and gives records, the others plain values. */
  getStorageSync?(key: string | { key: string }): any;
  setStorageSync?(key: string | { key: string; data: string }, value?: string): void;
  removeStorageSync?(key: string | { key: string }): void;
  createCanvas?(): HTMLCanvasElement;
  createImage?(): HTMLImageElement;
  createInnerAudioContext?(): HostAudioContext;
  request?(options: HostRequest): void;
  connectSocket?(options: { url: string }): HostSocket;
  showKeyboard?(options: {
    defaultValue: string;
    maxLength: number;
    multiple: boolean;
    /** Stay open after "done". */
    confirmHold: boolean;
    confirmType: string;
  }): void;
  updateKeyboard?(options: { value: string }): void;
  hideKeyboard?(options: object): void;
  onKeyboardInput?(listener: (state: { value: string }) => void): void;
  onKeyboardConfirm?(listener: () => void): void;
  /** The keyboard has closed, for whatever reason. */
  onKeyboardComplete?(listener: () => void): void;
}
