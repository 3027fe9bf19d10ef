import { View, type ViewDescription } from 'engine';

/** Base of layout classes that are no panels: they build their tree while they are made. */
export class LayoutView extends View {
  static uiView: ViewDescription;

  protected override createChildren() {
    super.createChildren();
    this.createView((this.constructor as typeof LayoutView).uiView);
  }
}
