/*
 * Lets the player move to another server by zone. Opening loads the zone names and selects the
 * first; SelectZone then has serversToShow pick and order the servers, and the render handlers
 * draw both lists. A click on a server passes through pick, which turns full ones away, to
 * chooseServer, which records the choice in App. That function and roleOn are exported because the
 * search panel needs the same choice and the same role texts.
 */
import { Handler, type Image, type Label, type Sprite } from 'engine';
import { App } from './App';
import { miniBridge } from './hosts';
import { LangControl } from './LangControl';
import { stateSign } from './layouts/parts';
import { ZkSelectServerPanelUI } from './layouts/ZkSelectServerPanelUI';
import { forgetNewServer, keepNewServer } from './login/newServer';
import { Params } from './Params';
import * as shortNumber from './panelParts/shortNumber';
import type { ServerVO } from './server/ServerVO';

/**
 * The one server state that pick refuses.
 */
const FULL = 7;
/**
 * How long the host's toast stays up before tell hides it.
 */
const TOAST_MS = 1000;
/** Older servers of a zone are reached through the search. */
const NEWEST_SHOWN = 5;

/** Where the player picks another server: zones on the left, servers on the right. */
export class ZkSelectServerPanel extends ZkSelectServerPanelUI {
  /**
   * References to the shared functions. roleOn calls the module directly, so putting another
   * function here would not change what the rows show.
   */
  static formatNum = shortNumber.formatNum;
  static getTranNumber1 = shortNumber.getTranNumber1;
  static getValue = shortNumber.getValue;

  declare zoneNameList: string[];
  declare curZoneIndex: number;

  protected override $initFields() {
    super.$initFields();
    this.zoneNameList = [];
    this.curZoneIndex = 0;
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/_notice.json')];
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  protected override onFirstOpen() {
    for (const list of [this.areas, this.servers]) {
      list.scrollDir = 'vertical';
    }
    this.areas.renderHandler = Handler.create(this, this.OnRenderZone, null, false);
    this.servers.renderHandler = Handler.create(this, this.onRenderServer, null, false);
    this.txtNone.text = LangControl.getI18(40089);
    for (const control of [this.closeBtn, this.closeImg, this.clickbg]) control.on('click', this, this.close);
  }

  /**
   * The names are fetched at each opening, and the selection starts again at the first zone.
   */
  protected override onOpen() {
    this.zoneNameList = App.GetSelectServerZoneNameList();
    this.SelectZone(0);
  }

  /**
   * curZoneIndex has to be set first: both render handlers read it, for the highlight and for the
   * "new" mark.
   */
  SelectZone(index: number) {
    this.curZoneIndex = index;
    this.areas.array = this.zoneNameList;
    const servers = serversToShow(this.zoneNameList[index]);
    this.servers.array = servers;
    this.servers.scrollTo(0);
    this.txtNone.visible = servers.length === 0;
  }

  private OnRenderZone(cell: Sprite, index: number) {
    const name = this.zoneNameList[index];
    if (name === undefined) return;
    const isSelected = index === this.curZoneIndex;
    const label = cell.getChildByName('txtType') as Label;
    label.text = name;
    label.strokeColor = isSelected ? '#0a82ce' : '#498ab3';
    // The chosen tab has skin 1 and the others skin 2, unlike the search panel, which counts 1 and
    // 0.
    (cell.getChildByName('btn') as Image).skin = `_notice/setting_skins_btn${isSelected ? 1 : 2}.png`;
    cell.on('click', this, this.SelectZone, [index]);
  }

  private onRenderServer(cell: Sprite, index: number) {
    const server: ServerVO | null = this.servers.getItem(index);
    if (!server) return;
    const isCurrent = server.serverId === App.serverid;
    const role = roleOn(server);
    const show = (name: string, text: string) => {
      (cell.getChildByName(name) as Label).text = text;
    };
    show('labelName', isCurrent ? `${server.name} ${LangControl.getI18(40093)}` : (server.name ?? ''));
    show('roleName', role.name);
    show('fightTxt', role.power);
    show('newIcon', LangControl.getI18(30080));
    const isNewest = server.serverId === App.GetNewestServer()?.serverId;
    // The first tab shows no "new" mark, even on the newest server; tabs from index 1 on do.
    (cell.getChildByName('newIcon') as Label).visible = this.curZoneIndex > 0 && isNewest;
    (cell.getChildByName('imgState') as Image).skin =
      `zk_login/setting_skins_serverState${stateSign(server.state)}.png`;
    cell.on('click', this, this.pick, [server]);
  }

  /**
   * A full server is turned away before anything is recorded, so the earlier choice stands and the
   * panel remains open.
   */
  private pick(server: ServerVO) {
    if (server.state === FULL) return tell(LangControl.getI18(40087));
    chooseServer(server);
    this.close();
  }
}

/** What a row tells of the account's role on its server. */
export function roleOn({ serverId }: ServerVO): { name: string; power: string } {
  // Without a role the name column says so and the power stays empty, so the row still has a text
  // for both labels.
  const role = App.GetRoleInfo(serverId);
  if (!role) return { name: LangControl.getI18(40089), power: '' };
  return { name: role.playerName ?? '', power: LangControl.getI18(40088) + shortNumber.formatNum(role.battleScore) };
}

/** Makes it the server to enter. Without a role there, the player goes through the intro first. */
export function chooseServer(server: ServerVO) {
  // The kept id and the flag follow the same test, so a later pick of a server with a role undoes
  // both. setSelectServer comes last, when the flag and the state already belong to the new
  // server.
  const isNew = App.GetRoleInfo(server.serverId) === null;
  if (isNew) keepNewServer(server.serverId);
  else forgetNewServer();
  App.isSelectNewSer = isNew;
  App.server_state = server.state;
  App.setSelectServer(server);
}

/** What a tab offers: the account's servers with the present one first, all of a test zone, the newest of others. */
function serversToShow(zoneName: string): ServerVO[] {
  // Sorting works in place, so a copy is taken to leave the order of App's own list alone.
  const servers = [...App.GetServerList(zoneName)];
  if (zoneName === Params.ZONE_MY_SERVER) {
    // Turns the test into 0 for the present server and 1 for others. With the present one opened
    // at 10 and others at 30 and 20, the order is 10, 30, 20: the present one first, then the
    // latest.
    const isOther = ({ serverId }: ServerVO) => Number(serverId !== App.serverid);
    return servers.sort((a, b) => isOther(a) - isOther(b) || b.openTime - a.openTime);
  }
  // Test zones keep App's order and are not cut.
  if (Params.TEST_ZONES.includes(zoneName)) return servers;
  // Servers opened at the same time are ordered by the higher id. Of seven servers the last two
  // are dropped.
  return servers.sort((a, b) => b.openTime - a.openTime || b.serverId - a.serverId).slice(0, NEWEST_SHOWN);
}

/** A short message: the host's toast, or a dialog. */
function tell(text: string) {
  const bridge = miniBridge();
  if (!bridge) return App.alert2(text);
  bridge.showLoading(text);
  setTimeout(() => bridge.hideLoading(), TOAST_MS);
}
