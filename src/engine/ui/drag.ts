/**
 * The widget that follows the pointer now. Others that saw the same press leave it alone: a slider moves without the
 * panel around it, and of two nested lists only one scrolls.
 */
export const drag: { owner: object | null } = { owner: null };
