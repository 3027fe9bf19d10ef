import { content, type SourceRow, upTo } from '../../content/declare';

export const [HAMMER, SHIP] = [30087, 30089];
/** Number of the attribute by which sales bring more experience, in 1/10000. */
export const EXPERIENCE_BONUS = 428;

const ladder = (id: number, conditionValue: number[]): SourceRow<'GOLDENHAMMERRESOURCE'> => ({
  id,
  conditionType: 'OPEN_BOX',
  conditionValue,
  attrsType: EXPERIENCE_BONUS,
  attrsValue: upTo(conditionValue.length, (step) => 500 * step),
});

export default content({
  tables: { GOLDENHAMMERRESOURCE: [ladder(HAMMER, [10, 20]), ladder(SHIP, [50, 100])] },
});
