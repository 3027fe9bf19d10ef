/** Above the windows and dialogs in which heads are tapped. */
export const DETAILS_KIND = 590;
/** For what the slots and buttons of another player's details open. */
export const OVER_DETAILS = { layerKind: 595 };
