import { content, ownIds, say } from '../../content/declare';
import { ALLIANCE_FUNCTION } from '../alliance/content';

/** The duel has no function of its own. */
export const CALENDAR_ROW = ownIds(ALLIANCE_FUNCTION)(100);
export const [FIGHTS, LIVES] = [3, 3];
/** What a win brings, by the loser's place in his alliance. */
export const stars = [
  { upTo: 1, stars: 3 },
  { upTo: 3, stars: 2 },
  { upTo: 99, stars: 1 },
];

export default content({
  tables: {
    ALLIANCEACTIVITYCALENDARRESOURCE: [
      {
        id: CALENDAR_ROW,
        buttonId: ALLIANCE_FUNCTION,
        order: 4,
        stageDesc: say('两个联盟，两轮挑战', 'Two alliances, two rounds'),
      },
    ],
  },
  values: {
    204801: stars.map((band, i) => `${(stars[i - 1]?.upTo ?? 0) + 1}_${band.upTo}:${band.stars}`),
    204804: FIGHTS,
    204805: LIVES,
  },
});
