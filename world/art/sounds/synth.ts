/** Sounds are added up sample by sample from a few simple instruments. */
export const sampleRate = 24000;

/** Value of a tone `time` seconds after its start; `length` is how long the key is held. */
export type Instrument = (time: number, frequency: number, length: number) => number;

/** A sine by table, since a tune needs some hundred million of them. */
const steps = 8192;
const sine = Float32Array.from({ length: steps }, (_, i) => Math.sin((i / steps) * Math.PI * 2));
const wave = (cycles: number) => sine[(cycles * steps) & (steps - 1)];
const fade = (time: number, length: number, release: number) =>
  time < length ? 1 : Math.max(0, 1 - (time - length) / release);

export const bell: Instrument = (t, f) =>
  Math.exp(-t * 3.2) * wave(f * t) +
  0.45 * Math.exp(-t * 5) * wave(f * 2.76 * t) +
  0.2 * Math.exp(-t * 9) * wave(f * 5.4 * t);
export const pluck: Instrument = (t, f) =>
  Math.exp(-t * 5) *
  (wave(f * t) + 0.5 * Math.exp(-t * 6) * wave(f * 2 * t) + 0.3 * Math.exp(-t * 10) * wave(f * 3 * t));
export const marimba: Instrument = (t, f) =>
  Math.exp(-t * 8) * wave(f * t) + 0.35 * Math.exp(-t * 24) * wave(f * 4 * t);
export const flute: Instrument = (t, f, length) =>
  Math.min(1, t * 14) *
  fade(t, length, 0.12) *
  (wave(f * t + 0.012 * wave(5.2 * t) * Math.min(1, t * 3)) + 0.18 * wave(f * 2 * t) + 0.06 * wave(f * 3 * t));
export const strings: Instrument = (t, f, length) =>
  Math.min(1, t * 2.2) *
  fade(t, length, 0.7) *
  (wave(f * t) + 0.5 * wave(f * 1.004 * t) + 0.33 * wave(f * 2 * t) + 0.16 * wave(f * 3.003 * t));
export const bass: Instrument = (t, f, length) =>
  Math.min(1, t * 60) * fade(t, length, 0.08) * Math.exp(-t * 1.6) * (wave(f * t) + 0.25 * wave(f * 2 * t));

/** A hiss that always sounds the same. */
export const noise: Instrument = (t) => {
  const x = Math.sin(Math.floor(t * sampleRate) * 12.9898) * 43758.5453;
  return (x - Math.floor(x)) * 2 - 1;
};
export const shaker: Instrument = (t, f) => noise(t, f, 0) * Math.exp(-t * 60);
export const drum: Instrument = (t) => Math.exp(-t * 14) * wave(58 * t + 2.2 * (1 - Math.exp(-t * 30)));
/** Metal on metal: the hammer. */
export const clang: Instrument = (t, f) =>
  Math.exp(-t * 11) * (wave(f * t) + 0.7 * wave(f * 1.51 * t) + 0.5 * wave(f * 2.37 * t) + 0.35 * wave(f * 3.94 * t)) +
  noise(t, f, 0) * Math.exp(-t * 130) * 1.4;
/** A tone that slides up (or down) by `steps` halftones. */
export const slide =
  (steps: number, fall = 6): Instrument =>
  (t, f, length) => {
    const k = (Math.LN2 * steps) / 12 / length;
    const cycles = k ? (f * (Math.exp(k * t) - 1)) / k : f * t;
    return Math.exp(-t * fall) * (wave(cycles) + 0.3 * wave(cycles * 2)) * fade(t, length, 0.05);
  };

/** Frequency of a note, counted in halftones from the A above middle C. */
export const pitch = (halftones: number) => 440 * 2 ** (halftones / 12);

export class Track {
  readonly samples: Float32Array;

  /** A looping track lets tones that ring past its end go on at its beginning, so that no seam is heard. */
  constructor(
    seconds: number,
    private readonly loops = false,
  ) {
    this.samples = new Float32Array(Math.round(seconds * sampleRate));
  }

  play(instrument: Instrument, at: number, halftones: number, length: number, volume: number, ring = 1.2): this {
    const { samples } = this;
    const start = Math.round(at * sampleRate);
    const frequency = pitch(halftones);
    const count = Math.round((length + ring) * sampleRate);
    for (let i = 0; i < count; i++) {
      let place = start + i;
      if (place >= samples.length) {
        if (!this.loops) break;
        place %= samples.length;
      }
      const tail = Math.min(1, (count - i) / 400);
      samples[place] += instrument(i / sampleRate, frequency, length) * volume * tail;
    }
    return this;
  }

  /** A little room around the sound. */
  echo(amount: number): this {
    const { samples, loops } = this;
    const dry = samples.slice();
    for (const [delay, share] of [
      [0.031, 0.6],
      [0.053, 0.5],
      [0.097, 0.42],
      [0.171, 0.3],
      [0.293, 0.2],
    ]) {
      const shift = Math.round(delay * sampleRate);
      for (let i = 0; i < samples.length; i++) {
        const from = i - shift;
        if (from >= 0) samples[i] += dry[from] * share * amount;
        else if (loops) samples[i] += dry[from + samples.length] * share * amount;
      }
    }
    return this;
  }

  /** Brings the loudest moment to the given level. */
  level(peak: number): Int16Array {
    const loudest = this.samples.reduce((most, value) => Math.max(most, Math.abs(value)), 1e-6);
    return Int16Array.from(this.samples, (value) => (value / loudest) * peak * 32767);
  }
}
