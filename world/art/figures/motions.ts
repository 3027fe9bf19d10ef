/*
 * Describes movement as functions of a share of the cycle, from 0 at the start to 1 at the end,
 * which give moves by bone name. Swaying comes from `wave`, which repeats after a full cycle, and
 * posed action from `along`, which eases between key points. A repeating motion needs the same
 * pose at 0 and 1, or it jumps where it starts over. `shows` and `events` use the same shares, so
 * changing a duration stretches pictures, hits and poses together.
 */
import type { Motion, Move } from './rig';

/** How people move. Bones: root, hip, body, head, nearArm, farArm, nearLeg, farLeg, tool, back, hair. */

const turn = Math.PI * 2;
/**
 * A positive shift makes a bone run ahead of the others, a negative one makes it lag: with shift
 * -0.05 the peak comes at 0.3 instead of 0.25.
 */
const wave = (share: number, shift = 0) => Math.sin((share + shift) * turn);

/** Smooth way through [share, value] points. */
export function along(share: number, ...points: [number, number][]): number {
  // Points must be in rising order. The search is for a point strictly later than the share, so
  // the gap b - a is never zero; before the first point or from the last one on, the end value
  // holds. Halfway between [0.12, -13] and [0.2, 15], at 0.16, the result is 1. The easing has no
  // speed at either point, so the movement settles briefly at each key.
  const next = points.findIndex(([at]) => at > share);
  if (next === 0) return points[0][1];
  if (next < 0) return points[points.length - 1][1];
  const [[a, from], [b, to]] = [points[next - 1], points[next]];
  const t = (share - a) / (b - a);
  return from + (to - from) * t * t * (3 - 2 * t);
}

/** The tool rests on the shoulder while the arm hangs down. */
const rest = { arm: 16, tool: -56 };
/**
 * Shares, not times: in the 2000 ms of `stand` the eyes are shut from 920 to 1000 ms and from 1800
 * to 1880 ms. The last entry is open again, to match the first.
 */
const blink: [number, string][] = [
  [0, 'open'],
  [0.46, 'shut'],
  [0.5, 'open'],
  [0.9, 'shut'],
  [0.94, 'open'],
];

const stand: Motion = {
  duration: 2000,
  shows: { head: blink },
  // The body narrows slightly as it stretches, which reads as breathing. The shifts differ from
  // bone to bone so that the parts don't move in lockstep.
  at: (t) => ({
    body: { scale: [1 - 0.012 * wave(t), 1 + 0.02 * wave(t)] },
    head: { y: -1.1 * wave(t, -0.05), turn: 1.6 * wave(t, 0.2) },
    hair: { turn: 1.4 * wave(t, 0.05) },
    back: { turn: 3 * wave(t, 0.1), scale: [1 + 0.04 * wave(t, 0.3), 1] },
    nearArm: { turn: rest.arm + 4 * wave(t) },
    farArm: { turn: -12 - 4 * wave(t) },
    tool: { turn: rest.tool },
  }),
};

/** One blow; the head of the tool meets the chest 200 ms after the start. */
const hammer: Motion = {
  duration: 1000,
  events: [[0.2, 'hit']],
  shows: { tool: [[0, 'hammer']] },
  // Each `along` track has a key at 0.2, the share of the hit event. Move one and the others must
  // follow, or the blow lands apart from its event.
  at: (t) => {
    const lean = along(t, [0, -11], [0.12, -13], [0.2, 15], [0.32, 12], [0.55, 0], [0.85, -10], [1, -11]);
    return {
      hip: {
        y: along(t, [0, -2], [0.1, -5], [0.2, 3], [0.4, 0], [1, -2]),
        x: along(t, [0, -2], [0.2, 5], [0.45, 2], [1, -2]),
      },
      body: { turn: lean },
      head: { turn: -lean * 0.6 },
      back: { turn: along(t, [0, 4], [0.2, -10], [0.4, 8], [1, 4]) },
      hair: { turn: along(t, [0, 3], [0.2, -6], [0.4, 5], [1, 3]) },
      nearArm: {
        turn: along(
          t,
          [0, -168],
          [0.11, -176],
          [0.2, -114],
          [0.27, -124],
          [0.33, -116],
          [0.6, -60],
          [0.85, -150],
          [1, -168],
        ),
      },
      farArm: { turn: along(t, [0, -40], [0.2, 24], [0.5, 0], [1, -40]) },
      tool: { turn: along(t, [0, 138], [0.11, 128], [0.2, 206], [0.35, 204], [0.6, 120], [1, 138]) },
      nearLeg: { turn: along(t, [0, 4], [0.2, 12], [0.5, 4], [1, 4]) },
      farLeg: { turn: along(t, [0, -8], [0.2, -16], [0.5, -8], [1, -8]) },
    };
  },
};

const sleep: Motion = {
  duration: 3200,
  shows: { head: [[0, 'shut']], dream: [[0, 'z']] },
  alpha: { dream: (t) => along(t, [0, 0], [0.15, 1], [0.7, 1], [0.95, 0]) },
  // The dream drifts and grows from 0.6 to 1.2 in size, then starts over at its first place. That
  // jump stays unseen because its alpha is 0 from 0.95 on and again at the start.
  at: (t) => ({
    hip: { y: 19 },
    body: { turn: -7, scale: [1 - 0.02 * wave(t), 1 + 0.03 * wave(t)] },
    head: { turn: 15 + 3 * wave(t, -0.1), x: 3, y: 1 - 1.5 * wave(t) },
    hair: { turn: 6 },
    nearLeg: { turn: -78, y: -3 },
    farLeg: { turn: -70, y: -3 },
    nearArm: { turn: -24 + 2 * wave(t) },
    farArm: { turn: -34 },
    tool: { turn: 112 },
    dream: { x: 10 * t + 3 * wave(t * 1.5), y: -30 * t, scale: [0.6 + 0.6 * t, 0.6 + 0.6 * t] },
  }),
};

/**
 * One cycle is two steps. The absolute value of the wave lifts the hip once per step, while each
 * arm swings against the leg of its own side. With reach 30 and hop 4, share 0.25 gives hip -4,
 * legs -30 and 30, and arms 34 and -27.
 */
const stride = (t: number, reach: number, hop: number): Record<string, Move> => ({
  hip: { y: -Math.abs(wave(t)) * hop },
  body: { turn: reach * 0.18 },
  head: { turn: -reach * 0.1, y: Math.abs(wave(t, 0.06)) * 1.5 },
  hair: { turn: 5 + 3 * wave(t * 2) },
  back: { turn: 10 + 5 * wave(t * 2) },
  nearLeg: { turn: -reach * wave(t) },
  farLeg: { turn: reach * wave(t) },
  nearArm: { turn: rest.arm + reach * 0.6 * wave(t) },
  farArm: { turn: -reach * 0.9 * wave(t) },
  tool: { turn: rest.tool },
});
const walk: Motion = { duration: 640, at: (t) => stride(t, 30, 4) };
const run: Motion = { duration: 460, at: (t) => stride(t, 46, 7) };

const ride: Motion = {
  duration: 800,
  shows: { tool: [[0, '']] },
  at: (t) => ({
    hip: { y: 4 - 3 * Math.abs(wave(t)) },
    body: { turn: 4 + 2 * wave(t) },
    head: { turn: -3, y: wave(t, 0.1) },
    back: { turn: 12 + 4 * wave(t) },
    hair: { turn: 5 + 2 * wave(t) },
    nearLeg: { turn: -58 },
    farLeg: { turn: -66 },
    nearArm: { turn: -48 + 4 * wave(t) },
    farArm: { turn: -56 + 4 * wave(t) },
  }),
};

/** A townsperson tells something, one hand raised. */
const talk: Motion = {
  duration: 2600,
  shows: { head: blink },
  // The spread replaces whole bones, so the head has to state its y again; the one from `stand` is
  // lost with its turn.
  at: (t) => ({
    ...stand.at(t),
    farArm: { turn: along(t, [0, -12], [0.15, -118], [0.25, -96], [0.35, -122], [0.45, -98], [0.6, -12], [1, -12]) },
    head: { turn: along(t, [0, 0], [0.2, 6], [0.45, -3], [0.7, 0]), y: -1.2 * wave(t) },
  }),
};

/**
 * The hit at 0.45 coincides with the full reach and the landing from the hop, which peaks at 0.28.
 * The hip stays forward until 0.65, then returns.
 */
const attack = (reach: number, hop: number, duration: number): Motion => ({
  duration,
  events: [[0.45, 'hit']],
  at: (t) => {
    const lean = along(t, [0, 0], [0.25, -14], [0.45, 20], [0.6, 17], [1, 0]);
    return {
      hip: {
        x: along(t, [0, 0], [0.25, -8], [0.45, reach], [0.65, reach], [1, 0]),
        y: -hop * along(t, [0, 0], [0.28, 1], [0.45, 0], [1, 0]),
      },
      body: { turn: lean },
      head: { turn: -lean * 0.5 },
      back: { turn: -lean * 0.8 },
      hair: { turn: -lean * 0.4 },
      nearArm: { turn: along(t, [0, -40], [0.28, -176], [0.45, -66], [0.62, -50], [1, -40]) },
      farArm: { turn: along(t, [0, -20], [0.28, -60], [0.45, 40], [1, -20]) },
      tool: { turn: along(t, [0, 70], [0.28, 130], [0.45, 168], [0.62, 160], [1, 70]) },
      nearLeg: { turn: along(t, [0, 0], [0.45, 26], [0.65, 22], [1, 0]) },
      farLeg: { turn: along(t, [0, 0], [0.45, -32], [0.65, -28], [1, 0]) },
    };
  },
});

/**
 * Near arm -40, far arm -20 and tool 70 are the common fighting pose: attack, suffer and fall
 * start from these values, so a change here belongs in them too.
 */
const guard: Motion = {
  duration: 1400,
  shows: { head: blink },
  at: (t) => ({
    ...stand.at(t),
    nearArm: { turn: -40 + 5 * wave(t) },
    tool: { turn: 70 },
    farArm: { turn: -20 + 5 * wave(t, 0.2) },
    hip: { y: 1 + wave(t) },
  }),
};

const suffer: Motion = {
  duration: 360,
  shows: { head: [[0, 'shut']] },
  at: (t) => {
    // One factor drives the whole recoil: full after 90 ms of the 360, and back to 0 at the end.
    const push = along(t, [0, 0], [0.25, 1], [0.5, 0.7], [1, 0]);
    return {
      hip: { x: -10 * push },
      body: { turn: -16 * push },
      head: { turn: -10 * push },
      nearArm: { turn: -40 + 60 * push },
      farArm: { turn: -20 - 50 * push },
      tool: { turn: 70 },
      nearLeg: { turn: -12 * push },
    };
  },
};

const fall: Motion = {
  duration: 800,
  shows: { head: [[0, 'shut']] },
  at: (t) => {
    // Goes past 1 and back for a small bounce: the body turns to about -78 degrees, then settles
    // at -74. It ends at 1, not 0, so the figure stays down.
    const down = along(t, [0, 0], [0.15, 0.1], [0.6, 1.06], [0.72, 0.97], [0.85, 1], [1, 1]);
    return {
      root: { x: -8 * down },
      hip: { y: 19 * down, x: -12 * down },
      body: { turn: -74 * down },
      head: { turn: -8 * down },
      nearArm: { turn: -40 - 60 * down },
      farArm: { turn: -20 - 80 * down },
      nearLeg: { turn: -84 * down },
      farLeg: { turn: -70 * down },
      tool: { turn: 70 - 40 * down },
    };
  },
};

/** Named after the numbers by which the game plays them. */
export const mainMotions = { 0: stand, 1: hammer, 2: sleep, 3: walk, 4: ride };
export const townMotions = { 0: stand, 1: talk };
/**
 * 1 is the short blow, hitting after 315 ms; 6 leaps further and higher and hits after 405 ms.
 */
export const fightMotions = { 0: guard, 1: attack(26, 5, 700), 3: run, 4: suffer, 5: fall, 6: attack(44, 34, 900) };
