import { Browser } from '../host/Browser';

/** Which server files come from; the stage and the loader hand these on under names of their own. */
export const servers = {
  /** Base urls of the CDNs, first choice first; known after the login check. */
  cdnList: null as string[] | null,
  /** url → index in that list, while its load has failed over. */
  cdnIndex: Object.create(null) as Record<string, number | string>,
  /** Once set, only files of the version's file table load. */
  onlyListed: false,
};

/** Turns the urls that the client asks for into the addresses to fetch. */
export class URL {
  static basePath = '';
  static rootPath = '';
  /** url → version text, sent along so that no cache answers with an older file. */
  static version: Record<string, string> = Object.create(null);
  /** Rewrites a url before its server is put in front. */
  static customFormat: ((url: string, base?: string) => string) | null = null;
  /** Replaces `formatURL` as a whole. */
  static formatter: ((url: string, base?: string) => string) | null = null;

  static formatURL(url: string, base?: string): string {
    if (URL.formatter) return URL.formatter(url, base);
    if (!url) return 'null path';
    if (url.indexOf(':', 1) > 0 || url.split('.').length > 2) return url;
    return URL.resolve((URL.customFormat ?? withVersion)(url, base), url, base);
  }

  /** Puts base or root path in front. `requested` is the url as asked for, which decides the CDN. */
  static resolve(url: string, requested: string, base?: string): string {
    const index = Number.parseInt(String(servers.cdnIndex[requested]), 10) || 0;
    const cdn = servers.cdnList?.[index];
    const basePath = base || cdn || URL.basePath;
    if (url.startsWith('.')) return URL.formatRelativePath(basePath + url);
    if (url.startsWith('~')) return (cdn || URL.rootPath) + url.slice(1);
    if (url.startsWith('data:image') || url.startsWith('/')) return url;
    return basePath + url;
  }

  /** What the urls of a file have in common in all its versions: "a_123456.png" and "files_20240102_etc.bin" lose theirs. */
  static withoutVersion(url: string): string {
    return url
      .replace(/([\\/]files)(?=_)[^\\/]*?((?:_mix_pvr|_mix_etc|_etc|_pvr)?\.bin)$/i, '$1$2')
      .replace(/_\d{6}(\.[^./]*)$/, '$1');
  }

  /** The address of a file that stands for another, from the CDN that the other has failed over to. */
  static formatVariant(url: string, original: string): string {
    const index = servers.cdnIndex[original];
    if (url === original || index === undefined) return URL.formatURL(url);
    const own = servers.cdnIndex[url];
    servers.cdnIndex[url] = index;
    const address = URL.formatURL(url);
    if (own === undefined) delete servers.cdnIndex[url];
    else servers.cdnIndex[url] = own;
    return address;
  }

  /** The extension in lower case, without the query; "" when there is none. */
  static extension(url: string): string {
    return /\.([^./\\?]+)(\?.*)?$/.exec(url)?.[1].toLowerCase() ?? '';
  }

  /** Resolves the "." and ".." segments of a path; the host stays. */
  static formatRelativePath(path: string): string {
    const host = /^[a-z]+:\/\/[^/]*\//i.exec(path)?.[0] ?? '';
    const kept: string[] = [];
    for (const part of path.slice(host.length).split('/')) {
      if (part === '.') continue;
      if (part === '..' && kept.length > 0 && kept.at(-1) !== '..') kept.pop();
      else if (part !== '..' || !host) kept.push(part);
    }
    return host + kept.join('/');
  }
}

function withVersion(url: string): string {
  const version = URL.version[url];
  return version && !Browser.native ? `${url}?v=${version}` : url;
}
