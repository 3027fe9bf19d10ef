import { handlers } from 'com/handlers';
import { wireClasses } from 'com/zkProtocol';
import { expect, it } from 'vitest';
import { MessagePool } from './MessagePool';
import { serverMessages } from './serverMessages';

it('knows every message of the server but those that nobody handles, each by its own id', () => {
  for (const [id, Received] of serverMessages) expect(new Received().getId()).toBe(id);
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

it('finds every handler that a feature has built', () => {
  const named = new Set(serverMessages.map(([, , handler]) => handler));
  expect(named.size).toBe(serverMessages.length);
  expect(Object.keys(handlers).filter((name) => !named.has(name))).toEqual([]);
});
