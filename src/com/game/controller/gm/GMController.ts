import { App } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { Controller } from 'com/common/controller/Controller';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { EditorController } from 'com/game/editor/EditorController';
import { UserObj } from 'com/game/model/UserObj';
import { UIAniControl } from 'com/game/uiAni/UIAniControl';
import { Handler, LocalStorage, Stage, StatusDisplay, single, timer } from 'engine';
import { CM_GM } from './CM_GM';
import { DebugKeyDownManager } from './DebugKeyDownManager';

const storageKey = 'GMController';

/** The developers' screen of commands, as far as it is called from here. */
export interface GMView {
  addTestBox(x: number, y: number, width: number, height: number, color: number, alpha: number): void;
}

/** What was last entered into a field of that screen. */
interface StoredInput {
  input?: string;
  /** The value chosen in its list, not its place there. */
  comboIndex?: unknown;
}

/** Comes as a script of its own, which published pages leave out. */
interface DebugPage {
  engineDebugPanel?: { open(): void; close(): void };
}

type Modifier = 'ctrl' | 'shift' | 'alt';

/** The developers' keys, and what they and the console do. */
export class GMController extends Controller {
  static get ins() {
    return single(GMController);
  }

  isGamePause = false;
  /** The screen puts itself here when it opens. */
  _gm: GMView | null = null;
  private _storageList: Record<string, StoredInput> = {};
  private _protocol: BaseProtocol | null = null;

  /** Registers the keys; a repeat replaces them. */
  override listNotification() {
    const keys: [name: string, code: number, modifier: Modifier | null, run: () => void][] = [
      ['onOpenGmView', 13, 'ctrl', this.onOpenGmView],
      ['onOpenGmViewHome', 36, null, this.onOpenGmView],
      ['onOpenDebugPanel', 13, 'shift', this.onOpenDebugPanel],
      ['onOpenDebugPanelInsert', 45, null, this.onOpenDebugPanel],
      ['onCloseDebugPanel', 46, null, this.onCloseDebugPanel],
      ['onOpenHtmlCheck', 13, 'alt', this.onOpenHtmlCheck],
      ['onOpenDebugToolsAnalyse', 107, null, this.onOpenDebugToolsAnalyse],
      ['debug1', 81, 'ctrl', this.onTestDebug1],
      ['debug2', 75, 'ctrl', this.onTestDebug2],
      ['onOpenSmallGM', 50, 'shift', this.onOpenSmallGM],
      ['onUIAniEditor', 52, 'ctrl', this.onUIAniEditor],
      ['onOpenFxEditor', 113, 'ctrl', this.onOpenFxEditor],
      ['onOpenSendProtocal', 51, 'shift', this.onOpenSendProtocal],
      ['OnRoundFightPause', 80, null, this.OnRoundFightPause],
      ['OnRoundFightFaster', 187, null, this.OnRoundFightFaster],
      ['OnRoundFightSlower', 189, null, this.OnRoundFightSlower],
      ['OnGamePause', 79, 'shift', this.OnGlobalPause],
    ];
    for (const [name, code, modifier, run] of keys) {
      const handler = Handler.create(this, run, null, false);
      const [ctrl, shift, alt] = (['ctrl', 'shift', 'alt'] as const).map((key) => key === modifier);
      DebugKeyDownManager.ins.registerKeyDown(`GMController::${name}`, [code], handler, ctrl, shift, alt);
    }
  }

  onOpenGmView() {
    EditorController.ins.openGMView();
  }
  onOpenSendProtocal() {
    EditorController.ins.openSendProtocalView();
  }
  onOpenSmallGM() {
    EditorController.ins.openSmallGMView();
  }
  onOpenFxEditor() {
    EditorController.ins.openEffectShowEditor();
  }
  onUIAniEditor() {
    UIAniControl.ins.open();
  }
  addTestBoxInGmView(...box: Parameters<GMView['addTestBox']>) {
    this.onOpenGmView();
    this._gm?.addTestBox(...box);
  }

  onOpenDebugPanel() {
    debugPanel()?.open();
  }
  onCloseDebugPanel() {
    debugPanel()?.close();
  }
  onOpenDebugToolsNoAnalyse() {
    Stage.s_debug = false;
    this.showFps();
  }
  /** Shows what the parts of a frame cost, too. */
  onOpenDebugToolsAnalyse() {
    Stage.s_debug = true;
    this.showFps();
  }
  showFps() {
    StatusDisplay.show();
  }

  // Keys that are kept free.
  onOpenHtmlCheck() {}
  onTestDebug1() {}
  onTestDebug2() {}

  /** Stops everything that the main timer drives, or lets it go on. */
  OnGlobalPause() {
    this.isGamePause = !this.isGamePause;
    timer.scale = this.isGamePause ? 0 : 1;
  }
  OnRoundFightPause() {
    BattleVisionControl.ins.SetSpeedPause();
  }
  OnRoundFightFaster() {
    BattleVisionControl.ins.ForceSpeedFaster();
  }
  OnRoundFightSlower() {
    BattleVisionControl.ins.ForceSpeedSlower();
  }

  /** Sends a message as typed; `CM_GM` tells the kinds. */
  sendProtocal(idText: string, values: readonly string[], kinds: readonly number[]) {
    const id = Number.parseInt(idText, 10);
    if (!id || !UserObj.ins.playerInfo.isOpenGm) return;
    this._protocol ??= new BaseProtocol();
    this._protocol.send(Object.assign(new CM_GM(), { id, m_data: [values, kinds] }));
  }

  // The inputs of the developers' screen outlive the page.

  loadStorage() {
    const stored = LocalStorage.getJSON(storageKey);
    this._storageList = isRecord(stored) ? (stored as Record<string, StoredInput>) : {};
  }
  saveStorage() {
    LocalStorage.setJSON(storageKey, this._storageList);
  }
  clearStorage() {
    this._storageList = {};
  }
  saveItemStorage(id: string | number, input: string, chosen?: unknown) {
    try {
      const known = this.storedInput(id);
      const record = isRecord(known) ? known : {};
      record.input = input;
      if (chosen !== undefined) record.comboIndex = chosen;
      this._storageList[id] = record;
    } catch (error) {
      console.error(`GMController.ins.saveItemStorage err:${error}`);
    }
  }
  loadItemStorageInput({ id, defaultValue }: { id: string | number; defaultValue: string }): string {
    return this.storedInput(id)?.input ?? defaultValue;
  }
  /** The place in the list of the value chosen last; 0 when it is not there. */
  loadItemStorageComboIndex(id: string | number, choices: readonly unknown[]): number {
    return Math.max(choices.indexOf(this.storedInput(id)?.comboIndex), 0);
  }
  private storedInput(id: string | number): StoredInput | undefined {
    return Object.hasOwn(this._storageList, id) ? this._storageList[id] : undefined;
  }
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function debugPanel(): DebugPage['engineDebugPanel'] {
  const { engineDebugPanel } = globalThis as DebugPage;
  if (!engineDebugPanel) App.alert2('外网屏蔽掉了调试面板,有需要找我');
  return engineDebugPanel;
}
