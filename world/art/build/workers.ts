/*
 * Hands tasks to forked processes. `run` queues a job, then wakes an idle process or starts
 * another; a process takes its next job once it has answered, so it holds one at a time. Idle
 * children keep this process alive until `close` ends them.
 */
import { type ChildProcess, fork } from 'node:child_process';
import { createRequire } from 'node:module';
import { availableParallelism } from 'node:os';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { Task } from './worker';

interface Job {
  task: Task;
  done: (data: Uint8Array) => void;
  failed: (error: unknown) => void;
}

/** A few processes that work off tasks in order; they start with the first task. */
export class Workers {
  private readonly waiting: Job[] = [];
  private readonly processes: ChildProcess[] = [];
  /** Wakes a process that has nothing to do. */
  private readonly idle: (() => void)[] = [];

  run(task: Task): Promise<Uint8Array> {
    return new Promise((done, failed) => {
      this.waiting.push({ task, done, failed });
      const wake = this.idle.pop();
      // An idle process is preferred to a new one. With 8 cores up to 6 are started, with 1 or 2
      // just one.
      if (wake) wake();
      else if (this.processes.length < Math.max(1, availableParallelism() - 2)) this.start();
    });
  }

  close() {
    for (const child of this.processes) child.kill();
  }

  private start() {
    const child = fork(fileURLToPath(new URL('./worker.ts', import.meta.url)), {
      // The worker is TypeScript too, whatever started this process.
      execArgv: ['--import', pathToFileURL(createRequire(import.meta.url).resolve('tsx')).href],
      serialization: 'advanced',
    });
    this.processes.push(child);
    let job: Job | undefined;
    const next = () => {
      // `job` is the task this child is working on; its next message is matched to it without any
      // id.
      job = this.waiting.shift();
      if (job) child.send(job.task);
      else this.idle.push(next);
    };
    child.on('message', ({ data, error }: { data: Uint8Array; error?: unknown }) => {
      if (error) job?.failed(error);
      else job?.done(data);
      next();
    });
    child.on('exit', () => job?.failed(new Error('A worker process of the art builder ended early')));
    next();
  }
}
