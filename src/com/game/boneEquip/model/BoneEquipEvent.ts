import { Event } from 'engine';

/** Holds no names: those of the bones' events stand in `BoneEquipModel`. */
export class BoneEquipEvent extends Event {}
