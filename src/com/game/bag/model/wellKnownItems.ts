/** Items that many features name. What players know as diamonds is "gold" in the names of members and messages. */
export const Item = { DIAMONDS: 1, COINS: 2, BOX_TICKET: 10_000 } as const;
