import { CM_BeginnerGuideFinish, SM_BeginnerGuideInfo } from 'com/zkProtocol/beginnerguide';
import { CM_ClientSetting, SM_ClientSetting } from 'com/zkProtocol/clientsetting';
import { CM_PanelFirstOpen, SM_PanelFirstOpen } from 'com/zkProtocol/panelfirstopen';
import { CM_WeChatNoticeSetting, SM_WeChatNoticeSetting } from 'com/zkProtocol/wechatnotice';
import { feature, on } from '../../game/feature';
import { toMap } from '../../game/make';
import type { Player } from '../../game/Player';

declare module '../../game/feature' {
  interface PlayerState {
    /** What the client asks the server to remember for it. */
    settings: {
      client: Record<number, number>;
      /** Steps of the tutorial that the player has done. */
      finishedGuides: number[];
      /** Push notices of a mini-game host that the player was offered, and his answers: 1 is yes. */
      offeredPushes: number[];
      pushes: Record<number, number>;
    };
  }
}

/** Music and sound; 0 is on. The client plays nothing before it knows them. */
const sounds = { 1040: 0, 1042: 0 };

export default feature({
  isEarly: true,
  fresh: () => ({ settings: { client: { ...sounds }, finishedGuides: [], offeredPushes: [], pushes: {} } }),
  tell(player, { settings }, occasion) {
    // Later the client knows better: it may still be holding a change back.
    if (occasion !== 'entry') return;
    player.send(SM_ClientSetting, { clientSettings: toMap(settings.client) });
    player.send(SM_PanelFirstOpen, { idList: settings.offeredPushes });
    player.send(SM_WeChatNoticeSetting, { settings: toMap(settings.pushes), open: true });
    sendGuides(player);
  },
  answers: [
    on(CM_ClientSetting, ({ clientSettings }, { state: { settings } }) => {
      settings.client = { ...settings.client, ...Object.fromEntries(clientSettings) };
    }),
    on(CM_BeginnerGuideFinish, ({ id }, { state: { settings } }) => {
      if (!settings.finishedGuides.includes(id)) settings.finishedGuides.push(id);
    }),
    on(CM_PanelFirstOpen, ({ id }, { state: { settings } }) => {
      if (!settings.offeredPushes.includes(id)) settings.offeredPushes.push(id);
    }),
    on(CM_WeChatNoticeSetting, ({ settings: pushes }, { state: { settings } }) => {
      settings.pushes = Object.fromEntries(pushes);
    }),
  ],
  everything(player) {
    const saved = player.game.tables.rows('ACTIVERESOURCE').filter(({ save }) => save);
    player.state.settings.finishedGuides = saved.map(({ id = 0 }) => id);
    sendGuides(player);
  },
});

function sendGuides(player: Player) {
  player.send(SM_BeginnerGuideInfo, { finishIds: player.state.settings.finishedGuides });
}
