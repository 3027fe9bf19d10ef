import { LocalStorage } from 'engine';
import { Params } from '../Params';
import { PlatformMiniBase, pick } from '../PlatformMiniBase';
import { maskSecrets } from '../reporting/secrets';
import { menuShareTitles } from '../texts/shareTitles';
import type { LaunchOptions } from './hostApi';
import type { MiniHostBridge } from './MiniHostBridge';

const QUERY_KEY = 'shareQuery';
/** The player opened a card that somebody sent him, or a group. */
const CARD_SCENES = [1007, 1044];

/** What players share out of the game, and what a shared link brings in. */
export class Sharing {
  /** The code of the card that the player came by. */
  readonly offlineSharedData: { shareCode?: string } = {};
  /** Of an invitation, for hosts that take no query when their share panel opens. */
  private nextQuery = '';

  constructor(private readonly bridge: MiniHostBridge) {}

  start() {
    const { services } = this.bridge;
    const launch: LaunchOptions = services?.getLaunchOptionsSync?.() ?? {};
    log('launch:', launch);
    this.setShareData(launch);
    services?.onShow?.((event: LaunchOptions) => {
      log('onshow:', event);
      this.setShareData(launch);
      this.bridge.onHostShow(event);
    });
  }

  setShareData({ scene, query }: LaunchOptions) {
    if (CARD_SCENES.includes(Number(scene)) && query?.shareCode) this.offlineSharedData.shareCode = query.shareCode;
  }

  /** The next message that the player shares through the host's menu. */
  readonly message = () => {
    const query = this.nextQuery;
    this.nextQuery = '';
    return { title: pick(menuShareTitles), imageUrl: PlatformMiniBase.getShareImgs(), ...(query && { query }) };
  };

  /** Sends an invitation. */
  invite(query: string) {
    const title = PlatformMiniBase.getShareTitle();
    this.bridge.mini?.shareAppMessage?.({ title, imageUrl: PlatformMiniBase.getShareImgs(), query });
  }
  openPanel(query: string) {
    this.nextQuery = query;
    this.bridge.mini?.showSharePanel?.({});
  }

  /** Notes whose link the player came by; the game reports it once he plays. */
  setQueryByShare({ guid, serverId }: Record<string, string>) {
    LocalStorage.removeItem(QUERY_KEY);
    if (!guid || !serverId) return;
    LocalStorage.setJSON(QUERY_KEY, { guid, serverId });
    this.bridge.report({ gid: Params.gid, pid: Params.PID, event_name: 'share_click' });
  }
}

function log(what: string, options: object) {
  console.log(what, maskSecrets(JSON.stringify(options)));
}
