import { Browser, Handler, loader, timer } from 'engine';

type State = 'State_None' | 'State_Loading' | 'State_Over';

/** Counts jobs and runs a callback once, when all have ended or the time is up. */
export class BatchLoader {
  private m_state: State = 'State_None';
  private m_count = 0;
  private m_finishCount = 0;
  private m_onFinish: Handler | null = null;
  /** Milliseconds; 0 or less: no limit. */
  private m_timeout = 60_000;
  private m_beginTime = 0;

  /** Adds a job that ends when the callback runs. */
  loadHandler(): Handler | null {
    if (!this.isOpen('loadHandler只能在未加载前掉用,否则无效')) return null;
    this.m_count++;
    return Handler.create(this, this.endJob);
  }

  /** Adds the load of a file. */
  load(
    url: string,
    complete: Handler | null = null,
    progress: Handler | null = null,
    type: string | null = null,
    priority = 1,
  ) {
    if (!this.isOpen('load只能在未加载前掉用,否则无效')) return;
    this.m_count++;
    const loaded = (...resource: unknown[]) => {
      this.endJob();
      complete?.runWith(resource);
    };
    loader.load(url, Handler.create(null, loaded), progress, type, priority);
  }

  setFinishHandle(handler: Handler) {
    if (!this.isOpen('setFinishHandle只能在未加载前掉用,否则无效')) return;
    if (this.m_onFinish) console.error('严重错误，只能设置一次');
    else this.m_onFinish = handler;
  }

  setTimeout(time: number) {
    if (this.isOpen('setTimeout只能在未加载前掉用,否则无效')) this.m_timeout = time;
  }

  begin() {
    if (!this.isOpen('begin只能调用一次')) return;
    this.m_state = 'State_Loading';
    this.m_beginTime = Browser.now();
    if (this.m_timeout > 0) timer.once(this.m_timeout, this, this.giveUp);
    this.checkEnd();
  }

  private isOpen(failure: string): boolean {
    if (this.m_state === 'State_None') return true;
    console.error(`严重错误，批量加载器的${failure}`);
    return false;
  }

  private endJob() {
    this.m_finishCount++;
    this.checkEnd();
  }

  private giveUp() {
    console.warn('BatchLoader: not all arrived in time', Browser.now() - this.m_beginTime);
    this.m_finishCount = this.m_count;
    this.checkEnd();
  }

  private checkEnd() {
    if (this.m_state !== 'State_Loading' || this.m_finishCount < this.m_count) return;
    this.m_state = 'State_Over';
    timer.clearAll(this);
    const { m_onFinish } = this;
    this.m_onFinish = null;
    m_onFinish?.run();
  }
}
