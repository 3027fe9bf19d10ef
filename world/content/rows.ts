/** Small forms that many rows share. */

/** For text columns that hold JSON. The builder writes it as text once the words in it are translated. */
export const json = (value: unknown) => value as string;

export const item = (id: number, count: number) => ({ type: 'Item', value: `${id}:${count}` });
export const coins = (count: number) => ({ type: 'Currency', value: `Coin:${count}` });
export const diamonds = (count: number) => ({ type: 'Currency', value: `Gold:${count}` });

/** An attribute by its key, such as "ATK". */
export const attr = (type: string, value: number) => ({ type, value });

/** Something for each number from 1. */
export const upTo = <T>(last: number, make: (number: number) => T) =>
  Array.from({ length: last }, (_, i) => make(i + 1));
