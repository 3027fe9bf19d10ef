import { faults } from './fault';
import type { Method } from './Handler';

const MANY_ENTRIES = 500;
const MANY_LIVE_ENTRIES = 400;
const MANY_DEAD_ENTRIES = 100;
const COMPACT_EVERY = 1000;
const SLOW_MS = 5;

/** One scheduled call. Dead once its method is empty; dead entries leave the list when it is compacted. */
class Entry {
  caller: unknown = null;
  method: Method | null = null;
  args: unknown[] | null = null;
  repeat = false;
  userFrame = false;
  delay = 0;
  exeTime = 0;
  ignorePause = false;
  /** An older entry of the same caller and method. */
  older: Entry | null = null;

  clear() {
    this.caller = null;
    this.method = null;
    this.args = null;
    this.ignorePause = false;
  }

  run() {
    const { method, caller, args } = this;
    if (args) method!.apply(caller, args);
    else method!.call(caller);
  }
}

/** Entries by caller and method, the newest first. */
class EntryIndex {
  private callers = new Map<unknown, Map<Method, Entry>>();

  get(caller: unknown, method: Method): Entry | undefined {
    return this.callers.get(caller ?? null)?.get(method);
  }

  set(entry: Entry) {
    const caller = entry.caller ?? null;
    let methods = this.callers.get(caller);
    if (!methods) {
      methods = new Map();
      this.callers.set(caller, methods);
    }
    entry.older = methods.get(entry.method!) ?? null;
    methods.set(entry.method!, entry);
  }

  delete(entry: Entry) {
    const caller = entry.caller ?? null;
    const method = entry.method!;
    const methods = this.callers.get(caller)!;
    let newer = methods.get(method)!;
    if (newer !== entry) {
      while (newer.older !== entry) newer = newer.older!;
      newer.older = entry.older;
    } else if (entry.older) methods.set(method, entry.older);
    else {
      methods.delete(method);
      if (methods.size === 0) this.callers.delete(caller);
    }
    entry.older = null;
  }
}

/**
 * Calls by milliseconds or frames on clocks that pause and change speed with `scale`.
 *
 * A new entry replaces the one of the same caller and method; where several are to run, pass `cover` false. Without a
 * delay the method runs at once.
 */
export class Timer {
  /** While true no timer updates at all. */
  static s_stop = false;
  /** Logs every entry that takes longer than 5 ms. */
  static m_debugOneCost = false;
  static s_totalTimerCount = 0;
  static s_timerCount = 0;
  static s_laterCount = 0;
  static s_isClearHandlers = false;
  /** The wall clock, in milliseconds. */
  static now = () => Date.now();

  private static pool: Entry[] = [];
  private static main: Timer | null = null;

  /** Speed of both clocks; 0 or less pauses. */
  scale = 1;
  currFrame = 0;
  currTimer = Timer.now();
  /** Grows by 1 at every update, whatever the scale. */
  ingorePauseCurrFrame = 0;

  private lastUpdate = Timer.now();
  private lastDelta = 0;
  private entries: Entry[] = [];
  private index = new EntryIndex();
  private laters: Entry[] = [];
  private laterIndex = new EntryIndex();
  private deadCount = 0;
  private _forceClearHandles = false;

  /** The first is the main timer, which the stage updates; it updates all others in its pass. */
  constructor() {
    if (Timer.main) Timer.main.frameLoop(1, this, this.update);
    else Timer.main = this;
  }

  /** 1 gives the main timer, 2 the dungeon timer. */
  static getTimerByType(type: number): Timer {
    if (type === 1) return timer;
    if (type === 2) return timerDungoen;
    console.error('严重错误，不存在的定时器类型', type);
    return undefined as unknown as Timer;
  }

  /** Scaled milliseconds of the last update. */
  get delta(): number {
    return this.lastDelta;
  }

  once(delay: number, caller: unknown, method: Method, args?: unknown[] | null, cover = true, ignorePause = false) {
    this.schedule(false, false, delay, caller, method, args, cover, ignorePause);
  }

  loop(delay: number, caller: unknown, method: Method, args?: unknown[] | null, cover = true, ignorePause = false) {
    this.schedule(false, true, delay, caller, method, args, cover, ignorePause);
  }

  frameOnce(
    delay: number,
    caller: unknown,
    method: Method,
    args?: unknown[] | null,
    cover = true,
    ignorePause = false,
  ) {
    this.schedule(true, false, delay, caller, method, args, cover, ignorePause);
  }

  frameLoop(
    delay: number,
    caller: unknown,
    method: Method,
    args?: unknown[] | null,
    cover = true,
    ignorePause = false,
  ) {
    this.schedule(true, true, delay, caller, method, args, cover, ignorePause);
  }

  /** Runs at the end of the running or next update. A repeat before that keeps the place and takes the new arguments. */
  callLater(caller: unknown, method: Method, args: unknown[] | null = null) {
    const waiting = this.laterIndex.get(caller, method);
    if (waiting) {
      waiting.args = args;
      return;
    }
    const entry = Timer.pool.pop() ?? new Entry();
    entry.caller = caller;
    entry.method = method;
    entry.args = args;
    this.laterIndex.set(entry);
    this.laters.push(entry);
  }

  /** Runs a pending `callLater` now. */
  runCallLater(caller: unknown, method: Method) {
    const entry = this.laterIndex.get(caller, method);
    if (entry) this.runLater(entry);
  }

  /** Removes the scheduled calls and the deferred call of this method. */
  clear(caller: unknown, method: Method) {
    for (let entry = this.index.get(caller, method); entry; entry = this.index.get(caller, method)) this.kill(entry);
    const later = this.laterIndex.get(caller, method);
    if (later) this.killLater(later);
  }

  /** Removes all scheduled and deferred calls of this caller. */
  clearAll(caller: unknown) {
    if (!caller) return;
    for (const entry of this.entries) if (entry.caller === caller) this.kill(entry);
    for (const later of this.laters) if (later.caller === caller) this.killLater(later);
  }

  /** Kept for callers of old; has no effect. */
  runTimer(_caller: unknown, _method: Method) {}

  toString(): string {
    return `callLater:${this.laters.length} handlers:${this.entries.length} pool:${Timer.pool.length}`;
  }

  /** One step of the clocks and everything that has become due. */
  update() {
    if (Timer.s_stop) return;
    const now = Timer.now();
    this.currFrame += this.scale;
    this.lastDelta = (now - this.lastUpdate) * this.scale;
    this.currTimer += this.lastDelta;
    this.lastUpdate = now;
    this.ingorePauseCurrFrame++;
    Timer.s_totalTimerCount += this.entries.length;
    this.deadCount = 0;
    this.runEntries(now);
    if (this.deadCount > MANY_DEAD_ENTRIES || this.currFrame % COMPACT_EVERY === 0 || this._forceClearHandles) {
      this.compact();
    }
    this.runLaters();
  }

  private runEntries(now: number) {
    const paused = this.scale <= 0;
    for (let i = 0, n = this.entries.length; i < n; i++) {
      const entry = this.entries[i];
      if (entry.method === null) {
        this.deadCount++;
        continue;
      }
      if (paused && !entry.ignorePause) continue;
      Timer.s_timerCount++;
      const clock = this.clockOf(entry, now);
      if (clock < entry.exeTime) continue;
      const begin = Timer.m_debugOneCost ? Timer.now() : 0;
      const { method } = entry;
      try {
        this.runDue(entry, clock);
      } catch (error) {
        faults.report(error);
      }
      if (begin) this.logCost('timer', begin, method);
    }
  }

  /** A repeating entry that missed several periods runs once and goes on just after the present. */
  private runDue(entry: Entry, clock: number) {
    if (!entry.repeat) {
      const { method, caller, args } = entry;
      this.kill(entry);
      method!.apply(caller, args ?? []);
      return;
    }
    if (clock <= entry.exeTime) return;
    entry.exeTime += entry.delay;
    const late = clock - entry.exeTime;
    if (late > 0) entry.exeTime += (Math.floor(late / entry.delay) + 1) * entry.delay;
    entry.run();
  }

  private clockOf(entry: Entry, now: number): number {
    if (entry.ignorePause) return entry.userFrame ? this.ingorePauseCurrFrame : now;
    return entry.userFrame ? this.currFrame : this.currTimer;
  }

  private schedule(
    userFrame: boolean,
    repeat: boolean,
    delay: number,
    caller: unknown,
    method: Method,
    args: unknown[] | null | undefined,
    cover: boolean,
    ignorePause: boolean,
  ) {
    if (!delay) {
      method.apply(caller, args ?? []);
      return;
    }
    const known = cover ? this.index.get(caller, method) : undefined;
    const entry = known ?? Timer.pool.pop() ?? new Entry();
    entry.repeat = repeat;
    entry.userFrame = userFrame;
    entry.delay = delay;
    entry.caller = caller;
    entry.method = method;
    entry.args = args ?? null;
    entry.ignorePause = ignorePause;
    entry.exeTime = delay + this.clockOf(entry, Timer.now());
    if (known) return;
    this.index.set(entry);
    this.entries.push(entry);
    if (!this._forceClearHandles && this.entries.length >= MANY_ENTRIES) this.checkLeak();
  }

  private checkLeak() {
    this._forceClearHandles = true;
    let live = 0;
    for (const entry of this.entries) if (entry.method) live++;
    if (live > MANY_LIVE_ENTRIES) console.error('严重错误，定时器泄露，是不是哪里loop太多又没有关掉');
  }

  private kill(entry: Entry) {
    if (!entry.method) return;
    this.index.delete(entry);
    entry.clear();
  }

  private compact() {
    let kept = 0;
    for (const entry of this.entries) {
      if (entry.method) this.entries[kept++] = entry;
      else Timer.pool.push(entry);
    }
    this.entries.length = kept;
    Timer.s_isClearHandlers = true;
  }

  private runLaters() {
    const { laters } = this;
    for (let i = 0; i < laters.length; i++) if (laters[i].method) this.runLater(laters[i]);
    for (const entry of laters) Timer.pool.push(entry);
    laters.length = 0;
  }

  private runLater(entry: Entry) {
    const { method, caller, args } = entry;
    this.killLater(entry);
    Timer.s_laterCount++;
    const begin = Timer.m_debugOneCost ? Timer.now() : 0;
    try {
      method!.apply(caller, args ?? []);
    } catch (error) {
      faults.report(error);
    }
    if (begin) this.logCost('later', begin, method);
  }

  private killLater(entry: Entry) {
    this.laterIndex.delete(entry);
    entry.clear();
  }

  private logCost(kind: string, begin: number, method: Method | null) {
    const end = Timer.now();
    if (end - begin <= SLOW_MS) return;
    const name = (method?.name || String(method ?? '')).slice(0, 100);
    const times = `${end - begin} begin:${begin} end:${end}`;
    console.info(name ? `cost ${kind} time:${times} funName:${name}` : `cost unsupport fun name:${times}`);
  }
}

/** The main timer; the stage updates it once a frame. */
export const timer = new Timer();
/** The clock of fights, which can pause and speed up alone. */
export const timerDungoen = new Timer();
