/*
 * Looks up servers by typed text and shows the hits in two lists, zones and the servers of the
 * chosen zone. OnSearch keeps the result map, derives zoneList from its keys and calls SelectZone,
 * which fills both lists; the render handlers then draw the cells. A click on a zone leads back to
 * SelectZone, a click on a server to chooseServer, which the selection panel uses too. The hint is
 * ordinary text of the input field, so the focus, blur and search steps have to compare with it.
 */
import { Handler, type Image, type Label, type Sprite } from 'engine';
import { App } from './App';
import { LangControl } from './LangControl';
import { stateSign } from './layouts/parts';
import { ZkSearchServerPanelUI } from './layouts/ZkSearchServerPanelUI';
import type { ServerVO } from './server/ServerVO';
import type { ZoneVO } from './server/ZoneVO';
import { chooseServer, roleOn } from './ZkSelectServerPanel';

/** Finds servers by a part of their name. */
export class ZkSearchServerPanel extends ZkSearchServerPanelUI {
  /** Zone name → the servers found there. */
  declare searchResultMap: Map<string, ServerVO[]> | null;
  /**
   * Rows of listZone and entries here share their index. Keys of the map for which App has no zone
   * are left out, so it can be shorter than the map.
   */
  declare zoneList: ZoneVO[];
  declare zoneIndex: number;
  /** Stands in the empty field. */
  declare DEFAULT_TEXT: string;
  /** Every server has it in its name, so it finds nothing. */
  declare BAN_KEYWORD: string;

  protected override $initFields() {
    super.$initFields();
    this.searchResultMap = null;
    this.zoneList = [];
    this.zoneIndex = 0;
    // Both texts are read once, so the later comparisons use the same string that onOpen writes
    // into the field.
    this.DEFAULT_TEXT = LangControl.getI18(30089);
    this.BAN_KEYWORD = LangControl.getI18(30090);
  }

  protected override getAltas(): string[] {
    return [LangControl.getImgPath('img/_notice.json')];
  }

  protected override needAutoResize(): boolean {
    return true;
  }

  protected override onFirstOpen() {
    for (const list of [this.listZone, this.listServer]) {
      list.scrollDir = 'vertical';
    }
    // The last argument keeps the handler alive after its first run; a list calls it again for
    // further cells.
    this.listZone.renderHandler = Handler.create(this, this.OnRenderZone, null, false);
    this.listServer.renderHandler = Handler.create(this, this.OnRenderServer, null, false);
    this.txtTitle.text = LangControl.getI18(30085);
    this.txtSearchButton.text = LangControl.getI18(30087);
    this.txtNone.text = LangControl.getI18(30088);
    for (const control of [this.clickbg, this.btnClose, this.btnReturn]) control.on('click', this, this.close);
    this.btnSearch.on('click', this, this.OnSearch);
    this.txtSearch.on('enter', this, this.OnSearch);
    this.txtSearch.on('focus', this, this.OnFocusSearchText);
    this.txtSearch.on('blur', this, this.OnBlurSearchText);
  }

  /**
   * Clears the rows and the "nothing found" box that an earlier opening may have left, and puts
   * the hint back.
   */
  protected override onOpen() {
    this.listZone.array = this.listServer.array = [];
    this.boxNone.visible = false;
    this.txtSearch.text = this.DEFAULT_TEXT;
  }

  private OnFocusSearchText() {
    if (this.txtSearch.text === this.DEFAULT_TEXT) this.txtSearch.text = '';
  }

  /**
   * Restores the hint only when the field is empty, so a typed search survives the loss of focus.
   */
  private OnBlurSearchText() {
    if (!this.txtSearch.text) this.txtSearch.text = this.DEFAULT_TEXT;
  }

  /**
   * A null map stands for refused text as well as for a search without result, and both show
   * boxNone. The test is for null, not for size: an empty map would show two empty lists.
   */
  OnSearch() {
    const { text } = this.txtSearch;
    this.searchResultMap = this.isRefused(text) ? null : App.SearchServer(text);
    const hasHits = this.searchResultMap !== null;
    this.listZone.visible = this.listServer.visible = hasHits;
    this.boxNone.visible = !hasHits;
    if (!this.searchResultMap) return;
    const zones = [...this.searchResultMap.keys()].map((name) => App.GetZoneInfo(name));
    this.zoneList = zones.filter((zone) => zone !== null);
    this.SelectZone(0);
  }

  /** Numbers and the word that all names hold would find too much. */
  private isRefused(text: string): boolean {
    // Compares two ways of reading the text. "12" gives 12 both times and is refused; "12a" gives
    // 12 and NaN, and "S12" gives NaN twice, which is not equal to itself, so both may be
    // searched.
    const isNumber = Number.parseFloat(text) === Number(text);
    return !text || text === this.DEFAULT_TEXT || text.includes(this.BAN_KEYWORD) || isNumber;
  }

  /**
   * The index is set before the arrays, because OnRenderZone compares each row with it to choose
   * the highlight. If zoneList is empty, the lookup falls back to an empty server list.
   */
  SelectZone(index: number) {
    this.zoneIndex = index;
    this.listZone.array = this.zoneList;
    this.listServer.array = this.searchResultMap?.get(this.zoneList[index]?.zoneName ?? '') ?? [];
    this.listServer.scrollTo(0);
  }

  private OnRenderZone(cell: Sprite, index: number) {
    const zone = this.zoneList[index];
    if (!zone) return;
    (cell.getChildByName('txtZoneName') as Label).text = zone.zoneName ?? '';
    // Skin 1 marks the chosen zone and skin 0 the others.
    (cell.getChildByName('imgBg') as Image).skin = `_notice/notice_area${index === this.zoneIndex ? 1 : 0}.png`;
    cell.on('click', this, this.SelectZone, [index]);
  }

  private OnRenderServer(cell: Sprite, index: number) {
    const server: ServerVO | null = this.listServer.getItem(index);
    if (!server) return;
    const role = roleOn(server);
    const show = (name: string, text: string) => {
      (cell.getChildByName(name) as Label).text = text;
    };
    show('txtServername', server.name ?? '');
    show('txtRoleName', role.name);
    show('txtPower', role.power);
    show('newIcon', LangControl.getI18(30080));
    // Without a newest server the right side is undefined, which no server id equals, so the mark
    // stays hidden.
    (cell.getChildByName('newIcon') as Label).visible = server.serverId === App.GetNewestServer()?.serverId;
    (cell.getChildByName('imgState') as Image).skin = `_notice/notice_state${stateSign(server.state)}.png`;
    cell.on('click', this, this.pick, [server]);
  }

  /** A full server may be picked here; Enter says why it cannot be entered. */
  private pick(server: ServerVO) {
    chooseServer(server);
    this.close();
  }
}
