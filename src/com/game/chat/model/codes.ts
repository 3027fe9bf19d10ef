export const Channel = { SYSTEM: 0, WORLD: 1, ALLIANCE: 2, PRIVATE: 3, FIELD: 5, TEAM: 6 } as const;

/** Where a line reaches many, shows as a bubble, and is offered to the main screen. */
export const PUBLIC_CHANNELS: readonly number[] = [Channel.WORLD, Channel.ALLIANCE, Channel.FIELD, Channel.TEAM];

/** Kinds of what a line brings besides its text. */
export const Attachment = {
  ITEM: 4,
  CARD: 5,
  ASSEMBLY: 6,
  ASSEMBLY_UNLOCK: 7,
  TEAM_APPLICATION: 9,
  FACE: 10,
  REPORTS: 11,
  FIELD_LINE: 12,
} as const;

/** How a line is drawn. Cards and assemblies go by the kind of their attachment. */
export const ViewType = { PLAIN: 0, OWN: 1, OTHERS: 2, OWN_PRIVATE: 3, OTHERS_PRIVATE: 4 } as const;
