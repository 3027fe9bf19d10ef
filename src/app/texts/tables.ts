/** Launcher texts of one language, by id. */
export type TextTable = Record<number, string>;

/** Texts under one id after the other. */
export function rows(firstId: number, ...texts: string[]): TextTable {
  return Object.fromEntries(texts.map((text, i) => [firstId + i, text]));
}

/** What an edition has to say of its approval and its makers. */
export interface Imprint {
  title: string;
  approval: string;
  publication: string;
  publisher: string;
  operator: string;
  owner: string;
  registration: string;
}

/** Each edition and some channels have lines of their own, in an order of their own. */
export function imprintRows(imprint: Imprint): TextTable {
  const { title, approval, publication, publisher, operator, owner, registration } = imprint;
  const inFull = [approval, publication, publisher, operator, owner, registration];
  const ofChannel = [approval, owner, publication, operator, publisher];
  return {
    ...rows(30001, ...inFull),
    ...rows(30011, ...inFull),
    ...rows(
      30021,
      approval,
      publication,
      `${operator}　${owner}`,
      operator,
      `${approval}　${registration}`,
      registration,
    ),
    ...rows(30031, approval, `${publication}　${publisher}`, operator, '', owner, registration),
    ...rows(30051, ...inFull),
    ...rows(30061, '', approval, publication, registration, ''),
    ...rows(30068, publisher, `${title}　${publisher}`, ''),
    ...rows(40025, ...ofChannel),
    ...rows(40030, ...ofChannel),
  };
}
