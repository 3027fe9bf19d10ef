import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { type FieldType, fieldOf } from 'com/common/connect/structure/declare';
import type { Message } from 'com/common/connect/structure/Message';
import { CM_ApplyForJoinAlliance, CM_CreateAlliance, CM_ExitAlliance, CM_HandleApply } from 'com/zkProtocol/alliance';
import {
  CM_Agree_Apply,
  CM_Agree_Invite,
  CM_Apply_Team,
  CM_Auto_Join_Setting,
  CM_Create_Team,
  CM_Quit_Team,
} from 'com/zkProtocol/team';
import { play, quiet } from 'tests/play';
import { it, vi } from 'vitest';
import { DAY } from 'world/game/Clock';
import type { RequestClass } from 'world/game/feature';
import type { GameServer } from 'world/game/GameServer';
import { make, toLong } from 'world/game/make';
import { pick, type Random, seeded } from 'world/game/random';
import { TestPlayer } from 'world/game/testServer';
import { functionsWithButton, goHome } from './hand';
import { expectSameAfterReload, expectSameWhenReopened } from './lookAround';

/** `SEEDS=4,5,6 npm test -- tests/whole/otherPlayers.test.ts` plays others. */
const SEEDS = (process.env.SEEDS ?? '1,2,3,4').split(',').map(Number);
const [ROUNDS, DEEDS_PER_ROUND] = [12, 50];
/** The world opens and closes functions each second. */
const LOOK_MS = 1200;
const [SOME_WEEK, WEEK] = [Date.parse('2026-06-08'), 7 * DAY];
/** Where players meet. */
const FEATURES = /^alliance|^(arenaExercise|chat|give|kelderWar|lingBing|team|thumbs)$/;
const joining: RequestClass[] = [CM_ApplyForJoinAlliance, CM_Apply_Team, CM_Agree_Invite];
const leaving: RequestClass[] = [CM_ExitAlliance, CM_Quit_Team];
/** Most of the others lead nowhere, or apart. */
const gathering = [...joining, CM_CreateAlliance, CM_Create_Team, CM_Auto_Join_Setting, CM_HandleApply, CM_Agree_Apply];

it.each(SEEDS)('shows after others have acted what a reload shows, in order %i', async (seed) => {
  vi.spyOn(Math, 'random').mockImplementation(seeded(seed));
  quiet('log', 'warn');
  const random = seeded(seed);
  // Their contests are in another phase each time.
  const at = new Date(SOME_WEEK + random() * WEEK).toISOString();
  const game = await play('everything', { at, language: 'en' });
  const { game: server } = game.world;
  const features = [...server.features].flatMap(([name, feature]) => (FEATURES.test(name) ? feature : []));
  const requests = features.flatMap(({ answers = [] }) => answers.map(([Request]) => Request));
  const functions = features.flatMap(({ functions = [] }) =>
    functionsWithButton(game).filter((id) => functions.includes(id)),
  );
  const steps: string[] = [];
  const act = ({ player }: TestPlayer, Request: RequestClass) => {
    const request = likely(Request, server, random);
    steps.push(`${player.state.name}: ${Request.name} ${Object.values(request)}`);
    server.answer(request, player);
  };
  const ask = (Request: RequestClass) => {
    steps.push(Request.name);
    new BaseProtocol().send(likely(Request, server, random));
  };
  let others = ['bob', 'cid', 'dan'].map((account) => new TestPlayer(server, account));
  for (const other of others) other.type('everything');

  for (let round = 0; round < ROUNDS; round++) {
    others = others.map((other) =>
      other.player.isOnline ? other : new TestPlayer(server, other.player.state.account),
    );
    // Who has left an alliance may join at once.
    for (const { state } of server.players.real) state.alliance.leftAt = 0;
    for (const Request of random() < 0.2 ? leaving : joining) ask(Request);
    await goHome(game, steps);
    const id = pick(functions, random);
    steps.push(`function ${id}`);
    await game.open(id);
    for (let deed = 0; deed < DEEDS_PER_ROUND; deed++) {
      act(pick(others, random), pick(random() < 0.4 ? gathering : requests, random));
    }
    const { player: away } = pick(others, random);
    steps.push(`${away.state.name} goes offline`);
    away.link = null;
    server.leave(away);
    await game.pass(LOOK_MS);
    // Nobody tells of the alliances that a search has found.
    if (!game.isOpen('AllianceApplyMainPanel')) await expectSameWhenReopened(game, id, steps);
  }
  await expectSameAfterReload(game, steps);
});

/** A request about players, teams and so on that there are. */
function likely<M extends Message>(Request: RequestClass<M>, { players, shared }: GameServer, random: Random): M {
  const idsFor = (name: string): number[] => {
    if (name.startsWith('team')) return shared.teams.list.map(({ id }) => id);
    if (name.startsWith('alliance')) return shared.alliances.all.slice(-1).map(({ id }) => id);
    return name === 'battleScore' ? [0] : players.real.map(({ state }) => state.id);
  };
  const valueOf = (name: string, type: FieldType): unknown => {
    const { kind, parts } = fieldOf(type);
    if (kind === 'long') return toLong(pick(idsFor(name), random) ?? 0);
    if (kind === 'text') return pick(players.real, random).state.name;
    if (kind === 'bool') return random() < 0.7;
    if (kind === 'list') return fieldOf(parts[0]).kind === 'record' ? [] : [valueOf(name, parts[0])];
    return kind === 'int' ? Math.floor(random() * 5) : null;
  };
  const request = new Request();
  const { names, fields } = request.layout;
  return make(Request, Object.fromEntries(names.map((name, i) => [name, valueOf(name, fields[i])])) as Partial<M>);
}
