import { late } from 'com/f1/late';
import { DuLinkList } from 'com/utils/DuLinkList';
import { Browser, loader, single, timer } from 'engine';

const LOOP_TIME = 10_000;

/** A player of an animation file. */
export interface IResUser {
  readonly resUrl: string;
  /** Milliseconds that the file stays after its last user; below 0 the user is not counted. */
  readonly resClearTime: number;
}

interface WaitingRecord {
  url: string;
  /** When it may be released. */
  resClearTime: number;
  isAnimation: boolean;
}

/** Counts who plays an animation file, and frees the file some time after the last one let it go. */
export class ResClearManager {
  static readonly SKILL = 30_000;
  /** Release time of a user that is not counted. */
  static readonly NONE = -1;
  static readonly MAX_DELETE_ONECE = 8;

  static get ins() {
    return single(ResClearManager);
  }

  private m_relation = new DuLinkList<IResUser, string>();
  private readonly m_waitToClear = new Map<string, WaitingRecord>();
  /** Key → part of the urls that it protects, and how many keys protect each part. */
  private readonly m_dontClear = new Map<unknown, string>();
  private readonly m_dontClearUrls = new Map<string, number>();

  constructor() {
    timer.loop(LOOP_TIME, this, this.loop);
  }

  useRes(user: IResUser, url = user.resUrl) {
    if (user.resClearTime < 0) return;
    const held = this.m_relation.getItem1(user)?.[0];
    if (held === url) return;
    if (held) this.unuseRes(user, held);
    this.m_relation.addItem(user, url);
    this.m_waitToClear.delete(url);
  }

  unuseRes(user: IResUser, url: string) {
    if (!this.m_relation.hasLinked(user, url)) return;
    this.m_relation.removeItem(user, url);
    if (this.m_relation.getItem2(url)) return;
    const isAnimation = late.KovaAnimationView !== undefined && user instanceof late.KovaAnimationView;
    this.m_waitToClear.set(url, { url, resClearTime: Browser.now() + user.resClearTime, isAnimation });
  }

  /** Frees what is due, a few files at a time. */
  loop() {
    const now = Browser.now();
    const due = [...this.m_waitToClear.values()].filter(({ resClearTime }) => resClearTime <= now);
    for (const record of due.slice(0, ResClearManager.MAX_DELETE_ONECE)) {
      this.m_waitToClear.delete(record.url);
      if (!this.isDontClear(record.url)) free(record);
    }
  }

  /** Has a key protect all urls that contain the pattern; null: none any more. */
  dontClear(key: unknown, pattern: string | null) {
    const old = this.m_dontClear.get(key) ?? '';
    const next = pattern ?? '';
    if (old === next) return;
    const count = this.m_dontClearUrls.get(old) ?? 0;
    if (count > 1) this.m_dontClearUrls.set(old, count - 1);
    else this.m_dontClearUrls.delete(old);
    this.m_dontClear.set(key, next);
    if (next) this.m_dontClearUrls.set(next, (this.m_dontClearUrls.get(next) ?? 0) + 1);
  }
  isDontClear(url: string): boolean {
    return [...this.m_dontClearUrls.keys()].some((pattern) => url.includes(pattern));
  }

  /** Frees everything that is not protected, also what is in use. */
  clearAll() {
    this.release((url) => !this.isDontClear(url));
  }
  /** Frees everything: the host runs out of memory. */
  clearAll2() {
    this.release(() => true);
    this.m_dontClearUrls.clear();
    this.m_dontClear.clear();
  }

  private release(mayGo: (url: string) => boolean) {
    for (const url of this.m_relation.item2) if (mayGo(url)) loader.clearRes(url, true);
    for (const record of this.m_waitToClear.values()) {
      if (!mayGo(record.url)) continue;
      free(record);
      loader.cancelLoadByUrl(record.url);
    }
    this.m_relation = new DuLinkList();
    this.m_waitToClear.clear();
    if (Browser.isIOS) for (let i = 0; i < 3; i++) Browser.native?.collectGarbage?.();
  }
}

function free({ url, isAnimation }: WaitingRecord) {
  loader.clearRes(url, true);
  if (isAnimation) late.KovaAnimationView?.clearCacheBykey(url);
}
