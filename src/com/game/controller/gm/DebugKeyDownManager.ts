import { ChatControl } from 'com/game/chat/control/ChatControl';
import { ClassUtils, type Event, forgetSingle, type Handler, single, stage } from 'engine';
import { isDeveloper } from './isDeveloper';
import { KeyDownUnit } from './KeyDownUnit';

/** A name, or a class that stands for its own. */
type CallerKey = string | Function;

/** The developers' keys, heard when they are released. */
export class DebugKeyDownManager {
  static get ins() {
    return single(DebugKeyDownManager);
  }

  private readonly units = new Map<string, KeyDownUnit>();
  private readonly idle: KeyDownUnit[] = [];
  private isDisposed = false;

  constructor() {
    stage.on('keyup', this, this.onKeyUp);
  }

  /** A caller has one sequence. The handler is run again and again. */
  registerKeyDown(
    caller: CallerKey,
    codes: readonly number[],
    handler: Handler,
    ctrl = false,
    shift = false,
    alt = false,
  ) {
    if (this.isDisposed || !ChatControl.ins.isOpenGM) return;
    this.deleteKeyDown(caller);
    const unit = this.idle.pop() ?? new KeyDownUnit();
    unit.setKey(codes, shift, ctrl, alt, handler);
    this.units.set(nameOf(caller), unit);
  }

  deleteKeyDown(caller: CallerKey) {
    const unit = this.units.get(nameOf(caller));
    if (this.isDisposed || !unit) return;
    unit.dispose();
    this.idle.push(unit);
    this.units.delete(nameOf(caller));
  }

  /** The next use makes a new registry. */
  dispose() {
    if (this.isDisposed) return;
    this.isDisposed = true;
    for (const unit of this.units.values()) unit.dispose();
    this.units.clear();
    this.idle.length = 0;
    stage.off('keyup', this, this.onKeyUp);
    forgetSingle(DebugKeyDownManager);
  }

  private onKeyUp(event: Event) {
    // Handlers may register keys.
    if (isDeveloper()) for (const unit of [...this.units.values()]) unit.onKeyUp(event);
  }
}

function nameOf(caller: CallerKey): string {
  return typeof caller === 'string' ? caller : ClassUtils.nameOf(caller);
}
