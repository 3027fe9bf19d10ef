import { int, long, record } from 'com/common/connect/structure/declare';

export class Monster extends record({ monsterId: long, modelId: int }) {}
