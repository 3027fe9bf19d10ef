import { EventDispatcher } from '../core/EventDispatcher';
import { faults } from '../core/fault';
import { type ResponseType, transport } from '../host/transport';

interface SendOptions {
  method?: string;
  data?: BodyInit | null;
  responseType?: ResponseType;
  headers?: Record<string, string>;
}

/**
 * A web request, reusable. Raises "progress" (0 to 1), then "complete" (the answer) or "error" (a message; also for any
 * status outside 200 to 299). A new `send` lets an earlier one finish unheard, so reports in quick succession all arrive.
 */
export class HttpRequest extends EventDispatcher {
  /** The last answer. */
  data: any = null;
  private current: AbortController | null = null;

  send(url: string, { method = 'get', data = null, responseType = 'text', headers }: SendOptions = {}) {
    const task = new AbortController();
    this.current = task;
    const isForm = typeof data === 'string';
    const request = {
      method,
      data,
      responseType,
      headers: { ...(isForm && { 'Content-Type': 'application/x-www-form-urlencoded' }), ...headers },
      signal: task.signal,
    };
    const progress = (share: number) => {
      if (this.current === task) this.event('progress', share);
    };
    transport
      .request(url, request, progress)
      .then(
        (answer) => this.end(task, 'complete', answer),
        (error) => this.end(task, 'error', error instanceof Error ? error.message : String(error)),
      )
      .catch(faults.report);
  }

  /** Stops the running request; nothing is raised for it. */
  abort() {
    const task = this.current;
    this.current = null;
    task?.abort();
  }

  private end(task: AbortController, type: string, data: unknown) {
    if (this.current !== task) return;
    this.current = null;
    if (type === 'complete') this.data = data;
    this.event(type, [data]);
  }
}
