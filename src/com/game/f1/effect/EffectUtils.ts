import { VMCView } from 'com/game/f1/vmc/VMCView';
import { Timer } from 'engine';

/** The field that an effect lives in belongs to any object; others leave it alone. */
type Owner = Record<string, any>;

/** Plays a frame animation in a field of an object, and takes it away again. */
export class EffectUtils {
  /** One that plays there already goes on. */
  static createEffect(
    owner: object,
    field: string,
    url: string,
    repeat = false,
    removeAtEnd = false,
    timerType = 1,
  ): VMCView {
    const present = EffectUtils.getEffect(owner, field);
    if (present?.url === url) {
      present.useTimer = Timer.getTimerByType(timerType);
      return present;
    }
    EffectUtils.recoverEffect(owner, field);
    const view = VMCView.createVMC(timerType);
    (owner as Owner)[field] = view;
    // It also goes back to the pool with its container, and then belongs to somebody else.
    view.once('Event_View_Recover', null, () => {
      if (EffectUtils.getEffect(owner, field) === view) (owner as Owner)[field] = null;
    });
    view.updatePose(url, 90, null, repeat, removeAtEnd, false);
    view.play();
    return view;
  }

  static getEffect(owner: object, field: string): VMCView | null {
    return (owner as Owner)[field] ?? null;
  }

  static recoverEffect(owner: object, field: string) {
    EffectUtils.getEffect(owner, field)?.recover();
    (owner as Owner)[field] = null;
  }
}
