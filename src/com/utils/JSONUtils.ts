/** JSON for the feature screens. Faulty text raises the reader's error. */
export class JSONUtils {
  static stringify(value: unknown): string {
    return JSON.stringify(value);
  }
  static parse(text: string): any {
    return JSON.parse(text);
  }
}
