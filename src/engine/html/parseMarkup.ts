/** A tag with its content. Texts have their white space folded and their entities resolved. */
export interface MarkupNode {
  tag: string;
  attributes: [name: string, value: string][];
  children: (MarkupNode | string)[];
}

/**
 * The flag y makes a match start exactly at lastIndex. Quoted values are matched as a whole, so
 * they may contain an end sign, while a lone quote makes the tag fail.
 */
const TAG = /<(\/?)([a-z][\w:-]*)((?:"[^"]*"|'[^']*'|[^"'<>])*)>/iy;
const TAG_START = /^<\/?[a-z]/i;
const COMMENT = /<!--[\s\S]*?-->|<[!?][^>]*>/y;
const ATTRIBUTE = /([^\s=/"']+)(?:\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+)))?/g;
/** Tags that never have content. */
const EMPTY_TAGS = new Set(['br', 'img']);
const ENTITIES: Record<string, string> = { nbsp: ' ', lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };

/** Reads markup. A tag that never ends makes it throw; end tags without a beginning are ignored. */
export function parseMarkup(markup: string): (MarkupNode | string)[] {
  const root: MarkupNode = { tag: '', attributes: [], children: [] };
  const open = [root];
  // Gathers across comments and lone signs, so that "a<!-- x -->b" gives one text "ab". It is
  // flushed only at a tag and at the end.
  let text = '';
  const endText = () => {
    if (text) open[open.length - 1].children.push(readText(text));
    text = '';
  };
  for (let at = 0; at < markup.length; ) {
    const next = markup.indexOf('<', at);
    if (next !== at) {
      text += markup.slice(at, next < 0 ? markup.length : next);
      at = next < 0 ? markup.length : next;
      continue;
    }
    COMMENT.lastIndex = TAG.lastIndex = at;
    const comment = COMMENT.exec(markup);
    const tag = comment ? null : TAG.exec(markup);
    if (!comment && !tag) {
      // A sign before a letter, or before a slash and a letter, was meant as a tag and throws; any
      // other, as in "1 < 2", is text.
      if (TAG_START.test(markup.slice(at, at + 3)))
        throw new Error(`Markup with an unfinished tag: ${markup.slice(at, at + 60)}`);
      text += '<';
      at++;
      continue;
    }
    at += (comment ?? tag)![0].length;
    if (!tag) continue;
    endText();
    const [, slash, name, rest] = tag;
    if (slash) closeTag(open, name.toLowerCase());
    else openTag(open, name.toLowerCase(), rest);
  }
  endText();
  return root.children;
}

function openTag(open: MarkupNode[], tag: string, rest: string) {
  const attributes: MarkupNode['attributes'] = [];
  for (const [, name, quoted, single, bare] of rest.matchAll(ATTRIBUTE)) {
    // An attribute without a value reads as an empty text.
    attributes.push([name, readEntities(quoted ?? single ?? bare ?? '')]);
  }
  const node = { tag, attributes, children: [] };
  open[open.length - 1].children.push(node);
  if (!EMPTY_TAGS.has(tag) && !rest.trimEnd().endsWith('/')) open.push(node);
}

function closeTag(open: MarkupNode[], tag: string) {
  const at = open.findLastIndex((node) => node.tag === tag);
  // Cutting the list also closes tags left open inside: with root, b and i open, the end of b
  // leaves root alone. Index 0 is the root and must stay; -1 means that no such tag is open.
  if (at > 0) open.length = at;
}

/** A run of white space is one space, or one line break; `&nbsp;` is a space that stays. */
function readText(text: string): string {
  // Folding comes first, since spaces made from entities must not be folded.
  return readEntities(text.replace(/[ \t\r\n\f]+/g, (run) => (run.includes('\n') ? '\n' : ' ')));
}

function readEntities(text: string): string {
  // One pass only, so "&amp;lt;" ends as "&lt;" and not as a sign.
  return text.replace(/\u00a0/g, ' ').replace(/&(?:#(\d+)|#x([\da-f]+)|([a-z]+));/gi, (entity, decimal, hex, name) => {
    if (name) return ENTITIES[name.toLowerCase()] ?? entity;
    const code = decimal ? Number(decimal) : Number.parseInt(hex, 16);
    if (code === 160) return ' ';
    // String.fromCodePoint throws above this limit.
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity;
  });
}
