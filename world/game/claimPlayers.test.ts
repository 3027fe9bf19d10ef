import { cpSync, lstatSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { startWorld } from '../world';

it('keeps a second world off the players of the first until that one has ended, in whatever way', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'players-'));
  const playersFile = join(folder, 'players.json');
  const mark = `${playersFile}.world`;
  const first = await startWorld({ playersFile });
  const markOfFirst = readFileSync(mark, 'utf8');
  await expect(startWorld({ playersFile })).rejects.toThrow(first.url);
  await first.close();

  // A killed world leaves its mark, and a world with other players may have its address by now.
  const other = await startWorld();
  for (const left of [null, markOfFirst, markOfFirst.replace(first.url, other.url)]) {
    if (left) writeFileSync(mark, left);
    const next = await startWorld({ playersFile });
    await next.close();
  }
  await other.close();
  rmSync(folder, { recursive: true });
});

it('tells a copy of the players from another way to the same file', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'players-'));
  const playersFile = join(folder, 'saves/players.json');
  await (await startWorld({ playersFile })).close();
  const [link, behindLink] = [join(folder, 'link.json'), join(folder, 'linked/players.json')];
  symlinkSync(playersFile, link);
  symlinkSync(join(folder, 'saves'), join(folder, 'linked'));

  const first = await startWorld({ playersFile: link });
  for (const path of [playersFile, link, behindLink])
    await expect(startWorld({ playersFile: path })).rejects.toThrow(first.url);
  cpSync(join(folder, 'saves'), join(folder, 'copy'), { recursive: true });
  const second = await startWorld({ playersFile: join(folder, 'copy/players.json') });
  for (const world of [first, second]) await world.close();
  expect(lstatSync(link).isSymbolicLink()).toBe(true);
  rmSync(folder, { recursive: true });
});
