import { content } from '../../content/declare';

export const [HAMMER, SHIP] = [30087, 30089];

export default content({
  tables: {
    GOLDENHAMMERRESOURCE: [
      { id: HAMMER, conditionType: 'OPEN_BOX', conditionValue: [10, 20], attrsValue: [500, 1000] },
      { id: SHIP, conditionType: 'OPEN_BOX', conditionValue: [50, 100], attrsValue: [500, 1000] },
    ],
  },
});
