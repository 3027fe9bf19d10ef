/** What a figure of the scene is there for. */
export const npcTypes = {
  usual: 0,
  /** The statue of one of the players with the most likes. */
  thumbs: 1,
  /** A martial soul that the player could be instead. */
  playerExchange: 2,
  /** The statue of a martial soul. */
  rebirthStatue: 3,
  rebirthMaster: 4,
  fisherman: 5,
} as const;
