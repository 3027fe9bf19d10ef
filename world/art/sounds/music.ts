import { bass, bell, drum, flute, type Instrument, marimba, pluck, shaker, strings, Track } from './synth';

export interface Tune {
  /** Beats a minute; each bar has four. */
  pace: number;
  /** Home note in halftones from the A above middle C. */
  home: number;
  /** Steps of the scale in halftones. */
  scale: number[];
  /** One chord a bar, as steps of the scale; played twice with a changed ending. */
  chords: number[];
  lead: Instrument;
  /** What plays the broken chords. */
  harp: Instrument;
  /** Strength of drum and shaker. */
  beat: number;
  /** Another number gives another melody. */
  seed: number;
}

const major = [0, 2, 4, 5, 7, 9, 11];
const minor = [0, 2, 3, 5, 7, 8, 10];

export const tunes: Record<string, Tune> = {
  main_beach: {
    pace: 108,
    home: -9,
    scale: major,
    chords: [0, 3, 4, 0, 5, 3, 4, 0],
    lead: marimba,
    harp: pluck,
    beat: 0.55,
    seed: 11,
  },
  main_school: {
    pace: 100,
    home: -7,
    scale: major,
    chords: [0, 4, 5, 2, 3, 0, 3, 4],
    lead: flute,
    harp: pluck,
    beat: 0.25,
    seed: 5,
  },
  main_bgm: {
    pace: 112,
    home: -9,
    scale: major,
    chords: [0, 5, 3, 4, 0, 5, 1, 4],
    lead: pluck,
    harp: marimba,
    beat: 0.5,
    seed: 23,
  },
  main_forest: {
    pace: 92,
    home: -12,
    scale: minor,
    chords: [0, 5, 2, 6, 0, 3, 5, 6],
    lead: flute,
    harp: bell,
    beat: 0.15,
    seed: 8,
  },
  main_empire: {
    pace: 88,
    home: -10,
    scale: major,
    chords: [0, 2, 3, 4, 5, 2, 3, 4],
    lead: bell,
    harp: pluck,
    beat: 0.2,
    seed: 31,
  },
  main_harbour: {
    pace: 116,
    home: -14,
    scale: major,
    chords: [0, 0, 3, 4, 0, 5, 3, 4],
    lead: flute,
    harp: marimba,
    beat: 0.65,
    seed: 17,
  },
  creatrole: {
    pace: 80,
    home: -12,
    scale: minor,
    chords: [0, 5, 2, 6, 0, 5, 3, 4],
    lead: bell,
    harp: bell,
    beat: 0,
    seed: 3,
  },
  battle: {
    pace: 138,
    home: -12,
    scale: minor,
    chords: [0, 0, 5, 6, 0, 2, 5, 6],
    lead: pluck,
    harp: marimba,
    beat: 1,
    seed: 41,
  },
};

const rhythms = [
  [0, 1, 2, 3],
  [0, 1.5, 2, 3],
  [0, 1, 1.5, 2],
  [0, 0.5, 1, 2, 3],
  [0, 2, 3, 3.5],
];

/** Composes a tune of sixteen bars that can be played round and round. */
export function compose({ pace, home, scale, chords, lead, harp, beat, seed }: Tune): Track {
  const second = 60 / pace;
  const track = new Track(chords.length * 2 * 4 * second, true);
  const note = (step: number) => home + scale[((step % 7) + 7) % 7] + 12 * Math.floor(step / 7);
  let state = seed;
  const chance = () => (state = (state * 16807) % 2147483647) / 2147483647;
  const motif = chords.map(() => rhythms[Math.floor(chance() * rhythms.length)]);
  const moves = chords.map(() => Array.from({ length: 5 }, () => Math.floor(chance() * 5) - 2));

  let step = 7;
  for (let bar = 0; bar < chords.length * 2; bar++) {
    const chord = chords[bar % chords.length];
    const last = bar % chords.length === chords.length - 1;
    const start = bar * 4 * second;
    for (const third of [0, 2, 4]) track.play(strings, start, note(chord + third), 3.6 * second, 0.07, 0.8);
    for (const [at, length] of [
      [0, 1.4],
      [2, 0.9],
      [3, 0.8],
    ])
      track.play(bass, start + at * second, note(chord) - 12, length * second, 0.3, 0.1);
    [0, 2, 4, 7, 4, 2, 4, 2].forEach((third, i) => {
      track.play(harp, start + i * 0.5 * second, note(chord + third), 0.4, i % 4 ? 0.075 : 0.1, 1);
    });
    const rhythm = last ? [0, 2] : motif[bar % chords.length];
    rhythm.forEach((at, i) => {
      const strong = at % 2 === 0;
      step += moves[bar % chords.length][i];
      if (strong)
        step = [0, 2, 4, 7, 9]
          .map((third) => chord + third + 7 * Math.round((step - chord - third) / 7))
          .sort((a, b) => Math.abs(a - step) - Math.abs(b - step))[0];
      step = Math.max(4, Math.min(13, step));
      const until = rhythm[i + 1] ?? 4;
      track.play(lead, start + at * second, note(step), (until - at) * second * 0.85, 0.24, 1.1);
    });
    if (beat) {
      for (const at of [0, 2]) track.play(drum, start + at * second, 0, 0.1, 0.34 * beat, 0.3);
      for (let i = 0; i < 8; i++)
        track.play(shaker, start + i * 0.5 * second, 0, 0.05, (i % 2 ? 0.07 : 0.035) * beat, 0.05);
    }
  }
  return track.echo(0.28);
}
