import { I18nItemInfo, I18nNumInfo, I18nPlayerInfo, I18nStringInfo } from 'com/zkProtocol/i18n';
import { AbstractItem, ItemInfo } from 'com/zkProtocol/item';
import { I18nUtils, I18nWrapInfo } from 'com/zkProtocol/model';
import { SM_Notify_Message } from 'com/zkProtocol/notify';
import { make, toLong } from './make';
import type { Player } from './Player';

/** What fills a place in a notice. */
export type NoticeValue = string | number | { itemId: number } | Player;

/** "That cannot be done now". */
export const NOT_NOW = 990100;
const valueTypes = { text: 1, number: 2, player: 3, item: 4 };

/** Ends the answer to a request; the server sends the notice. */
export class Refusal extends Error {
  constructor(
    readonly notice: number,
    readonly values: readonly NoticeValue[],
  ) {
    super(`refused with notice ${notice}`);
  }
}

/** Refuses the request that is being answered. Rules look first and change afterwards, so nothing has changed. */
export function refuse(notice = NOT_NOW, ...values: NoticeValue[]): never {
  throw new Refusal(notice, values);
}

/** Refuses unless the value is there or the condition holds: `const row = need(tables.row(...))`. */
export function need<T>(value: T, notice?: number, ...values: NoticeValue[]): NonNullable<Exclude<T, false>> {
  return (value || refuse(notice, ...values)) as NonNullable<Exclude<T, false>>;
}

export function notify(player: Player, notice: number, ...values: readonly NoticeValue[]) {
  player.send(SM_Notify_Message, { infos: toNotice(notice, values) });
}

/** A row of the notices with its values; each client reads it in its own language. */
export function toNotice(i18nId: number, values: readonly NoticeValue[] = []): I18nUtils {
  return make(I18nUtils, { i18nId, infos: values.map(wrap) });
}

function wrap(value: NoticeValue): I18nWrapInfo {
  const wrapped = (type: number, info: I18nWrapInfo['info']) => make(I18nWrapInfo, { type, info });
  if (typeof value === 'string') return wrapped(valueTypes.text, make(I18nStringInfo, { str: value }));
  if (typeof value === 'number') return wrapped(valueTypes.number, make(I18nNumInfo, { num: value }));
  if ('itemId' in value) {
    const item = ItemInfo.of(make(AbstractItem, { itemModelId: value.itemId, num: 1 }));
    return wrapped(valueTypes.item, make(I18nItemInfo, { item }));
  }
  const { id, name, job, server } = value.state;
  return wrapped(valueTypes.player, make(I18nPlayerInfo, { objId: toLong(id), name, job, serverId: server }));
}
