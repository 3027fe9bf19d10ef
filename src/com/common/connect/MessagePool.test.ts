import { handlers } from 'com/handlers';
import { wireClasses } from 'com/zkProtocol';
import { expect, it } from 'vitest';
import { MessagePool } from './MessagePool';
import { serverMessages } from './serverMessages';

it('knows every message of the server but those that nobody handles, each by its own id', () => {
  for (const [id, Received] of serverMessages) expect(new Received().getId()).toBe(id);
  MessagePool.handlerClasses = handlers;
  const pool = new MessagePool();
  const unread = [...wireClasses()].filter(([name, Class]) => {
    const id = Class.prototype.getId();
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

it('has a handler of its own for every message, and no handler without one', () => {
  const named = serverMessages.map(([, , handler]) => handler);
  expect(Object.keys(handlers).sort()).toEqual(named.sort());
});
