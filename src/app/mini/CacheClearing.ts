/*
 * Clears cached files in two ways. A full clear covers the stage, can count down, and waits for
 * the file manager's answer before it takes the shade away and, if asked, restarts the game. The
 * smaller sweep compares the cache directory with the cache's list and deletes just the leftovers,
 * without covering anything.
 */
import { Handler, IMiniAdapter, IMiniFileMgr, type Sprite, stage, timer } from 'engine';
import { App } from '../App';
import { AppToolKit } from '../animation/AppToolKit';
import type { PlatformMiniBase } from '../PlatformMiniBase';

const LONGEST_SECONDS = 4;

/** Empties the host's file cache, while a shade keeps the player from touching anything. */
export class CacheClearing {
  private secondsLeft = 0;
  private shade: Sprite | null = null;

  constructor(private readonly bridge: PlatformMiniBase) {}

  start(showCountdown: boolean, restart: boolean) {
    stage.addChild(this.openShade());
    this.secondsLeft = LONGEST_SECONDS;
    if (showCountdown) {
      // This call shows 3 of the 4 seconds at once; later ticks stop at 0 and stay there until the
      // deletion answers.
      this.countDown();
      timer.loop(1000, this, this.countDown);
    }
    IMiniFileMgr.deleteAll(Handler.create(this, this.finish, [restart]));
  }

  private openShade(): Sprite {
    if (this.shade) return this.shade;
    this.shade = AppToolKit.creatRect(-724, -490, 2000, 3000, '#000000', 0, 0.3);
    this.shade.mouseEnabled = true;
    this.shade.mouseThrough = false;
    return this.shade;
  }

  private countDown() {
    this.secondsLeft = Math.max(this.secondsLeft - 1, 0);
    this.bridge.showLoading(`清理中，预估：${this.secondsLeft}秒`);
  }

  private finish(restart: boolean) {
    // Without this the next tick would bring the loading text back after it was hidden.
    timer.clear(this, this.countDown);
    this.bridge.hideLoading();
    if (restart) App.refresh('清理缓存完毕，请点击重进游戏。');
    this.shade?.removeSelf();
  }
}

/** Deletes files of the cache directory that the cache's list does not know; the callback gets how many have gone. */
export function deleteOrphans(callback?: (count: number) => void) {
  if (App.isNewRole) return;
  const listed = (failed: number, listing?: { files: string[] }) => {
    // Named here so that the list's own file is not taken for an orphan.
    const known = new Set<string | null>([IMiniFileMgr.fileListName]);
    for (const entry of Object.values(IMiniAdapter.getFileList())) if (typeof entry === 'object') known.add(entry.md5);
    const orphans = failed || !listing ? [] : listing.files.filter((name) => !known.has(name));
    // With no orphans no deletion would ever answer, so the callback is called here; a failed
    // listing ends here too, with 0.
    if (orphans.length === 0) return callback?.(0);
    console.log(`error=  moreListname =${orphans.map((name) => `${name}  _   `).join('')}`);
    let answers = 0;
    let deleted = 0;
    const answered = (count: number) => {
      deleted += count;
      // Waits for the last answer: three orphans that answer 1, 0 and 1 give a single callback
      // with 2.
      if (++answers === orphans.length) callback?.(deleted);
    };
    for (const name of orphans) {
      IMiniFileMgr.deleteMd5File(`${IMiniFileMgr.fileNativeDir}/${name}`, Handler.create(null, answered));
    }
  };
  IMiniAdapter.readDir(Handler.create(null, listed));
}
