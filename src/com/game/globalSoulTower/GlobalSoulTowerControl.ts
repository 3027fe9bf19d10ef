import { UIManager } from 'com/f1/ui/UIManager';
import { GlobalChampionShipControl } from 'com/game/globalChampionship/control/GlobalChampionShipControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { StringUtil } from 'com/utils/StringUtil';
import { EventDispatcher, single } from 'engine';
import { GlobalSoulTowerModel } from './GlobalSoulTowerModel';
import { GlobalSoulTowerProtocol } from './GlobalSoulTowerProtocol';

const PANEL = 'sub.globalSoulTower.GlobalSoulTowerPanel';
const NOT_QUALIFIED = 2003255;
const JUMP_NOTE = 2003231;

export class GlobalSoulTowerControl extends EventDispatcher {
  static get ins() {
    return single(GlobalSoulTowerControl);
  }

  readonly protocol = new GlobalSoulTowerProtocol();

  openPanel() {
    const mayEnter = GlobalSoulTowerModel.ins.info && GlobalChampionShipControl.ins.model.hasQualification;
    if (mayEnter) UIManager.ins.openModuleByName(PANEL);
    else NoticeControl.ins.noticeConfig(NOT_QUALIFIED);
  }
  closePanel() {
    UIManager.ins.closeModuleByName(PANEL);
  }

  openJumpPanelByPower(param: unknown) {
    UIManager.ins.openModuleByName('sub.globalSoulTower.GlobalSoulTowerJumpLayerByPowerPanel', 'setParam', param);
  }
  openJumpPanelByLayer() {
    UIManager.ins.openModuleByName('sub.globalSoulTower.GlobalSoulTowerJumpLayerByLayerPanel');
  }
  getJumpParam(): { content: string; skin: string } {
    const note = NoticeControl.ins.getNoticeConfig(JUMP_NOTE, [GlobalSoulTowerModel.ins.nextLayer]);
    return { content: StringUtil.format(note), skin: 'res/zk_unpack/bg_jumpnote.png' };
  }

  openResultView(result: number) {
    const { topLayer, nextLayer } = GlobalSoulTowerModel.ins;
    const layer = topLayer > 0 ? topLayer : nextLayer;
    UIManager.ins.openModuleByName('sub.globalSoulTower.GlobalSoulTowerResultPanel', 'setData', result, layer);
  }
}
