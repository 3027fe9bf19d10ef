import { int, long, record } from 'com/common/connect/structure/declare';

// A monster of the older maps. No message carries it.

export class Monster extends record({ monsterId: long, modelId: int }) {}
