import type { List, Sprite } from 'engine';

type ObjectHandler = (object: any) => void;

/** One row of the field editor. */
export class AppFieldBoxField {
  static get desc() {
    return null;
  }

  constructor(
    /** Key of the value in the object. */
    readonly fieldName: string,
    readonly showName: string,
    readonly readOnly = false,
    /** Draws the row in place of the editor. */
    readonly onDraw: ((object: any, field: AppFieldBoxField, cell: Sprite) => void) | null = null,
    readonly btn1Name = '',
    readonly onBtn1: ObjectHandler | null = null,
    readonly btn2Name = '',
    readonly onBtn2: ObjectHandler | null = null,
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
