import { type Sprite, View, type ViewDescription } from 'engine';

/** A layout node, or a function that makes what a layout cannot say. */
export type Example = ViewDescription | (() => Sprite);

/** Group → what it shows → example. */
export type Groups = Record<string, Record<string, Example>>;

export const node = (type: string, props: object, ...child: ViewDescription[]): ViewDescription => ({
  type,
  props: props as ViewDescription['props'],
  child,
});

/** A built node, changed as a player or a screen would change it. */
export const changed =
  <Widget extends Sprite>(description: ViewDescription, change: (widget: Widget) => void) =>
  () => {
    const widget: Widget = View.createComp(description);
    change(widget);
    return widget;
  };
