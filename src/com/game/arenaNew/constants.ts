export const ArenaFunction = { CHAMPION: 31021, COPY: 31341, COPY_SHOP: 310261 } as const;

/** The copy arena's shop, and the coin that it takes. */
export const COPY_SHOP = 101;
export const COPY_COIN = 91;
