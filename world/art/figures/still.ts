/*
 * Renders a figure at one moment straight to SVG text, without a sheet. Each part picks its look,
 * is wrapped in the places of its bone and that bone's parents, and joins the others in painting
 * order.
 */
import { group } from '../kit/svg';
import type { PersonName } from './looks';
import { mainMotions } from './motions';
import { personFigure } from './personFigure';
import type { Figure, Motion, Move } from './rig';

/** Draws one moment of a motion as a still picture; the feet are at the origin. */
export function still(figure: Figure, motion: Motion, share = 0): string {
  const moves = motion.at(share);
  const bones = new Map(figure.bones.map((bone) => [bone.name, bone]));
  const onBone = (name: string, content: string): string => {
    const bone = bones.get(name);
    if (!bone) return content;
    const move: Move = moves[name] ?? {};
    const placed = group(
      {
        x: (bone.x ?? 0) + (move.x ?? 0),
        y: (bone.y ?? 0) + (move.y ?? 0),
        turn: (bone.turn ?? 0) + (move.turn ?? 0),
        scale: move.scale,
      },
      content,
    );
    // The parent's group must enclose this one, so that its turn and scale carry the child along.
    return bone.parent ? onBone(bone.parent, placed) : placed;
  };
  return figure.parts
    .map((part) => {
      // The last change at or before the share wins, so the keys must be in rising order. An empty
      // look survives `??` and hides the part.
      const changed = motion.shows?.[part.name]?.findLast(([from]) => from <= share)?.[1];
      const look = changed ?? part.show ?? Object.keys(part.looks)[0];
      return look ? onBone(part.bone, part.looks[look]()) : '';
    })
    .join('');
}

export const person = (name: PersonName, pose: keyof typeof mainMotions = 0, share = 0) =>
  still(personFigure(name, {}), mainMotions[pose], share);
