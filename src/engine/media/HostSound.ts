/** One sound file in the audio system of the host. Mini-game hosts bring a class of their own. */
export interface HostSound {
  /** Settles when the file can be played, or fails when it cannot be had. */
  readonly loaded: Promise<unknown>;
  /** Begins to fetch the file; called once. */
  load(address: string): void;
  /** Plays the loaded file. `ended` runs at its end, or with true when it cannot be played after all. */
  play(volume: number, isEndless: boolean, startTime: number, ended: (isBroken?: boolean) => void): HostAudio;
  /** Frees the file once nothing plays it any more. */
  dispose(): void;
}

/** One run of a sound. */
export interface HostAudio {
  volume: number;
  /** It should be heard and is not: the host interrupted it. */
  readonly paused: boolean;
  stop(): void;
}

export type SoundClass = new () => HostSound;
