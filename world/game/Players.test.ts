import { CM_ChangeName, SM_ChangeName } from 'com/zkProtocol/changename';
import { expect, it } from 'vitest';
import { only, TestPlayer, testServer } from './testServer';

it('gives no name twice: not to new players, not to saved ones, and not for the asking', () => {
  const ann = new TestPlayer(testServer());
  const { players } = ann.game;
  const namesake = { server: 1, name: '李云', job: 1001, sex: 1 };
  for (const account of ['bob', 'cid']) players.create({ ...namesake, account });
  players.restore([{ ...namesake, account: 'dan', id: 7 }]);
  expect(players.real.map(({ state }) => state.name)).toEqual(['ann', '李云', '李云2', '李云3']);

  const [refusal] = only(SM_ChangeName, ann.ask(CM_ChangeName, { changeName: '李云2 ' }));
  expect(refusal).toMatchObject({ code: 3, newName: 'ann' });
});
