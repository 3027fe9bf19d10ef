import { Handler } from 'engine';
import type { BaseBox } from './BaseBox';
import { ModuleUtil } from './ModuleUtil';

/** A feature screen that its control keeps itself, outside `UIManager`: loaded at its first use, the same ever after. */
export class KeptScreen<Screen extends BaseBox = BaseBox> {
  /** Null until it has been loaded. */
  instance: Screen | null = null;

  constructor(private readonly className: string) {}

  get isOpen(): boolean {
    return this.instance?.isOpen ?? false;
  }

  /** Runs the action with the screen, at once or when it has come. */
  use(action: (screen: Screen) => void) {
    // Every request that waited gets an instance of its own; the first one stays.
    const arrived = (screen: Screen) => {
      this.instance ??= screen;
      action(this.instance);
    };
    if (this.instance) action(this.instance);
    else ModuleUtil.ins.loadJsByClass(this.className, Handler.create(null, arrived));
  }

  open(param: unknown = null) {
    this.use((screen) => screen.open(param));
  }

  close() {
    this.instance?.close();
  }
}
