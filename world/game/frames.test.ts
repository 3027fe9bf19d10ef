/*
 * Checks the two directions of the wire format against fixed bytes: what `readRequests` makes of a
 * client's data, and what `writeFrame` sends. Broken requests are placed between two good ones, to
 * show how much each kind of damage costs.
 */
import { CM_OpenMainBox } from 'com/zkProtocol/mainbox';
import { CM_NeutralMapPanel } from 'com/zkProtocol/neutral';
import { CM_LoadPlayer, SM_SystemTime } from 'com/zkProtocol/player';
import { quiet } from 'tests/tools/quiet';
import { expect, it } from 'vitest';
import { readRequests, writeFrame } from './frames';

/**
 * `Buffer.from` stops at the first character that is not hex, so spaces have to be removed
 * beforehand.
 */
const bytes = (hex: string) => new Uint8Array(Buffer.from(hex, 'hex'));

it('reads the requests of a WebSocket message', () => {
  const box = Object.assign(new CM_OpenMainBox(), { count: 1 });
  // `toStrictEqual` compares classes too, which matters for the two requests without fields.
  expect(readRequests(bytes('0600bdc702 0400d8fa 04005c0c'.replaceAll(' ', '')))).toStrictEqual([
    box,
    new CM_LoadPlayer(),
    new CM_NeutralMapPanel(),
  ]);
});

// The last column counts the good requests that survive. A bad id or body costs itself alone, so
// both neighbours are read; a bad length hides where the next request starts, so the rest of the
// data is given up.
it.each([
  ['an unknown id', '04000100', 2],
  ['a body without its field', '0400bdc7', 2],
  ['a length below that of an id', '0200bdc7', 1],
  ['a length beyond the end', 'feffffff0f00bdc7', 1],
  ['no end', 'ff', 1],
])('survives a request with %s', (_case, broken, read) => {
  const warn = quiet('warn');
  expect(readRequests(bytes(`0400d8fa${broken}0400d8fa`))).toHaveLength(read);
  expect(warn).toHaveBeenCalledTimes(1);
  warn.mockRestore();
});

it('writes messages as clients expect them', () => {
  const message = Object.assign(new SM_SystemTime(), { currTime: 1_700_000_000 });
  // The body has 5 bytes, and with the zero and the id the length is 8, which travels as 10 in
  // hex.
  expect(writeFrame(message)).toEqual(bytes('1000a7fb80c49fd50c'));
});
