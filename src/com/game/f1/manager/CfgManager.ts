import type { Row, TableMap } from 'ResourceSystem/row';
import type { TableName, TableRow } from 'ResourceSystem/tables';
import { resolvers, useValues } from 'ResourceSystem/values';
import { App } from 'app';
import type { long } from 'com/common/connect/utils/long';
import { Lan } from 'com/lan/Lan';
import { ByteBuffer, faults, Handler, loader, single, timer } from 'engine';
import { parseTable, readBundle } from './configBundle';

/** Tables that code asks for although nothing declares them; they have no rows. */
type UndeclaredTable = 'ACTCHECK' | 'ALLIANCEMOBILIZATIONPERSONTASKCDRESOURCE';

/** Loads the config bundle and hands out its tables. */
export class CfgManager {
  /** True parses every table while the bundle loads, false each one when it is first asked for. */
  static preparseAllTableData = false;
  /** Table name to rows, for the tables parsed so far. */
  static readonly cfgObjList = new Map<string, TableMap<Row>>();
  /** Table name to compressed block, for the others. */
  static cfgObjZipDic = new Map<string, Uint8Array>();
  /** The tables parsed on first use, a line each. */
  static cfgNames = '';

  callBack: Handler | null = null;
  cfgPath = Lan.getCfgPath();

  static get ins() {
    return single(CfgManager);
  }

  /** The rows of a table by key; none when the bundle lacks the table. */
  static getConfigMap<Name extends TableName>(name: Name, _asker?: unknown): TableMap<TableRow<Name>>;
  static getConfigMap(name: UndeclaredTable, _asker?: unknown): TableMap<any>;
  static getConfigMap(name: string): TableMap<unknown> {
    return CfgManager.cfgObjList.get(name) ?? CfgManager.parseOnFirstUse(name) ?? Object.create(null);
  }

  static logLoadedCfg() {
    console.log([...CfgManager.cfgObjList.keys()].sort().join('\n'));
  }

  static getStr(index: number): string {
    return resolvers.string.get(index);
  }
  static getArray(index: number): any {
    return resolvers.array.get(index);
  }
  static getObject(index: number): any {
    return resolvers.object.get(index);
  }
  static getLong(index: number): long {
    return resolvers.long.get(index);
  }
  static getByType(kind: string, index: number): unknown {
    if (Object.hasOwn(resolvers, kind)) return resolvers[kind as keyof typeof resolvers].get(index);
    console.error(`未知的类型${kind}`);
    return '';
  }

  /** The bundle is always that of the player's language, whatever path is given. */
  loadCfg(_path: string, complete: Handler | null, progress: Handler | null = null) {
    this.callBack = complete;
    this.cfgPath = Lan.getCfgPath();
    const loaded = Handler.create(this, this.onLoaded, [performance.now()]);
    loader.load(this.cfgPath, loaded, progress, 'arraybuffer', 0);
  }

  private onLoaded(start: number, data?: ArrayBuffer) {
    try {
      if (!data) throw new Error(`${this.cfgPath} did not arrive`);
      console.info(`--wxlog 加载配置表耗时: ${since(start)}`);
      CfgManager.read(data);
    } catch (error) {
      console.error(error);
      return this.fail();
    } finally {
      loader.clearRes(this.cfgPath, true);
    }
    timer.frameOnce(1, this, this.finish);
  }

  private finish() {
    const { callBack } = this;
    this.callBack = null;
    callBack?.run();
  }

  private fail() {
    App.sendError(Lan.getLan(11420));
    App.send('10036');
    App.alert2(Lan.getLan(11421), () => App.refresh());
  }

  /** Reads a bundle in place of the one before. */
  static read(data: ArrayBuffer | Uint8Array) {
    const start = performance.now();
    const buffer = new ByteBuffer(data);
    buffer.inflate();
    console.info(`--wxlog 解压解析配置表耗时:${since(start)}`);

    const inflated = performance.now();
    const { values, blocks, packs } = readBundle(buffer);
    useValues(values);
    CfgManager.cfgNames = '';
    CfgManager.cfgObjList.clear();
    CfgManager.cfgObjZipDic = blocks;
    if (CfgManager.preparseAllTableData) for (const name of [...blocks.keys()]) CfgManager.parse(name);
    const takers = [Lan.readKovaLang, Lan.readAsTxt, Lan.readRes] as ((pack: any) => void)[];
    packs.forEach((pack, i) => takers[i](pack));
    console.info(`--wxlog 解压解析配置表耗时:${since(inflated)}`);
  }

  private static parseOnFirstUse(name: string): TableMap<Row> | undefined {
    if (!CfgManager.cfgObjZipDic.has(name)) return undefined;
    const start = performance.now();
    const map = CfgManager.parse(name);
    const cost = since(start);
    if (cost > 3) console.warn(`解析配置表：${name}:time = ${cost}`);
    CfgManager.cfgNames += `${name}\n`;
    return map;
  }

  /** A table that cannot be read is reported by name and stays empty. */
  private static parse(name: string): TableMap<Row> {
    let map: TableMap<Row> = Object.create(null);
    try {
      map = parseTable(name, CfgManager.cfgObjZipDic.get(name) as Uint8Array);
    } catch (error) {
      faults.report(new Error(`config table ${name} cannot be read: ${(error as Error).message}`, { cause: error }));
    }
    CfgManager.cfgObjList.set(name, map);
    CfgManager.cfgObjZipDic.delete(name);
    return map;
  }
}

/** Whole milliseconds since a moment. */
function since(start: number): number {
  return Math.round(performance.now() - start);
}
