import type { Handler, List, Sprite } from 'engine';

/** One row of the field editor. */
export class AppFieldBoxField {
  /** The launcher explains no fields. */
  static desc(_text: string): Handler | null {
    return null;
  }

  constructor(
    /** Key of the value in the object. */
    readonly fieldName: string,
    readonly showName: string,
    readonly readOnly = false,
    /** Draws the row in place of the editor; gets (object, field, cell). */
    readonly onDraw: Handler | null = null,
    readonly btn1Name = '',
    /** Gets the object. */
    readonly onBtn1: Handler | null = null,
    readonly btn2Name = '',
    readonly onBtn2: Handler | null = null,
  ) {}
}

/** An object that names its rows itself. */
export interface AppIFieldBoxCustom {
  getFields(): AppFieldBoxField[];
}

/** A value that draws its row and reads what is typed there. */
export interface AppIFieldBoxFieldCustom {
  onDraw(object: any, field: AppFieldBoxField, cell: Sprite, box: List): void;
  parseByString(text: string): void;
  toString(): string;
}
