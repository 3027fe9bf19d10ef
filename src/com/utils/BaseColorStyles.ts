/** Text colours of labels by name. */
export class BaseColorStyles {
  static readonly ColorStylesMap: Readonly<Record<string, string>> = {
    yellow: '#FFCC00',
    green: '#34E973',
    white: '#FFFFFF',
    red: '#FF2C3B',
  };

  /**
   * Matches the exact key: 'red' gives '#FF2C3B', a name outside the map gives undefined.
   */
  static getColorWithStyle(name: string): string {
    return BaseColorStyles.ColorStylesMap[name];
  }
}
