import { page } from 'app';
import { play } from 'tests/play';
import { expect, it, vi } from 'vitest';

it('restarts the client when the server asks for it and the player agrees', async () => {
  const game = await play({ language: 'en' });
  const restart = vi.spyOn(page, 'refresh').mockImplementation(() => {});
  await game.run('refresh');
  await game.tap('Later');
  expect(restart).not.toHaveBeenCalled();
  await game.run('refresh');
  await game.tap('Refresh now');
  expect(restart).toHaveBeenCalledOnce();
});
