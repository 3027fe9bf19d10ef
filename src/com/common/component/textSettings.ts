import { Label } from 'engine';

/** Distances from the top, right, bottom and left edge. Layouts write "5,10"; what is missing is the usual distance. */
export function toPadding(value: readonly number[] | string): number[] {
  const given = typeof value === 'string' ? value.split(',').map(Number.parseFloat) : value;
  return Label.defaultPadding.map((usual, i) => (Number.isFinite(given[i]) ? given[i] : usual));
}

/** Makes settings of the text field settings of the widget. Those in `moving` can move the text. */
export function passOnSettings(Class: { prototype: object }, moving: readonly string[], looks: readonly string[]) {
  for (const name of [...moving, ...looks]) {
    Object.defineProperty(Class.prototype, name, {
      get() {
        return this._tf[name];
      },
      set(value: unknown) {
        if (value === this._tf[name]) return;
        this.$setFields({ [name]: value });
        if (moving.includes(name)) this.callLaterChange();
      },
    });
  }
}
