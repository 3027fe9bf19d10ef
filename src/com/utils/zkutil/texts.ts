import { long } from 'com/common/connect/utils/long';
import { Game } from 'com/Game';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PlayerModel } from 'com/game/player/model/PlayerModel';
import { Lan } from 'com/lan/Lan';
import { filterColor } from 'com/utils/colorMarks';
import { ToolKit } from 'com/utils/ToolKit';

/** The language's short form; very long numbers get one decimal less. */
export function formatNum(value: number | long, keepZeros = false, decimals = 2): string {
  const number = value instanceof long ? value.toNumber() : value;
  const isLong = decimals === 2 && String(number).length > 12;
  return ToolKit.getTranNumber1(number, keepZeros, isLong ? 1 : decimals);
}

/** At most two decimals. */
export function checkNumPrecision(value: number): number {
  const [, decimals = ''] = String(value).split('.');
  return decimals.length > 2 ? Number(value.toFixed(2)) : value;
}

export function setStrokeColorStr(text: string, color: string, strokeColor: string, stroke: number): string {
  return `<font color='${color}' style='strokeColor:${strokeColor};stroke:${stroke}'>${text}</font>`;
}

/** Names the server that a player came from. */
export function formatOrgServerName(name: string | null | undefined, hasBrackets = true): string {
  if (!name) return '';
  const text = Lan.getLan(13174) + name;
  return hasBrackets ? `(${text})` : text;
}

/** Puts the player's word in place of each "{jobI18_id}": that notice holds the words of the jobs, joined by "_". */
export function replaceJobStr(text: string, job = 1): string {
  const index = job > 0 ? job - 1 : 0;
  return text.replace(/\{jobI18_([^{}]*)\}/g, (_mark, id) => {
    return NoticeControl.ins.getNoticeConfig(Number(id)).split('_')[index] ?? '';
  });
}

/** A text of the tables, such as an item's name, as the player reads it. */
export function inOwnWords(text: string): string {
  return replaceJobStr(text, PlayerModel.ins.dezarId);
}

/** The steps in which a typewriter shows a text: its characters, with each coloured span in place of one "#". */
export function daziji(text: string): string[] {
  const spans: string[] = [];
  const marked = text.replace(/.+/g, (line) => takeSpans(line, spans));
  let next = 0;
  return marked.split('').map((unit) => {
    if (unit !== '#') return unit;
    const span = spans[next++];
    return span ? filterColor(span) : '';
  });
}

/** Moves the spans "[...]...[-]" of a line into the list. By hand: a pattern takes minutes for a text of brackets. */
function takeSpans(line: string, spans: string[]): string {
  let rest = '';
  for (let at = 0; ; ) {
    const open = line.indexOf('[', at);
    const close = open < 0 ? -1 : line.indexOf(']', open);
    const end = close < 0 ? -1 : line.indexOf('[-]', close);
    if (end < 0) return rest + line.slice(at);
    rest += `${line.slice(at, open)}#`;
    at = end + '[-]'.length;
    spans.push(line.slice(open, at));
  }
}

// Some builds have other names for classes and fields.

export function compressGetStr(name: string): string {
  return (Game.isWxMark && Game.wxGetStr?.(name)) || name;
}

export function compressGetValue(text: string): string {
  return (Game.isWxMark && Game.wxGetValue?.(text)) || text;
}
