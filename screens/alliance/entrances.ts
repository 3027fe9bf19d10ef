import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { Screen } from '../kit';

/** A way from the alliance's screens to one of its features. */
export interface Entrance {
  name(): string;
  icon: string;
  badge?: number;
  open(): unknown;
}

/** The tiles of the home screen. A feature adds its own while its screens load. */
export const homeEntrances: Entrance[] = [];

/** By the id of a row of the calendar: where it differs from the name, icon and screen of the row's function. */
export const calendarEntrances = new Map<number, Partial<Entrance>>();

export function iconOf(functionId: number): string {
  return `art/res/buttons2/${functionId}.png`;
}

/** Whether a red dot is lit; the screen follows its changes. */
export function isLit({ watch }: Screen, badge = 0): boolean {
  return badge > 0 && watch(BadgeMgr.ins, BadgeMgr.ins.getChangeEventKey(badge)).getStateByBadgeName(badge);
}
