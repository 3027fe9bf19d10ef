import { guard, Handler, Templet, timer } from 'engine';
import type { GugeAni } from './GugeAni';
import { GugeAniLoadVo } from './GugeAniLoadVo';

/**
 * The skeleton files: each is loaded once for all players that ask for it, and counted while they use it. The load
 * belongs to no player, so that those who wait get the file whatever becomes of the one who asked first.
 */
export const skeletonFiles = {
  /** Skeleton url → players that hold it. */
  m_dontClearUrls: {} as Record<string, number>,
  /** Skeletons that nobody plays any more, for the next release. */
  needClearRes: [] as string[],
  /** Skeletons whose template was built. */
  parseCompleteDic: {} as Record<string, boolean>,
  /** Skeletons that stay for good. */
  mineUrl: {} as Record<string, number>,
  /** Files on their way. */
  loadingUrls: [] as string[],
  /** Skeleton url → players that wait for it. */
  urlLoadRecordList: {} as Record<string, GugeAniLoadVo[]>,
};

const files = skeletonFiles;

export function addUse(url: string) {
  take(files.needClearRes, url);
  files.m_dontClearUrls[url] = (files.m_dontClearUrls[url] ?? 0) + 1;
}

export function dropUse(url: string) {
  const count = files.m_dontClearUrls[url] ?? 0;
  if (count > 1) files.m_dontClearUrls[url] = count - 1;
  if (count !== 1) return;
  delete files.m_dontClearUrls[url];
  releaseLater(url);
}

/** Has a player wait for a file, which starts to load unless it is on its way. */
export function waitFor(url: string, caller: GugeAni, ready: () => void) {
  const waiting = (files.urlLoadRecordList[url] ??= []);
  if (!waiting.some((record) => record.caller === caller)) {
    waiting.push(
      Object.assign(new GugeAniLoadVo(), { caller, url, parseCompleteHandler: Handler.create(caller, ready) }),
    );
  }
  if (files.loadingUrls.includes(url)) return;
  files.loadingUrls.push(url);
  const templet = new Templet();
  templet.on('complete', null, onLoaded, [url, caller]);
  templet.on('error', null, onFailed, [url]);
  templet.loadAni(url, caller.priority);
}

export function withdraw(url: string, caller: GugeAni) {
  const waiting = files.urlLoadRecordList[url] ?? [];
  const at = waiting.findIndex((record) => record.caller === caller);
  if (at >= 0) waiting.splice(at, 1);
  if (waiting.length === 0) delete files.urlLoadRecordList[url];
}

/** Gives the players that wait what has arrived; of one file the last one to ask comes first. */
export function serveWaiting() {
  for (let isServing = true; isServing; ) {
    isServing = false;
    for (const url of Object.keys(files.urlLoadRecordList)) {
      if (!Templet.dictionary[url]) continue;
      const record = files.urlLoadRecordList[url].at(-1);
      if (record) serve(record);
      isServing = true;
    }
  }
}

function onLoaded(url: string, first: GugeAni, templet: Templet) {
  take(files.loadingUrls, url);
  Templet.dictionary[url] = templet;
  files.parseCompleteDic[url] = true;
  // Nobody is left to use it.
  if (!files.m_dontClearUrls[url]) releaseLater(url);
  const record = files.urlLoadRecordList[url]?.find(({ caller }) => caller === first);
  if (record) serve(record);
  timer.callLater(null, serveWaiting);
}

/** Those who wait go on waiting: the next request for the file tries again for all. */
function onFailed(url: string, templet: Templet) {
  take(files.loadingUrls, url);
  templet.destroy();
}

function serve({ url, caller, parseCompleteHandler }: GugeAniLoadVo) {
  withdraw(url!, caller!);
  guard(() => parseCompleteHandler?.run());
}

function releaseLater(url: string) {
  if (!files.mineUrl[url] && !files.needClearRes.includes(url)) files.needClearRes.push(url);
}

function take(list: string[], item: string) {
  const at = list.indexOf(item);
  if (at >= 0) list.splice(at, 1);
}
