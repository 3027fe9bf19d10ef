import { int, map, message, record } from 'com/common/connect/structure/declare';

// Mounts.

export class Mount extends record({ mountId: int, level: int }) {}

export class SM_MountInfo extends message(-8344, { mount: Mount }) {}

export class SM_AllMountInfo extends message(-8345, {
  mountMap: map(int, Mount),
  hallucinateMountId: int, // the one that is shown
}) {}

export class SM_HallucinateMount extends message(-8346, {
  mountId: int, // the one that is shown
}) {}
