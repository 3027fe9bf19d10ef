import { App, chooseServer, Params, type ServerVO, ZkNoticePanel } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { SettingProtocol } from 'com/game/setting/protocal/SettingProtocol';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler, LocalStorage, loader } from 'engine';
import { board, dialog, type Screens, say } from '../kit';
import { SettingMainPanel } from './SettingMainPanel';

const LANGUAGE_NAMES = { zh: '简体中文', en: 'English' };
const ABOVE_SETTINGS = 580;

/** The answer closes it, unless the name is refused. */
const ChangeNamePanel = dialog(() => ({
  title: say('改名', 'Rename'),
  lines: [say('给自己取个新名字吧', 'Choose a new name')],
  input: { maxChars: 14, label: say('确定', 'OK'), send: (name) => SettingProtocol.ins.changeName(name) },
}));

/** Stays open after the answer, so that a mistyped code can be put right. */
const CDkeyPanel = dialog(() => ({
  title: say('兑换码', 'Gift code'),
  lines: [say('输入兑换码，领取礼物', 'Type your code to get its gift')],
  input: {
    prompt: 'WELCOME',
    maxChars: 32,
    label: say('确定', 'OK'),
    send: (code) => code && SettingProtocol.ins.activCode(code),
  },
}));

/** The languages that the local world has. Another one needs a new start, at which the page picks its edition. */
const LoginSelectLang = dialog(({ close }) => {
  const isChosen = (code: string) => Params.Language.startsWith(code);
  const choose = (code: string) => {
    close();
    if (isChosen(code)) return;
    LocalStorage.setItem('language_key', code);
    App.refresh();
  };
  return {
    title: say('语言', 'Language'),
    rows: Object.entries(LANGUAGE_NAMES).map(([code, name]) => ({
      name,
      chosen: isChosen(code),
      tap: () => choose(code),
    })),
  };
});

/** Servers to start anew on: first those where the player has a character. */
const SelectServerPanel = dialog(({ close }) => {
  const states = [say('流畅', 'Smooth'), say('繁忙', 'Busy'), say('火爆', 'Crowded')];
  const closed = say('维护中', 'Under repair');
  const isStrange = ({ serverId }: ServerVO) => Number(!App.GetRoleInfo(serverId));
  const choose = (server: ServerVO) => {
    close();
    if (server.serverId === UserObj.ins.serverId) return;
    if (!states[server.state]) return ZkUtil.showMsg(closed);
    // So that the player picks a hero where he has none yet.
    chooseServer(server);
    SettingControl.ins.panelSelectServer(server);
  };
  return {
    title: say('切换区服', 'Change server'),
    rows: [...App.serverIdToServerDic.values()]
      .sort((a, b) => isStrange(a) - isStrange(b) || a.serverId - b.serverId)
      .map((server) => ({
        name: server.name ?? '',
        note: App.GetRoleInfo(server.serverId)?.playerName ?? '',
        value: states[server.state] ?? closed,
        chosen: server.serverId === UserObj.ins.serverId,
        tap: () => choose(server),
      })),
  };
});

/** Shows a text that lies on the server. */
const UserAgreementPanel = board(
  ({ keep, redraw }, { title, jsonUrl }: { title: string; jsonUrl: string }) => {
    const html = keep('text', '');
    const arrive = (text = '') => {
      html.value = text;
      redraw();
    };
    return {
      title,
      rows: [{ html: html.value }],
      onOpen: () => loader.load(jsonUrl, Handler.create(null, arrive), null, 'text'),
    };
  },
  { layerKind: ABOVE_SETTINGS },
);

/** The notice of the login page. */
const NoticePanel = board(
  ({ redraw }) => {
    const html = ZkNoticePanel.noticeText;
    return {
      title: say('公告', 'News'),
      rows: html ? [{ html }] : [],
      onOpen: () => ZkNoticePanel.fetchNotice(redraw),
    };
  },
  { layerKind: ABOVE_SETTINGS },
);

export default {
  'sub.setting.view.CDkeyPanel': CDkeyPanel,
  'sub.setting.view.ChangeNamePanel': ChangeNamePanel,
  'sub.setting.view.LoginSelectLang': LoginSelectLang,
  'sub.setting.view.NoticePanel': NoticePanel,
  'sub.setting.view.SelectServerPanel': SelectServerPanel,
  'sub.setting.view.SettingMainPanel': SettingMainPanel,
  'sub.setting.view.UserAgreementPanel': UserAgreementPanel,
} satisfies Screens;
