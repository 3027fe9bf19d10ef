import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Global } from 'app';
import { readFileTable } from 'com/fileTable';
import { afterAll, expect, it } from 'vitest';
import { PageServer } from '../server/http';
import { fileTable } from './fileTable';

const folder = mkdtempSync(join(tmpdir(), 'files-'));
afterAll(() => rmSync(folder, { recursive: true }));

it('names each file so that the client finds it, and anew once it has changed', async () => {
  mkdirSync(join(folder, 'Res/sub'), { recursive: true });
  writeFileSync(join(folder, 'Res/sub/A.txt'), 'one');
  const nameNow = () => {
    Global.verUrls = readFileTable(fileTable(folder).slice().buffer as ArrayBuffer);
    return Global.getRealLoadUrl('Res/sub/A.txt');
  };
  const name = nameNow();
  const server = new PageServer([folder]);
  const port = await server.listen(0);
  expect(name).toMatch(/^Res\/sub\/A_\d{8}\.txt$/);
  expect(await (await fetch(`http://127.0.0.1:${port}/${name}`)).text()).toBe('one');
  writeFileSync(join(folder, 'Res/sub/A.txt'), 'other');
  expect(nameNow()).not.toBe(name);
  server.server.close();
  server.server.closeAllConnections();
  Global.verUrls = null;
});
