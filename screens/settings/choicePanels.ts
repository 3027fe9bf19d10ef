/*
 * Supplies the languages and the servers to ChoicePanel, which closes itself first and does not
 * run the present choice. A new language is stored and the app refreshed; a server is passed on to
 * SettingControl if its state has a name, and otherwise a message is shown.
 */
import { App, Params, type ServerVO } from 'app';
import { UserObj } from 'com/game/model/UserObj';
import { SettingControl } from 'com/game/setting/control/SettingControl';
import { ZkUtil } from 'com/utils/ZkUtil';
import { LocalStorage } from 'engine';
import { type Choice, ChoicePanel } from './ChoicePanel';

const languageNames: Record<string, string> = {
  zh: '简体中文',
  zh_gb: '简体中文',
  zh_tw: '繁體中文',
  en: 'English',
  vn: 'Tiếng Việt',
};
/**
 * Indexed by a server's state, 0 to 2; a state outside these counts as closed.
 */
const stateNames = ['流畅', '繁忙', '火爆'];
const closed = '维护中';

/** The languages of this edition. Another one needs a new start. */
export class LoginSelectLang extends ChoicePanel {
  protected override initFields() {
    super.initFields();
    this.title = '语言';
  }

  protected offer(): Choice[] {
    // Both Chinese codes bear the same label, so one is left out: zh where isHwPlat is set, zh_gb
    // elsewhere.
    const codes = Object.keys(Params.supportLang).filter((code) => code !== (Params.isHwPlat ? 'zh' : 'zh_gb'));
    return codes.map((code) => ({
      label: languageNames[code] ?? code,
      isPresent: code === Params.Language,
      choose() {
        LocalStorage.setItem('language_key', code);
        App.refresh();
      },
    }));
  }
}

/** Servers to start anew on: first those where the player has a character. */
export class SelectServerPanel extends ChoicePanel {
  protected override initFields() {
    super.initFields();
    this.title = '切换区服';
  }

  protected offer(): Choice[] {
    const servers = [...App.serverIdToServerDic.values()];
    // Gives 0 where the player has a character and 1 where not. With characters on 5 and 9,
    // servers 3, 5 and 9 are listed as 5, 9, 3.
    const isStrange = ({ serverId }: ServerVO) => Number(!App.GetRoleInfo(serverId));
    return servers
      .sort((a, b) => isStrange(a) - isStrange(b) || a.serverId - b.serverId)
      .map((server) => ({
        label: `${server.name}  ${App.GetRoleInfo(server.serverId)?.playerName ?? stateNames[server.state] ?? closed}`,
        isPresent: server.serverId === UserObj.ins.serverId,
        choose: () => change(server),
      }));
  }
}

function change(server: ServerVO) {
  if (stateNames[server.state]) SettingControl.ins.panelSelectServer(server);
  else ZkUtil.showMsg(closed);
}
