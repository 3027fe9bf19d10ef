import { runCommand } from 'world/features/console/server';
import { Refusal } from 'world/game/notices';
import type { Player } from 'world/game/Player';
import { TestClient } from 'world/game/TestClient';
import type { World } from 'world/world';

export const ACCOUNT = 'ann';

/** Runs a console command. One that the world refuses is a fault of the test. */
export function command(player: Player, line: string) {
  try {
    runCommand(player, line);
  } catch (error) {
    throw error instanceof Refusal ? new Error(`"${line}" was refused: ${error.values[0] ?? error.notice}`) : error;
  }
}

/** Makes the player and runs console commands for him before the client enters, so that nothing celebrates them. */
export async function preparePlayer(world: World, commands: readonly string[], account = ACCOUNT) {
  const client = await TestClient.play(world.url, account);
  const player = world.game.players.find(account) as Player;
  for (const line of commands) command(player, line);
  client.cut();
  while (player.isOnline) await new Promise(setImmediate);
}
