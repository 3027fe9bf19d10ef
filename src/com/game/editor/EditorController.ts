import { Controller } from 'com/common/controller/Controller';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { UIManager } from 'com/f1/ui/UIManager';
import { UserObj } from 'com/game/model/UserObj';
import { single } from 'engine';

const movieEditor = 'sub.editor.view.MovieEditor';
const gmView = 'sub.gm.view.GMView';

/** Editors can be folded up while they are open. */
interface Editor extends BaseBox {
  m_isExpand?: boolean;
  refresh?(): void;
}

/** Opens the developers' editors. Those that command the server are for players whom it has marked. */
export class EditorController extends Controller {
  static get ins() {
    return single(EditorController);
  }

  /** Puts itself here. */
  guideEditor: Editor | null = null;
  private readonly effectShowEditor = new KeptScreen('sub.editor.view.EffectShowEditor');

  openMovieEditor() {
    UIManager.ins.openModuleByName(movieEditor);
  }
  get movieEditor(): Editor | null {
    return UIManager.ins.getModuleByName(movieEditor);
  }
  isMovieExpand(): boolean {
    return isExpanded(this.movieEditor);
  }

  isGuideExpand(): boolean {
    return isExpanded(this.guideEditor);
  }
  refreshGuideEditor() {
    if (this.isGuideExpand()) this.guideEditor?.refresh?.();
  }

  openEffectShowEditor() {
    this.effectShowEditor.open();
  }

  openCfgEditor() {
    UIManager.ins.openModuleByName('sub.editor.view.CfgEditor');
  }
  openSkillTestPanel() {
    UIManager.ins.openModuleByName('sub.editor.view.SkillTestPanel');
  }
  /** These two have no editor. */
  openColorFilterExEditor() {}
  openZkParticleEditor() {}

  openGMView() {
    openForMarked(gmView);
  }
  closeGMView() {
    UIManager.ins.closeModuleByName(gmView);
  }
  openSmallGMView() {
    openForMarked('sub.editor.view.SmallGMView');
  }
  isSmallGMExpand(): boolean {
    return false;
  }
  openSendProtocalView() {
    openForMarked('sub.gm.view.SendProtocalView');
  }
}

function openForMarked(screen: string) {
  if (UserObj.ins.playerInfo.isOpenGm) UIManager.ins.openModuleByName(screen);
}

function isExpanded(editor: Editor | null): boolean {
  return Boolean(editor?.isOpen && editor.m_isExpand);
}
