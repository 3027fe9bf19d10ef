import { type Sprite, View, type ViewDescription } from 'engine';

/**
 * Layout of a view that screens show by the hundred. Parts that few of them need are built when somebody first asks for
 * them, and then take the place that the layout gives them.
 */
export class SparseView extends View {
  static uiView: ViewDescription;
  /** What every view shows from the start. */
  static firstParts: readonly string[];

  /** Those that have been built. */
  declare private $parts: Map<string, Sprite>;

  /** Lets the views of a layout answer to the names of its parts. */
  static nameParts({ uiView, prototype }: typeof SparseView) {
    for (const node of uiView.child ?? []) {
      const name = nameOf(node);
      const get = function (this: SparseView) {
        return this.$parts.get(name) ?? this.$build(node);
      };
      const set = function (this: SparseView, part: Sprite) {
        this.$parts.set(name, part);
      };
      Object.defineProperty(prototype, name, { get, set });
    }
  }

  protected override $initFields() {
    super.$initFields();
    this.$parts = new Map();
  }

  protected override createChildren() {
    super.createChildren();
    const { uiView, firstParts } = this.constructor as typeof SparseView;
    // Parts find their places at once in a view that has its size.
    this.createView({ ...uiView, child: [] });
    for (const node of uiView.child ?? []) if (firstParts.includes(nameOf(node))) this.$build(node);
  }

  protected $hasPart(name: string): boolean {
    return this.$parts.has(name);
  }
  /** A part that is not built is hidden already. */
  protected $setShown(name: string, isShown: boolean) {
    if (isShown || this.$hasPart(name)) (Reflect.get(this, name) as Sprite).visible = isShown;
  }

  private $build(node: ViewDescription): Sprite {
    const nodes = (this.constructor as typeof SparseView).uiView.child ?? [];
    const below = nodes
      .slice(0, nodes.indexOf(node))
      .map((other) => this.$parts.get(nameOf(other)))
      .findLast((part) => part?.parent === this);
    const place = below ? this.getChildIndex(below) + 1 : 0;
    const { var: name = '', ...props } = node.props ?? {};
    const part: Sprite = View.createComp({ ...node, props }, null, this);
    this.$parts.set(name, part);
    return this.addChildAt(part, place);
  }
}

function nameOf({ props }: ViewDescription): string {
  return props?.var ?? '';
}
