/** Texts made of these alone have one code unit a character: Latin letters, punctuation, Chinese, Japanese, Korean. */
const SIMPLE =
  /^[\0-\u02ff\u1e00-\u1eff\u2010-\u2027\u2030-\u205e\u20a0-\u20bf\u2100-\u27bf\u3000-\u3029\u3030-\u3098\u309b-\ua48f\uac00-\ud7a3\uf900-\ufaff\uff00-\uffef]*$/;
/** What belongs to the character before it, for hosts that cannot tell. */
const ONE_CHARACTER = /[\s\S](?:[\p{M}\u0e33\ufe0f]|\u200d[\s\S])*/gu;

const segmenter = typeof Intl !== 'undefined' && Intl.Segmenter ? new Intl.Segmenter() : null;

/** The characters as a reader sees them: tone marks stay with their letter, an emoji is one. */
export function charactersOf(text: string): string[] {
  if (text.length === 1) return [text];
  if (SIMPLE.test(text)) return text.split('');
  if (!segmenter) return text.match(ONE_CHARACTER) ?? [];
  return Array.from(segmenter.segment(text), (part) => part.segment);
}
