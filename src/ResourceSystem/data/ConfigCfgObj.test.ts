/*
 * Checks how settings are parsed, what the readers give for missing rows, and which scan time row
 * applies at a given server time. Tables are filled through useTables, then read through
 * ConfigValueHelper or ConfigCfgObj. Spies are restored after each test, so a faked clock or
 * console does not reach the next one.
 */
import { TimeLimit } from 'com/game/common/TimeLimit';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { ConfigCfgObj } from './ConfigCfgObj';

beforeEach(() => {
  quiet('info');
});
afterEach(() => {
  vi.restoreAllMocks();
});

describe('settings', () => {
  const contents = ['3_5_', '12abc', '1.5', ' [1] ', '[""a""]', '{"a": ""}', '[1,'];
  // Ids count from 1 in the order of the contents, so numbers is 1 and broken is 7, the id that
  // the expected messages name.
  const [numbers, mixed, decimal, blanks, doubled, record, broken] = contents.map((_, i) => i + 1);
  const config = ConfigCfgObj.ins;

  beforeEach(() => {
    const texts = { 12702: 'setting ${0}: ${1}', 12826: 'not JSON: ${0}' };
    useTables({ CONFIGVALUE: contents.map((content, i) => ({ id: i + 1, content })) }, { texts });
  });

  it('are read as numbers and lists', () => {
    // The trailing separator leaves an empty last part, which counts as 0.
    expect(ConfigValueHelper.getNumberArray(numbers)).toEqual([3, 5, 0]);
    expect([ConfigValueHelper.getInteger(mixed), ConfigValueHelper.getNumber(decimal)]).toEqual([12, 1.5]);
    expect([ConfigValueHelper.getArray(blanks), config.getArray(blanks)]).toEqual([[1], [1]]);
    expect(ConfigValueHelper.getArray(doubled)).toEqual(['a']);
    expect(ConfigValueHelper.getObj(record)).toEqual({ a: '' });
  });

  it('have the fall-backs of their reader when missing', () => {
    const error = quiet();
    // Taken off the class, so these readers have to work without their this.
    const { getInteger, getNumberArray, getString, getArray, getObj } = ConfigValueHelper;
    expect([getInteger(99), getNumberArray(99), getString(99), getArray(99), getObj(99)]).toEqual([
      0,
      [],
      '',
      [],
      undefined,
    ]);
    expect([config.getInteger(99), config.getString(99), config.getArray(99)]).toEqual([0, undefined, []]);
    expect([config.getContenIntById(99), config.getContenById(99)]).toEqual([0, '']);
    // Just the two getConten methods report a missing row; the other readers fall back silently.
    expect(error).toHaveBeenCalledTimes(2);
  });

  it('tell what is wrong with their JSON', () => {
    expect(() => ConfigValueHelper.getArray(broken)).toThrow('setting 7: [1,');
    expect(() => config.getObj(broken)).toThrow('setting 7: [1,');
    // Here the decoder's own message comes through, while getObj replaces it with one that names
    // the setting.
    expect(() => config.getArray(broken)).toThrow('not JSON: [1,');
  });
});

it.each([
  ['9:59', 3],
  ['10:00', 1],
  ['10:30', 1],
  ['10:31', 3],
])('at %s server time row %i says where others walk', (clock, id) => {
  const [hours, minutes] = clock.split(':').map(Number);
  // The tested code adds eight hours, so they are taken off here. The extra day and the 59 seconds
  // must not change the result: 10:30 becomes 95,459 seconds.
  vi.spyOn(ToolKit, 'getServerTime').mockReturnValue(((hours - 8) * 60 + minutes) * 60 + 86_400 + 59);
  // Just day code 0 counts as open, so row 2 stays closed although its range covers the day.
  vi.spyOn(TimeLimit, 'IsInLimitDay').mockImplementation(([day]) => day === '0');
  // Row 3 has no window and matches at any time; row 4 would too, which shows that the first match
  // wins.
  useTables({
    SCANTIMERESOURCE: [
      { id: 1, openAndEndTime: '0;08:00_08:30,10:00_10:30' },
      { id: 2, openAndEndTime: '7;00:00_23:59' },
      { id: 3 },
      { id: 4 },
    ],
  });
  expect(ConfigCfgObj.ins.getCurTimeDataCfg()?.id).toBe(id);
});
