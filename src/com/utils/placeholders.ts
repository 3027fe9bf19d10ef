const placeholder = /\$\{([^}]*)\}/g;

type ValueForm = (value: unknown, name: string, background?: string) => string | undefined;

/** What times and records of the server look like in a text. The notices put it in, since it takes most of the game. */
export const forms: { textOf: ValueForm | null } = { textOf: null };

/**
 * Fills placeholders such as "${str0}", one after the other. Digits in a name choose the argument, else its position
 * does. From the first position without an argument on, placeholders are removed.
 */
export function replaceInfos(text: string, args?: readonly unknown[] | null, background?: string): string {
  const values = takenValues(text, args);
  const isShort = values.length < namesIn(text).length;
  const texts = values.map(({ name, value }) => textOf(value, name, background)).filter((part) => part !== undefined);
  // One pass, so that a player's name cannot bring a placeholder of its own.
  let next = 0;
  return text.replace(placeholder, (mark) => texts[next++] ?? (isShort ? '' : mark));
}

/** The values that the placeholders of a text take, in their order. */
export function takenValues(text: string, args?: readonly unknown[] | null): { name: string; value: unknown }[] {
  const names = namesIn(text);
  const missing = names.findIndex((_, position) => (args?.[position] ?? null) === null);
  const taken = missing < 0 ? names : names.slice(0, missing);
  return taken.map((name, position) => ({ name, value: args?.[indexIn(name) ?? position] }));
}

function namesIn(text: string): string[] {
  return Array.from(text.matchAll(placeholder), ([, name]) => name);
}

/** Nothing when the value has no form there. */
function textOf(value: unknown, name: string, background?: string): string | undefined {
  if (typeof value === 'number') return String(value);
  if (typeof value === 'string' && name !== 'time') return value;
  return forms.textOf?.(value, name, background);
}

/** The number that the digits of a placeholder's name form. */
function indexIn(name: string): number | undefined {
  const digits = name.replace(/\D/g, '');
  return digits ? Number(digits) : undefined;
}
