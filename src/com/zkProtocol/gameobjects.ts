import { int, long, map, record, text } from 'com/common/connect/structure/declare';

export class Attribute extends record({ type: int, value: long }) {}
export class AttributeContainerVO extends record({ originAttribute: map(int, text), finalAttribute: map(int, long) }) {}
