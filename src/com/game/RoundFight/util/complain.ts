import { single } from 'engine';

class Complaints {
  readonly made = new Set<string>();
}

/** Reports a fault in the tables, once: a fight would come upon it at every hit. */
export function complain(text: string) {
  const { made } = single(Complaints);
  if (!made.has(text)) console.error(text);
  made.add(text);
}
