import { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { Browser, LocalStorage } from 'engine';
import { expect, it, vi } from 'vitest';
import { DayMark } from './DayMark';

it('counts for one player on one day, not a week later', () => {
  const goTo = (day: number, hour: number) => vi.spyOn(Browser, 'now').mockReturnValue(+new Date(2026, 5, day, hour));
  const become = (id: number) => Object.assign(UserObj.ins.playerInfo, { personId: long.fromNumber(id) });
  const mark = new DayMark('TowerRed_');
  become(7);
  goTo(10, 0);
  expect(mark.isSet).toBe(false);
  mark.set();
  expect(LocalStorage.getItem('TowerRed_7')).toBe('2026_5_10');
  goTo(10, 23);
  expect(mark.isSet).toBe(true);
  become(8);
  expect(mark.isSet).toBe(false);
  become(7);
  goTo(17, 12);
  expect(mark.isSet).toBe(false);
});
