/** What mini-game hosts fetch in the background, by the list that names it: for the first levels, then for later ones. */
export const downloads: Record<string, string[]> = {
  'resConfig.txt': [
    'res/_guide.json',
    ...[1, 2, 3, 4, 5, 6].map((part) => `res/unpack/main_bg_1_${part}.jpg`),
    ...[1, 2, 3, 4, 5].map((soul) => `art/res/spine/mainRole/mainRole_${soul}_01.sk`),
  ],
  'resConfig50.txt': ['art/res/spine/npc/merchant.sk', 'art/res/spine/npc/elder.sk'],
};
