/*
 * Keeps a fighter's attributes in layers that recompute themselves from their children. Setting a
 * value raises an event with its name; the parent recalculates that attribute and stores it the
 * same way, which carries the change up layer by layer. Adding or removing a child rebuilds the
 * parent entirely and tells the layer above to do likewise. Two flags choose the arithmetic: the
 * final layer scales, the base layer asks the owner for some attributes, and other layers just
 * sum.
 */
import { EventDispatcher } from 'engine';
import { WHOLE } from '../constant/codes';
import { RoleProperty } from '../constant/RoleProperty';
import { remove } from '../util/lists';
import { RoundFightUtil } from '../util/RoundFightUtil';
import type { RoundRoleBaseVO } from './RoundRoleBaseVO';

const PROPERTY_CHANGED = 'CHILD_CONTAINER_PROPERTY_CHANGED';
const CHILDREN_CHANGED = 'CHILD_CONTAINER_ADD_OR_REMOVE_CHILD_CONTAINER';

/** An attribute whose final value is its sum, raised by a rate and scaled by a factor. */
interface Scaled {
  key: string;
  rate: string;
  revise?: string;
}

/**
 * A change to any name in a row recalculates its `key`: a new ATK_RATE leads to a new ATK. SPEED
 * has no `revise`, so its factor is 1.
 */
const SCALED: readonly Scaled[] = [
  { key: 'ATK', rate: 'ATK_RATE', revise: 'ATK_REVISE' },
  { key: 'DEFENSE', rate: 'DEFENSE_RATE', revise: 'DEFENSE_REVISE' },
  { key: 'MAXHP', rate: 'MAXHP_RATE', revise: 'MAXHP_REVISE' },
  { key: 'SPEED', rate: 'SPEED_RATE' },
];

/** By each of the names that go into it. */
const SCALED_BY_NAME = new Map(SCALED.flatMap((scaled) => Object.values(scaled).map((name) => [name, scaled])));

export class RolePropertyVO {
  attrValue = Number.NaN;

  constructor(readonly attrName: string) {}
}

/** One layer of a fighter's attributes. With children it holds what they come to, and follows their changes. */
export class RolePropertyContainer extends EventDispatcher<typeof PROPERTY_CHANGED | typeof CHILDREN_CHANGED> {
  attrList: RolePropertyVO[] = [];
  readonly attrDic = new Map<string, RolePropertyVO>();
  readonly childrenContainers: RolePropertyContainer[] = [];
  /** Sums the layers. */
  isBaseContainer = false;
  /** Applies rates and factors to those sums. */
  isFinalContainer = false;

  constructor(readonly owner: RoundRoleBaseVO) {
    super();
  }

  AddChildContainer(child: RolePropertyContainer) {
    // A child added twice would count twice in the sums and be listened to twice.
    if (!this.childrenContainers.includes(child)) {
      this.childrenContainers.push(child);
      child.on(PROPERTY_CHANGED, this, this.calculate);
      child.on(CHILDREN_CHANGED, this, this.RecalcuAllPropertyValue);
    }
    // Rebuilt before the event, because the layers above read these values as soon as they hear of
    // it.
    this.RecalcuAllPropertyValue();
    this.event(CHILDREN_CHANGED);
  }

  RemoveChildContainer(child: RolePropertyContainer) {
    if (remove(this.childrenContainers, child)) {
      child.off(PROPERTY_CHANGED, this, this.calculate);
      child.off(CHILDREN_CHANGED, this, this.RecalcuAllPropertyValue);
    }
    // Runs even if the container was not a child; the rebuild then gives the same sums.
    this.RecalcuAllPropertyValue();
    this.event(CHILDREN_CHANGED);
  }

  /** Replaces the value; it never adds. */
  AddOrSetAttr(name: string, value: number) {
    let property = this.attrDic.get(name);
    if (!property) {
      property = new RolePropertyVO(name);
      this.attrList.push(property);
      this.attrDic.set(name, property);
    }
    property.attrValue = value;
    // Raised after the value is stored, since parents read it back through GetAttrByName. It is
    // raised for an unchanged value too.
    this.event(PROPERTY_CHANGED, name);
    if (RoundFightUtil.showPrint) this.Sort();
  }

  GetAttrByName(name: string): number {
    // An attribute that was never set counts as 0, so sums need no check.
    return this.attrDic.get(name)?.attrValue ?? 0;
  }

  GetTotalAttrFromChildren(name: string): number {
    let total = 0;
    for (const child of this.childrenContainers) total += child.GetAttrByName(name);
    return total;
  }

  CalcuPropertyValue(names: Iterable<string>) {
    for (const name of names) this.calculate(name);
  }

  RecalcuAllPropertyValue() {
    // Drops values set directly on this container as well, so a layer with children should get its
    // values through them. Names that no child has any more disappear without a PROPERTY_CHANGED,
    // which is why CHILDREN_CHANGED makes the layer above rebuild.
    this.Clear();
    const names = new Set<string>();
    for (const child of this.childrenContainers) for (const { attrName } of child.attrList) names.add(attrName);
    this.CalcuPropertyValue(names);
  }

  /** For the fight log: by attribute number, unknown names first. */
  Sort() {
    const idOf = ({ attrName }: RolePropertyVO) => RoleProperty.attrObj.get(attrName) ?? 0;
    this.attrList.sort((a, b) => idOf(a) - idOf(b));
  }

  Clear() {
    this.attrList = [];
    this.attrDic.clear();
  }

  private calculate(name: string) {
    const scaled = this.isFinalContainer ? SCALED_BY_NAME.get(name) : undefined;
    // Results below zero are stored as 0. In the final layer, rates and factors are written into
    // their `key` and get no entry of their own.
    this.AddOrSetAttr(scaled?.key ?? name, Math.max(0, scaled ? this.scale(scaled) : this.combine(name)));
  }

  private scale({ key, rate, revise }: Scaled): number {
    // A factor that no child supplies sums to 0 and makes the whole attribute 0, so some layer
    // must provide it; 10,000 leaves the value unchanged.
    const factor = revise ? this.GetTotalAttrFromChildren(revise) / WHOLE : 1;
    // The rate is read from the owner, the other two from the children. A sum of 1000 with rate
    // 2000 and factor 5000 gives 1000 × 1.2 × 0.5 = 600; fractions round up.
    return Math.ceil(this.GetTotalAttrFromChildren(key) * (1 + this.owner.GetProperty(rate) / WHOLE) * factor);
  }

  private combine(name: string): number {
    // In the base layer only attributes of the normal type are summed; for the others the owner's
    // `GetProperty` gives the value.
    const isIndependent = this.isBaseContainer && RoleProperty.GetAttrType(name) !== RoleProperty.TYPE_NORMAL;
    return isIndependent ? this.owner.GetProperty(name) : this.GetTotalAttrFromChildren(name);
  }
}
