import { content } from '../../content/declare';

const monsters = ['slime_green', 'slime_red', 'slime_purple'];

export default content({
  tables: {
    ALIENTRAINRESOURCE: monsters.map((name, i) => ({ id: i + 1, type: 2, fixScale: 100, spinePath: `battle/${name}` })),
  },
  values: { 203301: 1, 203302: [5, 9] }, // a damage of 1 is shown as 5 to 8
});
