import type { HostKeyboard } from '../../ui/keyboardInput';
import type { TextInput } from '../../ui/TextInput';
import type { MiniHost } from './MiniHost';

/** The host wants a limit; longer texts are typed nowhere. */
const MOST_CHARACTERS = 1000;

/** The host's own keyboard, which shows the text above its keys while the player types. */
export function keyboardOf(host: MiniHost): HostKeyboard {
  let field: TextInput | null = null;
  let shown = '';
  host.onKeyboardInput?.(({ value }) => {
    shown = value;
    field?._type(value);
  });
  host.onKeyboardConfirm?.(() => field?.event('enter'));
  host.onKeyboardComplete?.(() => {
    if (field) field.focus = false;
  });
  return {
    open(target) {
      field = target;
      shown = target.text;
      const maxLength = target.maxChars || MOST_CHARACTERS;
      host.showKeyboard?.({ defaultValue: shown, maxLength, multiple: false, confirmHold: false, confirmType: 'done' });
    },
    write(text) {
      if (text === shown) return;
      shown = text;
      host.updateKeyboard?.({ value: text });
    },
    close() {
      field = null;
      host.hideKeyboard?.({});
    },
  };
}
