/*
 * Declares three statue NPCs behind one function button, each carrying its place, counted from 1,
 * in extraParams. The px list needs one entry per statue.
 */
import { content, ownIds, say, upTo } from '../../content/declare';

export const THUMBS_FUNCTION = 30200;
export const STATUES = 3;
const id = ownIds(THUMBS_FUNCTION);

export default content({
  tables: {
    NPCRESOURCE: upTo(STATUES, (place) => ({
      id: id(place),
      name: say('英雄雕像', 'Statue'),
      npcType: 1,
      extraParams: String(place),
      buttonId: THUMBS_FUNCTION,
      mapDezarId: 1,
      // The best one in the middle.
      px: [890, 780, 1000][place - 1],
      py: 400,
      layer: 10,
      modelZoom: 80,
    })),
  },
});
