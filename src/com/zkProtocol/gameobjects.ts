import { int, long, map, record, text } from 'com/common/connect/structure/declare';

// Attributes of whatever has some.

export class Attribute extends record({ type: int, value: long }) {}

export class AttributeContainerVO extends record({
  originAttribute: map(int, text), // base values by attribute; fractions, so they are texts
  finalAttribute: map(int, long), // by attribute
}) {}
