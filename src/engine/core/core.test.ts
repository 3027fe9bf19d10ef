/*
 * Checks the event dispatcher, callback records, pools, timers and the byte buffer through what
 * callers can observe. Listeners push into arrays, so one comparison covers order, arguments and
 * number of calls. The timer tests replace the clock with a variable and advance it by hand, so no
 * real time passes. Spies are undone after each test, which keeps a faked clock or error report
 * from reaching the next one.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ByteBuffer, EventDispatcher, faults, Handler, timer as mainTimer, Pool, Timer } from '../index';

afterEach(() => vi.restoreAllMocks());

describe('event dispatcher', () => {
  it('calls listeners in order with stored arguments before the data', () => {
    const heard: unknown[] = [];
    const source = new EventDispatcher();
    source.on('a', null, (...args: unknown[]) => heard.push(['first', ...args]), [1]);
    source.once('a', null, (...args: unknown[]) => heard.push(['once', ...args]));
    // An array passed as data is spread into arguments: [2, 3] arrives as two values. To hand over
    // an array as one argument it must be wrapped, as [[4]] is below.
    expect(source.event('a', [2, 3])).toBe(true);
    source.event('a', [[4]]);
    expect(source.event('b')).toBe(false);
    expect(heard).toEqual([
      ['first', 1, 2, 3],
      ['once', 2, 3],
      ['first', 1, [4]],
    ]);
  });

  it('survives listeners that remove themselves and later ones while it calls them', () => {
    const heard: string[] = [];
    const source = new EventDispatcher();
    const last = () => heard.push('last');
    // Removing itself must not make the dispatch skip its neighbour, and removing a listener whose
    // turn is still to come must keep it from being called. So "last" is never heard, while "end"
    // is heard in both rounds.
    const self = () => {
      heard.push('self');
      source.off('a', null, self);
      source.off('a', null, last);
    };
    source.on('a', null, self);
    source.on('a', null, last);
    source.on('a', null, () => heard.push('end'));
    source.event('a');
    source.event('a');
    expect(heard).toEqual(['self', 'end', 'end']);
  });

  it('lets everybody hear an event before the error of one listener reaches the caller', () => {
    // The real report throws again in a microtask, which the test runner would count as an
    // unhandled error.
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    const source = new EventDispatcher();
    const heard = vi.fn();
    for (const text of ['first', 'second']) {
      source.once('a', null, () => {
        throw text;
      });
    }
    source.on('a', null, heard);
    // Two listeners throw but one error can reach the caller: the first is thrown after the
    // dispatch, the second goes to the report. Both were registered with once, so the next event
    // throws nothing.
    expect(() => source.event('a')).toThrow('first');
    expect(report).toHaveBeenCalledExactlyOnceWith('second');
    source.event('a');
    expect(heard).toHaveBeenCalledTimes(2);
  });

  it('registers the same listener once and can move it to the front', () => {
    const heard: string[] = [];
    const source = new EventDispatcher();
    const a = () => heard.push('a');
    const b = () => heard.push('b');
    // Adding a again does not call it twice but moves it behind b, hence b, a in the first round.
    // After toFront the second round is a, b.
    source.on('x', source, a).on('x', source, b).on('x', source, a);
    source.event('x');
    source.toFront('x', source, a);
    source.event('x');
    expect(heard).toEqual(['b', 'a', 'a', 'b']);
  });
});

describe('callback records and pools', () => {
  it('releases a once-record after its run and reports a second run', () => {
    const error = quiet();
    const record = Handler.create(null, (a: number, b: number) => a + b, [1]);
    // The stored 1 comes before the 2 given at the run, so the sum is 3.
    expect(record.runWith(2)).toBe(3);
    expect(record.run()).toBe(undefined);
    expect(error).toHaveBeenCalledOnce();
  });

  it('holds at most 401 idle objects of a kind and each only once', () => {
    quiet();
    const twice = {};
    Pool.recover('few', twice);
    Pool.recover('few', twice);
    expect(Pool.getPoolBySign('few')).toHaveLength(1);
    // Of 403 different objects offered, 401 are kept. Passing false as the third argument, as
    // below, lifts the limit and lets in one more.
    for (let i = 0; i < 403; i++) Pool.recover('many', {});
    expect(Pool.getPoolBySign('many')).toHaveLength(401);
    Pool.recover('many', {}, false);
    expect(Pool.getPoolBySign('many')).toHaveLength(402);
  });
});

describe('timer', () => {
  let now = 0;
  let timer: Timer;
  // Moves the faked clock first, then updates the timer, so the update sees the new time.
  const tick = (ms = 16) => {
    now += ms;
    timer.update();
  };
  // The clock is faked before the timer is made, so a time read at construction is already the
  // faked one. A new timer per test leaves earlier entries behind.
  beforeEach(() => {
    now = 1000;
    vi.spyOn(Timer, 'now').mockImplementation(() => now);
    timer = new Timer();
  });

  // The expected wall time is 1000 divided by the scale, so 0.5 gives 2000 ms. With ignorePause
  // the scale has no effect, and even scale 0 fires after 1000 ms.
  it.each([
    [1, false, 1000],
    [0.5, false, 2000],
    [2, false, 500],
    [0.5, true, 1000],
    [0, true, 1000],
  ])('at scale %s (ignoring it: %s) a second lasts %s ms', (scale, ignorePause, expected) => {
    let fired = 0;
    timer.scale = scale;
    timer.once(1000, null, () => (fired = now), null, true, ignorePause);
    // Stops after 3000 ms at the latest, which covers the longest case. Zero can stand for "not
    // fired" because the clock starts at 1000.
    for (let i = 0; i < 300 && !fired; i++) tick(10);
    expect(fired - 1000).toBe(expected);
  });

  it.each([1050, 1000])('runs a loop once after a gap of %i ms and then keeps its pace', (gap) => {
    const runs: number[] = [];
    timer.loop(100, null, () => runs.push(now - 1000));
    tick(gap);
    while (now < 2350) tick(10);
    // A gap of 1050 ms spans ten intervals but yields one run, with no catching up. Later runs
    // stay on the grid of 100 ms, each falling in the 10 ms frame after the multiple: 1110, 1210,
    // 1310.
    expect(runs).toEqual([gap, 1110, 1210, 1310]);
  });

  it('is updated by the main timer', () => {
    const run = vi.fn();
    timer.frameOnce(1, null, run);
    // This timer's own update is not called here, so the run proves that the main timer drives it.
    // The second update shows that the entry does not repeat.
    for (let i = 0; i < 2; i++) mainTimer.update();
    expect(run).toHaveBeenCalledOnce();
  });

  it('merges deferred calls, runs them even while paused, and clears them with the rest', () => {
    const seen: unknown[] = [];
    const a = (x: number) => seen.push(x);
    const owner = {};
    timer.scale = 0;
    timer.callLater(owner, a, [1]);
    timer.callLater(null, () => seen.push('other'));
    // Same caller and method as the first call: the new arguments replace the old ones but the
    // place in the queue stays, so 2 is seen before "other".
    timer.callLater(owner, a, [2]);
    tick();
    timer.callLater(owner, a, [3]);
    timer.clearAll(owner);
    tick();
    expect(seen).toEqual([2, 'other']);
  });

  it('goes on after an entry that throws', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    const after = vi.fn();
    timer.frameOnce(1, null, () => {
      throw new Error('broken');
    });
    timer.frameOnce(1, null, after);
    tick();
    expect(report).toHaveBeenCalledOnce();
    expect(after).toHaveBeenCalledOnce();
  });
});

describe('byte buffer', () => {
  it('reads back what it wrote, in both orders, and refuses to read past the end', () => {
    for (const order of ['big', 'little'] as const) {
      const buffer = new ByteBuffer();
      buffer.byteOrder = order;
      buffer.writeInt16(-2);
      // Above 2147483647, the largest signed 32-bit value, so it survives only if written and read
      // as unsigned.
      buffer.writeUint32(4000000000);
      buffer.writeFloat64(0.1);
      // The leading byte order mark is part of the text here; a decoder with default settings
      // would drop it.
      buffer.writeUTF('\uFEFF宝箱');
      buffer.writeObject({ a: [1, new ByteBuffer(new Uint8Array([7, 8]))] });
      buffer.deflate();
      buffer.inflate();
      // Values carry no names, so they must be read in the order written. Reading begins at the
      // first value again after inflating.
      expect([buffer.readInt16(), buffer.readUint32(), buffer.readFloat64(), buffer.readUTF()]).toEqual([
        -2,
        4000000000,
        0.1,
        '\uFEFF宝箱',
      ]);
      const object = buffer.readObject() as { a: [number, ByteBuffer] };
      expect([...object.a[1].toBytes()]).toEqual([7, 8]);
      // The object was the last thing written, so not one byte is left.
      expect(() => buffer.readByte()).toThrow(RangeError);
    }
  });
});
