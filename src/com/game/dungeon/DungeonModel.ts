/** All that is known of a dungeon is in its `DungeonBase`; the feature screens may still look this name up. */
export class DungeonModel {}
