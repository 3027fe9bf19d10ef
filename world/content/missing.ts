import { readFileSync } from 'node:fs';
import { LangControl } from 'app';
import type { AllContent } from './merge';
import type { SourceTables } from './tables';
import { type Kind, usedIds } from './usedIds';

/** Some code takes texts of both; from here on they are the launcher's. */
const FIRST_LAUNCHER_TEXT = 20_000;

/** A whole path in a string: one with the extension of a picture or figure, or an effect's, which has none. */
const picturePath = /'((?:[\w$-]+\/)+[\w$-]+\.(?:png|jpg|sk|ani|fnt)|res\/\w+\.json|art\/res\/[\w/]+\/\w*[a-z\d])'/gi;

/** The texts, notices, values, functions and sounds that the code in these files asks for and the content lacks. */
export function missingIds({ tables, texts }: AllContent, files: readonly string[]): string[] {
  const idsOf = (rows: readonly { id?: unknown }[] = []) => new Set(rows.map(({ id }) => Number(id)));
  const launcherTexts = Object.keys(LangControl.zh_i18_Cfg).filter((id) => Number(id) >= FIRST_LAUNCHER_TEXT);
  const known: Record<Kind, Set<number>> = {
    notice: idsOf(tables.I18NRESOURCE),
    value: idsOf(tables.CONFIGVALUE),
    function: idsOf(tables.BUTTONSORTRESOURCE),
    sound: idsOf(tables.SOUNDEVENTRESOURCE),
    text: new Set([...Object.keys(texts), ...launcherTexts].map(Number)),
  };
  const holdsJson = (wanted: number) => {
    const { content } = tables.CONFIGVALUE?.find(({ id }) => id === wanted) ?? {};
    return typeof content === 'object' || /^[[{]/.test(content ?? '');
  };
  const lines = usedIds(files).flatMap(({ kind, id, reader, file }) => {
    if (!known[kind].has(id)) return `${file} needs ${kind} ${id}`;
    return /^get(Array|Obj)$/.test(reader) && !holdsJson(id) ? `${file} needs a list or record as value ${id}` : [];
  });
  return [...new Set(lines)].sort();
}

/** The pictures that these files or the rows name and that are not among the drawn paths. */
export function missingPictures(drawn: ReadonlySet<string>, tables: SourceTables, files: readonly string[]): string[] {
  const inCode = files.flatMap((file) =>
    Array.from(readFileSync(file, 'utf8').matchAll(picturePath), ([, path]) => [file, path]),
  );
  const inRows = <Row extends { id?: unknown }>(name: string, rows: readonly Row[] = [], path: (row: Row) => unknown) =>
    rows.flatMap((row) => (path(row) ? [[`${name} ${row.id}`, String(path(row))]] : []));
  const wanted = [
    ...inCode,
    ...inRows('item', tables.ITEMRESOURCE, ({ iconBag }) => iconBag && `art/res/zk_icon/${iconBag}.png`),
    ...inRows('figure', tables.SPINERESOURCE, ({ spinePath }) => spinePath && `art/res/spine/${spinePath}.sk`),
    ...inRows('effect', tables.EFFECTSHOWRESOURCE, ({ resPath }) => resPath && `art/res/skillEff/${resPath}.json`),
    ...inRows('monster', tables.OBJECTRESOURCE, ({ bossIcon }) => bossIcon && `art/res/head/${bossIcon}.png`),
  ];
  const isDrawn = (path: string) => drawn.has(path) || drawn.has(`${path}.png`);
  const lines = wanted.filter(([, path]) => !isDrawn(path)).map(([user, path]) => `${user} needs picture ${path}`);
  return [...new Set(lines)].sort();
}
