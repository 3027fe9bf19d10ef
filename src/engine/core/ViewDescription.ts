/** A node of a layout: written as JSON by the layout editor, or as the static `uiView` of a layout class. */
export interface ViewDescription {
  /** Registered name of a widget, name of a nested layout, or a drawing type. */
  type: string;
  /** Layout file of a nested layout. */
  source?: string;
  /** Applied in the order written. */
  props?: ViewProps;
  child?: ViewDescription[];
  /** Its names went through the name map. */
  mangle?: boolean;
  /** Animations of the screen; only on the root. */
  zk_UIAni?: unknown;
}

export interface ViewProps {
  /** Member of the layout's class that keeps the node. */
  var?: string;
  name?: string;
  /** Registered class to make in place of the type's. */
  runtime?: string;
  /** "render": template of a list's cells. "instance": the class's one shared object. */
  renderType?: string;
  [property: string]: unknown;
}
