import { CM_GMCommand } from 'com/zkProtocol/gm';
import { TestClient } from 'world/game/TestClient';
import type { World } from 'world/world';

export const ACCOUNT = 'ann';

/** Makes the player and runs console commands for him before the client enters, so that nothing celebrates them. */
export async function preparePlayer(world: World, commands: readonly string[]) {
  const client = await TestClient.play(world.url, ACCOUNT);
  for (const command of commands) client.send(CM_GMCommand, { command });
  await client.beat();
  client.cut();
  while (world.game.players.online().length > 0) await new Promise(setImmediate);
}
