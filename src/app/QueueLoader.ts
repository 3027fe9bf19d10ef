import { type Callback, toFunction } from 'engine';

/** One step of a queue; it calls `done` once its work is finished. */
export type QueueStep = Callback<[done: () => void]>;

/** Runs steps one after another. */
export class QueueLoader {
  /** The queues that run now. */
  static s_loadings: QueueLoader[] = [];

  m_state: 'State_None' | 'State_Loading' | 'State_Over' = 'State_None';
  m_queue: QueueStep[] = [];
  m_loadingIdx = -1;
  m_onFinish: Callback | null = null;

  add(step: QueueStep) {
    if (this.m_state !== 'State_None') console.error('严重错误，只能在未执行前往队列里加处理');
    else this.m_queue.push(step);
  }

  setFinishHandle(finish: Callback) {
    if (this.m_state !== 'State_None') {
      console.error('严重错误，批量加载器的setFinishHandle只能在未加载前掉用,否则无效');
    } else if (this.m_onFinish) console.error('严重错误，只能设置一次');
    else this.m_onFinish = finish;
  }

  begin() {
    if (this.m_state !== 'State_None') {
      console.error('严重错误，批量加载器的begin只能调用一次');
    } else if (this.m_queue.length === 0) console.error('队列为空');
    else {
      QueueLoader.s_loadings.push(this);
      this.m_state = 'State_Loading';
      this.loadNext(-1);
    }
  }

  /** A step that reports twice, or too late, changes nothing. */
  private loadNext(finished: number) {
    if (this.m_state !== 'State_Loading' || finished !== this.m_loadingIdx) return;
    const index = ++this.m_loadingIdx;
    if (index < this.m_queue.length) return toFunction(this.m_queue[index])(() => this.loadNext(index));
    this.m_state = 'State_Over';
    QueueLoader.s_loadings = QueueLoader.s_loadings.filter((queue) => queue !== this);
    const finish = this.m_onFinish;
    this.m_onFinish = null;
    toFunction(finish)();
  }
}
