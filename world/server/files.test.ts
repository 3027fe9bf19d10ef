import { existsSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it, onTestFinished, vi } from 'vitest';
import { PageServer } from './http';

async function serve() {
  const folder = mkdtempSync(join(tmpdir(), 'files-'));
  mkdirSync(join(folder, 'en'));
  const pages = new PageServer([folder]);
  const port = await pages.listen(0);
  onTestFinished(() => {
    pages.server.close();
    pages.server.closeAllConnections();
    rmSync(folder, { recursive: true });
  });
  return {
    write: (path: string, text: string | Buffer) => writeFileSync(join(folder, path), text),
    get: (path: string, headers = {}, signal?: AbortSignal) =>
      fetch(`http://127.0.0.1:${port}/${path}`, { headers, signal }),
  };
}

it('compresses a file as it is now, and lets only versioned names be kept without asking', async () => {
  const { write, get } = await serve();
  for (const text of ['old', 'newer']) {
    write('game.js', text);
    const answer = await get('game.js', { 'accept-encoding': 'br' });
    expect([answer.headers.get('content-encoding'), await answer.text()]).toEqual(['br', text]);
  }
  const { headers } = await get('game.js');
  expect(headers.get('cache-control')).toBe('no-cache');
  expect((await get('game.js', { 'if-none-match': headers.get('etag') })).status).toBe(304);
  expect((await get('game_12345678.js')).headers.get('cache-control')).toContain('immutable');
});

it('gives an English page its own version of a file, also when the browser has kept the Chinese one', async () => {
  const { write, get } = await serve();
  write('font.ttf', 'all letters');
  write('en/font.ttf', 'Latin');
  const kept = (await get('font.ttf')).headers.get('etag');
  expect(await (await get('font.ttf', { cookie: 'language=en', 'if-none-match': kept })).text()).toBe('Latin');
});

it.runIf(existsSync('/dev/fd'))('leaves no file open when downloads break off', async () => {
  const { write, get } = await serve();
  // More than the buffers between the two ends take.
  write('film.mp3', Buffer.alloc(20_000_000));
  const openFiles = () => readdirSync('/dev/fd').length;
  const before = openFiles();
  for (let i = 0; i < 10; i++) {
    const page = new AbortController();
    await get('film.mp3', {}, page.signal);
    page.abort();
  }
  await vi.waitFor(() => expect(openFiles()).toBeLessThan(before + 5));
});
