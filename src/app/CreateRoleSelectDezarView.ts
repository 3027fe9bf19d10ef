import { pending, single } from 'engine';
import { BasePanel } from './BasePanel';

/** The choice of a martial soul. */
export class CreateRoleSelectDezarView extends BasePanel {
  /** Runs when the view closes. */
  declare completeFun: (() => void) | null;

  static ins(): CreateRoleSelectDezarView {
    return single(CreateRoleSelectDezarView);
  }

  override open(): void {
    return pending('CreateRoleSelectDezarView.open');
  }
}
