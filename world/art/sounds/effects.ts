import { bass, bell, clang, drum, flute, marimba, noise, pluck, shaker, slide, strings, Track } from './synth';

/** Short sounds by name. One line each; a longer one is a melody of [when, note]. */
type Sound = () => Track;

const melody =
  (
    instrument: Parameters<Track['play']>[0],
    seconds: number,
    notes: [number, number][],
    hold = 0.2,
    echo = 0.3,
  ): Sound =>
  () => {
    const track = new Track(seconds);
    for (const [at, halftones] of notes) track.play(instrument, at, halftones, hold, 0.5);
    return track.echo(echo);
  };
const strike =
  (note: number, shine: number): Sound =>
  () =>
    new Track(0.55)
      .play(clang, 0, note, 0.1, 0.6, 0.4)
      .play(drum, 0, 0, 0.05, 0.8, 0.2)
      .play(bell, 0.01, note + shine, 0.2, 0.16, 0.3)
      .echo(0.15);

export const sounds: Record<string, Sound> = {
  click: () => new Track(0.14).play(marimba, 0, 10, 0.05, 0.7, 0.08).play(shaker, 0, 0, 0.02, 0.25, 0.03),
  tab: () => new Track(0.18).play(marimba, 0, 5, 0.04, 0.5, 0.08).play(marimba, 0.045, 12, 0.04, 0.5, 0.08),
  close: () => new Track(0.2).play(marimba, 0, 8, 0.04, 0.5, 0.08).play(marimba, 0.05, 1, 0.04, 0.5, 0.1),
  open: melody(
    marimba,
    0.35,
    [
      [0, 1],
      [0.05, 8],
      [0.1, 13],
    ],
    0.05,
    0.2,
  ),
  fold: () => new Track(0.16).play(slide(9), 0, -2, 0.1, 0.5, 0.05),
  deny: melody(
    bass,
    0.35,
    [
      [0, -10],
      [0.11, -14],
    ],
    0.09,
    0,
  ),
  tick: () => new Track(0.08).play(marimba, 0, 22, 0.02, 0.5, 0.04),

  coin: melody(
    bell,
    0.6,
    [
      [0, 14],
      [0.07, 19],
    ],
    0.1,
    0.1,
  ),
  coins: melody(
    bell,
    0.9,
    [
      [0, 14],
      [0.06, 19],
      [0.13, 16],
      [0.19, 21],
      [0.27, 26],
    ],
    0.1,
    0.15,
  ),
  gem: melody(
    bell,
    1,
    [
      [0, 19],
      [0.08, 23],
      [0.16, 26],
    ],
    0.2,
    0.4,
  ),
  reward: melody(
    pluck,
    1.4,
    [
      [0, 3],
      [0.1, 7],
      [0.2, 10],
      [0.32, 15],
      [0.36, 19],
    ],
    0.3,
    0.4,
  ),
  task: melody(
    marimba,
    0.9,
    [
      [0, 3],
      [0.1, 10],
      [0.2, 15],
    ],
    0.2,
    0.3,
  ),
  level: melody(
    bell,
    2.2,
    [
      [0, 3],
      [0.12, 7],
      [0.24, 10],
      [0.36, 15],
      [0.56, 12],
      [0.68, 15],
      [0.8, 19],
      [0.84, 22],
    ],
    0.4,
    0.5,
  ),
  power: () =>
    new Track(1.1)
      .play(slide(19, 2.5), 0, -9, 0.55, 0.4, 0.1)
      .play(bell, 0.45, 15, 0.3, 0.4)
      .play(bell, 0.5, 22, 0.3, 0.3)
      .echo(0.4),
  appear: melody(
    flute,
    1,
    [
      [0, 3],
      [0.1, 10],
    ],
    0.16,
    0.5,
  ),
  notice: melody(
    bell,
    1,
    [
      [0, 10],
      [0.16, 15],
    ],
    0.2,
    0.4,
  ),

  hammer: strike(3, 19),
  hammer_shovel: () =>
    new Track(0.5)
      .play(noise, 0, 0, 0.07, 0.3, 0.03)
      .play(clang, 0.03, 10, 0.1, 0.35, 0.3)
      .play(drum, 0.03, 0, 0.05, 0.6, 0.2),
  hammer_soft: () =>
    new Track(0.5)
      .play(drum, 0, 0, 0.05, 0.9, 0.25)
      .play(marimba, 0, 3, 0.1, 0.5, 0.2)
      .play(marimba, 0.03, 10, 0.1, 0.3, 0.2),
  hammer_magic: melody(
    bell,
    0.7,
    [
      [0, 15],
      [0.03, 22],
      [0.06, 27],
    ],
    0.1,
    0.4,
  ),
  hammer_anchor: strike(-6, 24),
  hammer_rod: () =>
    new Track(0.6).play(slide(-14, 5), 0, 12, 0.16, 0.4, 0.05).play(slide(16, 12), 0.2, -4, 0.1, 0.5, 0.1).echo(0.2),

  slash: () => new Track(0.35).play(noise, 0, 0, 0.09, 0.35, 0.08).play(slide(-18, 9), 0, 8, 0.18, 0.4, 0.05),
  hit: () => new Track(0.35).play(drum, 0, 0, 0.05, 0.9, 0.25).play(noise, 0, 0, 0.03, 0.4, 0.05),
  magic: () =>
    new Track(0.9)
      .play(slide(24, 3), 0, -6, 0.35, 0.3, 0.1)
      .play(bell, 0.3, 19, 0.2, 0.4)
      .play(bell, 0.36, 24, 0.2, 0.3)
      .echo(0.45),
  heal: melody(
    bell,
    1.2,
    [
      [0, 7],
      [0.09, 12],
      [0.18, 16],
      [0.27, 19],
    ],
    0.3,
    0.5,
  ),
  victory: () => {
    const track = new Track(2.8);
    for (const [at, note, hold] of [
      [0, -2, 0.12],
      [0.16, -2, 0.12],
      [0.32, -2, 0.12],
      [0.5, 3, 0.5],
      [0.9, 1, 0.14],
      [1.06, 3, 1],
    ]) {
      for (const third of [0, 4, 7])
        track.play(pluck, at, note + third, hold, 0.3).play(strings, at, note + third - 12, hold, 0.12, 0.4);
    }
    return track.play(drum, 1.06, 0, 0.1, 0.6).echo(0.35);
  },
  defeat: melody(
    flute,
    2,
    [
      [0, 3],
      [0.3, 2],
      [0.6, 0],
      [0.95, -5],
    ],
    0.34,
    0.5,
  ),

  fishing: melody(
    marimba,
    1.3,
    [
      [0, 3],
      [0.14, 7],
      [0.28, 5],
      [0.42, 10],
    ],
    0.16,
    0.3,
  ),
  shovel: melody(
    flute,
    1.3,
    [
      [0, 3],
      [0.16, 5],
      [0.32, 7],
      [0.5, 12],
    ],
    0.2,
    0.4,
  ),
  UI15: melody(
    pluck,
    1.3,
    [
      [0, 3],
      [0.1, 10],
      [0.3, 8],
      [0.45, 15],
    ],
    0.2,
    0.4,
  ),
  rabbit: melody(
    marimba,
    1.1,
    [
      [0, 15],
      [0.1, 19],
      [0.2, 15],
      [0.32, 22],
    ],
    0.08,
    0.3,
  ),
  angel: melody(
    bell,
    2,
    [
      [0, 10],
      [0.18, 15],
      [0.36, 19],
      [0.54, 22],
    ],
    0.4,
    0.6,
  ),
  creat_cv: melody(
    bell,
    2.4,
    [
      [0, 3],
      [0.3, 7],
      [0.6, 10],
      [1, 15],
    ],
    0.6,
    0.6,
  ),
  creatball: () =>
    new Track(2)
      .play(slide(24, 1.2), 0, -12, 1.1, 0.3, 0.2)
      .play(bell, 1.1, 15, 0.4, 0.5)
      .play(bell, 1.15, 22, 0.4, 0.4)
      .echo(0.5),
};
