import { readFileSync } from 'node:fs';
import type { PageServer } from '../server/http';
import { sendText } from '../server/http';
import { shellFileTable } from './fileTable';
import { dataFiles, globals, own } from './pages';

/** The phone that the shell page plays. */
export interface ShellSettings {
  /** Decides the edition: "Morvik" is the main one, "taiwan" and "global" are overseas. Empty goes by the language. */
  platCode: string;
  /** The channel. "1020226" has agreements of its own and asks for consent before Enter. */
  gid: string;
  /** An iPhone in place of an Android phone. */
  isApple: boolean;
}

/** Serves the client's own page with a shell around it, so that the road of the phone app can be walked in any browser. */
export function addShell(pages: PageServer, content: string): ShellSettings {
  const settings: ShellSettings = { platCode: '', gid: 'local', isApple: false };
  pages.routes.set('/shell.html', (_url, _request, response) => {
    const scripts = '<script src="edition.js"></script><script src="shell.js"></script>';
    sendText(response, pageAround(`<script>${globals({ shellSettings: settings })}</script>${scripts}`));
  });
  pages.routes.set('/shell.js', (_url, _request, response) => sendText(response, own('shell.js'), '.js'));
  pages.routes.set(`/${dataFiles.filetable}`, (_url, _request, response) => response.end(shellFileTable(content)));
  return settings;
}

/** The client's own page, with scripts ahead of its own that play what it runs in. */
export function pageAround(scripts: string): string {
  const page = readFileSync(new URL('../../index.html', import.meta.url), 'utf8');
  return page.replace('<script>', () => `${scripts}<script>`);
}
