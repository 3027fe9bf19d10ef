import type { Sprite } from '../display/Sprite';

/** What all rich texts share. */
export const markupDocument = {
  /** Style rules by name: ".title" → "color:#ff0000;fontSize:30". */
  rules: new Map<string, string>(),
  /** Elements by the id that markup gave them. */
  elements: new Map<string, Sprite>(),

  forget(element: Sprite) {
    for (const [id, known] of markupDocument.elements) if (known === element) markupDocument.elements.delete(id);
  },
};
