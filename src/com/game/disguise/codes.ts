export const DisguiseType = { SKIN: 1, HEAD: 2, TITLE: 3 } as const;

/** The area of the head that is the picture of the player's own account. */
export const OWN_PICTURE_AREA = 99;
export const USUAL_HEAD = 'skins/skins_head.png';
