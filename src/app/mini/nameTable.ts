import { ClassUtils } from 'engine';
import { App } from '../App';
import { hostGlobals } from './hostApi';

/** Name → name in this build, and the way back; null in builds that keep the names. */
export const names = {
  short: null as Map<string, string> | null,
  long: null as Map<string, string> | null,
};

export function getWxStr(name: string): string {
  if (App.testwx && name.includes('.')) console.log(`getWxStr---${name}`);
  return names.short?.get(name) ?? name;
}

export function getValue(name: string): string {
  return names.long?.get(name) ?? name;
}

/** Reads "name=name in this build", one a line. */
export function initUiAndCfgTable(text: string) {
  ClassUtils.kmap = getWxStr;
  names.short = names.long = null;
  if (!hostGlobals.iswxLoginMark) return;
  const pairs = text
    .split('\n')
    .filter((line) => line.includes('='))
    .map((line) => [line.slice(0, line.indexOf('=')), line.slice(line.indexOf('=') + 1)] as const);
  names.short = new Map(pairs);
  names.long = new Map(pairs.map(([name, short]) => [short, name]));
}
