import type { ACCESSRESOURCE } from 'ResourceSystem/csv';
import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { FailGoItemUI } from 'com/ui/commonItems';
import { AccessUtil } from 'com/utils/AccessUtil';
import { UIOperUtil } from 'com/utils/UIOperUtil';

/** A row of the failure screen: one way to get stronger. */
export class FailGoItem extends FailGoItemUI {
  private $access: ACCESSRESOURCE | undefined;

  constructor() {
    super();
    this.goBtn.on('click', this, this.$go);
  }

  override get dataSource(): { key: number } | null {
    return this._dataSource;
  }
  /** The key is an access id. */
  override set dataSource(entry: { key: number } | null) {
    this._dataSource = entry;
    this.$access = entry ? AccessCfgObj.ins.GetCfg(entry.key) : undefined;
    if (!this.$access) return;
    this.nameTxt.text = this.$access.name;
    this.icon.skin = `art/res/buttons2/${this.$access.icon}.png`;
  }

  /** Closing comes first, or it would take the screen that the way leads to. */
  private $go() {
    const { $access: access } = this;
    UIOperUtil.closePanelByAll();
    // That has left the dungeon, and some modes open their window again when it is left.
    UIOperUtil.closePanelByAll();
    if (access) AccessUtil.executeAccess(access.id);
  }
}
