/** Small tools for texts and sprites. */
export class AppToolKit {
  /** "[ff0000]word[-]" → the word in a font tag of that colour. Any other text in square brackets counts as a colour. */
  static filterColor(text: string): string {
    return text.replaceAll('[-]', '</font>').replace(/\[([^\]]*)\]/g, "<font color='#$1'>");
  }

  /** Shows markup in an element; false when it cannot be read. */
  static trySetHtml(element: { innerHTML: string }, html: string): boolean {
    try {
      element.innerHTML = html;
      return true;
    } catch {
      return false;
    }
  }
}
