import { StringUtil } from 'com/utils/StringUtil';
import { Text } from 'engine';

/**
 * A sentence in the player's language, with its values in place of "{0}", "{1}" and so on. A text without values needs
 * no help: the widget that shows it takes the player's language.
 */
export function say(sentence: string, ...values: unknown[]): string {
  return StringUtil.format(Text.translate(sentence), ...values);
}
