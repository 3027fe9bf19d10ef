import { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { Browser, LocalStorage, Timer, timer } from 'engine';
import { expect, it, vi } from 'vitest';
import { DayMark } from './DayMark';

it('counts for one player until the end of the day, and has the dot updated then', () => {
  const goTo = (day: number, hour: number) => {
    for (const clock of [Browser, Timer]) vi.spyOn(clock, 'now').mockReturnValue(+new Date(2026, 5, day, hour));
    timer.update();
  };
  const become = (id: number) => Object.assign(UserObj.ins.playerInfo, { personId: long.fromNumber(id) });
  const seen: boolean[] = [];
  const mark: DayMark = new DayMark('TowerRed_', () => seen.push(mark.isSet));
  become(7);
  goTo(10, 0);
  expect(mark.isSet).toBe(false);
  mark.set();
  expect(LocalStorage.getItem('TowerRed_7')).toBe('2026_5_10');
  become(8);
  expect(mark.isSet).toBe(false);
  become(7);
  goTo(10, 23);
  expect(seen).toEqual([true]);
  goTo(11, 0);
  expect(seen).toEqual([true, false]);
  goTo(17, 12);
  expect(mark.isSet).toBe(false);
});
