/** Above the windows and dialogs in which heads are tapped. */
export const DETAILS_KIND = 590;
/** For what a slot of another player opens. */
export const OVER_DETAILS = { layerKind: 595 };
