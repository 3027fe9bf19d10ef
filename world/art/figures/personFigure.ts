/*
 * Builds the skeleton of one person: a tree of bones that hangs from the root, and parts whose
 * drawing functions run when a look is needed. The order of the parts is the order of painting, so
 * the far arm and the legs lie behind the body and the near arm covers the handle of the tool.
 * Motions pass through unchanged and reach bones and parts by name, so renaming either breaks
 * them.
 */
import { words } from '../kit/materials';
import { type Person, type PersonName, people } from './looks';
import { arm, backHair, backpack, head, leg, tools, torso } from './person';
import type { Figure, Motion } from './rig';

/** Chests are opened with a hammer; who carries something else takes one out for it. */
const hammerOf = ({ tool, trim }: Person) =>
  tool === 'hammer' || tool === 'mallet' ? tools[tool] : () => tools.hammer(trim);

/** Joins the parts of a person to a figure with the given motions. */
export function personFigure(name: PersonName, motions: Record<string, Motion>, size = 1): Figure {
  // The drawing functions below keep this entry. y grows downwards and places add up along the
  // parents: the head joint rests at -30 - 31 = -61. Without a pack the part is left out, but its
  // bone stays.
  const look: Person = people[name];
  return {
    size,
    bones: [
      { name: 'root' },
      { name: 'hip', parent: 'root', y: -30 },
      { name: 'body', parent: 'hip' },
      { name: 'back', parent: 'body' },
      { name: 'head', parent: 'body', y: -31 },
      { name: 'hair', parent: 'head' },
      { name: 'farArm', parent: 'body', x: 12, y: -26 },
      { name: 'nearArm', parent: 'body', x: -10, y: -26 },
      { name: 'tool', parent: 'nearArm', y: 25 },
      { name: 'farLeg', parent: 'hip', x: 8 },
      { name: 'nearLeg', parent: 'hip', x: -8 },
      { name: 'dream', parent: 'head', x: 34, y: -66 },
    ],
    parts: [
      ...(look.back && look.back !== 'none'
        ? [{ name: 'back', bone: 'back', looks: { plain: () => backpack(look) } }]
        : []),
      { name: 'hair', bone: 'hair', looks: { plain: () => backHair(look) } },
      { name: 'farArm', bone: 'farArm', looks: { plain: () => arm(look) } },
      { name: 'farLeg', bone: 'farLeg', looks: { plain: () => leg(look) } },
      { name: 'nearLeg', bone: 'nearLeg', looks: { plain: () => leg(look) } },
      { name: 'body', bone: 'body', looks: { plain: () => torso(look) } },
      { name: 'head', bone: 'head', looks: { open: () => head(look), shut: () => head(look, true) } },
      { name: 'tool', bone: 'tool', looks: { plain: tools[look.tool], hammer: hammerOf(look) } },
      { name: 'nearArm', bone: 'nearArm', looks: { plain: () => arm(look) } },
      {
        name: 'dream',
        bone: 'dream',
        show: '',
        looks: { z: () => words('Z', 0, 0, 26, { fill: '#cfe6ff', line: '#3a4688' }) },
      },
    ],
    motions,
  };
}
