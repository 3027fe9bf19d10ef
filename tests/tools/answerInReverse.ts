import { SM_EnterDungeon } from 'com/zkProtocol/dungeon';
import type { Play } from 'tests/play';
import { vi } from 'vitest';

/** Has the world send the messages of each answer in the reverse order, those of one kind in theirs. */
export function answerInReverse({ player, world: { game } }: Play) {
  const answer = game.answer.bind(game);
  vi.spyOn(game, 'answer').mockImplementation((request, asker) => {
    // The login has an order of its own.
    if (!player.isOnline) return answer(request, asker);
    const messages = player.hold(() => answer(request, asker));
    const kinds = messages.map(({ constructor }) => constructor).reverse();
    // A fight begins before its report.
    for (const Kind of new Set([SM_EnterDungeon, ...kinds])) {
      for (const message of messages) if (message.constructor === Kind) player.link?.send(message);
    }
  });
}
