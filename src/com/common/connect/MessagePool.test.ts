/*
 * Holds the list of server messages against the wire classes and the handlers, so that an entry
 * missing on one side shows up by name. Ids are read from the prototypes, without making a
 * message.
 */
import { handlers } from 'com/handlers';
import { wireClasses } from 'com/zkProtocol';
import { expect, it } from 'vitest';
import { MessagePool } from './MessagePool';
import { serverMessages } from './serverMessages';

it('knows every message of the server but those that nobody handles, each by its own id', () => {
  for (const [id, Received] of serverMessages) expect(new Received().getId()).toBe(id);
  // Has to come before the pool is made, since the constructor skips messages whose handler it
  // cannot find.
  MessagePool.handlerClasses = handlers;
  const pool = new MessagePool();
  const unread = [...wireClasses()].filter(([name, Class]) => {
    const id = Class.prototype.getId();
    // Left out are classes with id 0 and requests. What remains is unread if the pool gives
    // nothing, or another class, for its id.
    return id !== 0 && !name.includes('.CM_') && pool.getMessage(id)?.constructor !== Class;
  });
  expect(unread.map(([name]) => name.split('.').at(-1)).sort()).toEqual([
    'SM_AccountAlterDetailInfo',
    'SM_BattleReportLoad',
    'SM_CChangeMap',
    'SM_EditSkillMacro',
    'SM_FunctionOpen',
    'SM_LotteryDrawSelfPickInfo',
    'SM_SelectSkillMacro',
    'SM_SkillMacroInfo',
    'SM_UpdateTakes',
    'SM_WindowsStatus',
  ]);
});

it('gives each request an id of its own', () => {
  const requests = [...wireClasses()].filter(([name]) => name.includes('.CM_'));
  const idOf = ([, Class]: (typeof requests)[number]) => Class.prototype.getId();
  // Finds the later of two requests with the same id, so a shared id is listed once.
  const twice = requests.filter((request, i) => requests.findIndex((other) => idOf(other) === idOf(request)) < i);
  // Another name of the empty request CM_NeutralMapPanel.
  expect(twice.map(([name]) => name)).toEqual(['com.zkProtocol.neutral.message.CM_NeutralMapLineInfo']);
});

it('has a handler of its own for every message, and no handler without one', () => {
  const named = serverMessages.map(([, , handler]) => handler);
  // Sorted lists keep duplicates, so a handler named for two messages fails as well.
  expect(Object.keys(handlers).sort()).toEqual(named.sort());
});
