import { long } from 'com/common/connect/utils/long';

/** The server writes amounts in all of these ways. */
export type Amount = number | string | long;
/** By attribute number. */
export type Amounts = ReadonlyMap<number | string, Amount>;

/** 0 for a missing amount and for a text that is no number. */
export function toNumber(amount: Amount | null | undefined): number {
  return (amount instanceof long ? amount.toNumber() : Number(amount)) || 0;
}

/** The amount of an attribute, whether the map has numbers or texts as its keys. */
export function amountOf(amounts: Amounts, id: number | string): number {
  return toNumber(amounts.get(Number(id)) ?? amounts.get(String(id)));
}
