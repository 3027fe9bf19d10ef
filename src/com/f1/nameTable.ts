import { App } from 'app';
import { late } from './late';

/** The short form of a layout's or class's name, in builds that have one. */
export function shorten(name: string): string {
  return (isInUse() && late.Game?.wxGetStr?.(name)) || name;
}

/** The way back. */
export function restore(name: string): string {
  return (isInUse() && late.Game?.wxGetValue?.(name)) || name;
}

function isInUse(): boolean {
  return Boolean(late.Game?.isWxMark) && !App.testwx;
}
