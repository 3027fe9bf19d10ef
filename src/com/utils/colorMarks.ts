import { Params } from 'app';

/** Colour marks of tables and notices, "[ff0000]red[-]", as markup. */
export function filterColor(text: string | null | undefined): string {
  if (text) return endMarks(text).replace(/\[([0-9A-Za-z]{6})\]/g, "<font color='#$1'>");
  if (Params.isDebugMode) console.log('处理颜色格式传了空字符串');
  return '';
}

/** The same, taking anything in brackets on one line for a colour. */
export function bracketsToMarkup(text: string): string {
  // The end of a line also ends a run, so that a text of open brackets is read only once.
  return endMarks(text).replace(/\[(.*?)(\]|$)/gm, (run, color, end) => (end ? `<font color = '#${color}'>` : run));
}

function endMarks(text: string): string {
  return text.replaceAll('[-]', '</font>');
}
