// What the two walks through all functions share: the quick one without a browser, and the one by real buttons.
import { OVERHEARD, TOLD } from 'com/common/connect/OpenRequests';
import { vi } from 'vitest';
import { plan } from 'world/content/menus';
import type { Planned } from 'world/content/planned';
import type { GameServer } from 'world/game/GameServer';
import type { Player } from 'world/game/Player';

/** Their own tests open them: an offer must have been made, a statue tapped; mounts have no screen. */
const OPENED_ELSEWHERE = [30044, 30200, 30047];
/** Their screens only tell, or wait for something that has not happened. */
export const NOTHING_TO_ASK = [39002, 39001, 31212, 30071, 31270];
const LIST_TYPES = [10, 27];
/** Requests that only tell the world something, or may come too late for an answer. */
const ANSWERLESS = [...TOLD.map(({ name }) => name), 'CM_OpenActivity'];

/** All that the world offers, in the order of the menus. Events open in their turn, or by the command "event". */
export function servedFunctions(game: GameServer): Planned[] {
  const served = game.all('functions').flat();
  return plan.filter(({ id }) => served.includes(id) && !OPENED_ELSEWHERE.includes(id));
}

/** Its button opens a list of others. */
export const isList = ({ row }: Planned) => LIST_TYPES.includes(row.type ?? 0);

/** It stands in such a list. */
export const isCell = ({ id }: Planned) =>
  plan.some((list) => isList(list) && list.children.some((child) => child.id === id));

/** Collects the names of a player's requests: those that got an answer, and those to which the world said nothing. */
export function watchAnswers({ world: { game }, player }: { world: { game: GameServer }; player: Player }) {
  const requests = { answered: [] as string[], unanswered: [] as string[] };
  const send = vi.spyOn(player, 'send');
  const answer = game.answer.bind(game);
  vi.spyOn(game, 'answer').mockImplementation((request, asker) => {
    send.mockClear();
    answer(request, asker);
    const { name } = request.constructor;
    const isAnswered = send.mock.calls.some(([Answer]) => !OVERHEARD.some((Heard) => Heard === Answer));
    if (!ANSWERLESS.includes(name)) requests[isAnswered ? 'answered' : 'unanswered'].push(name);
  });
  return requests;
}
