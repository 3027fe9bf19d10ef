/*
 * Turns one moment of an animation into drawing commands. The keys are first sampled into one
 * matrix per bone; then the slots are walked in their stored order, which decides what covers
 * what. Each slot picks an attachment and draws it as a placed picture or as triangles bent by
 * several bones. Nothing is kept between calls, and the data must have passed `checkSkeleton`, as
 * indices are used here without a test.
 */
import { Matrix, Point } from '../core/geometry';
import { Graphics } from '../display/Graphics';
import type { Texture } from '../res/Texture';
import { centred, placeOf } from './placeOf';
import type { Key, MeshAttachment, SkeletonData } from './skeletonFile';

type Animation = SkeletonData['animations'][number];

/** Draws a skeleton as it stands at a time of an animation. */
export function drawPose(
  data: SkeletonData,
  regions: Record<string, Texture>,
  animation: Animation,
  time: number,
): Graphics {
  const bones = poseBones(data, animation, time);
  const graphics = new Graphics();
  for (const slot of data.slots) {
    const keys = animation.slots?.[slot.name];
    const shown = lastBefore(keys?.show, time);
    // A key holding null hides the slot; only a slot without show keys falls back to its own
    // `show`.
    const name = shown ? shown[1] : slot.show;
    const look = name ? data.skins.default?.[slot.name]?.[name] : undefined;
    const [alpha] = sample(keys?.alpha, time, [1]);
    if (!look || alpha <= 0) continue;
    const texture = regions[look.region];
    if ('vertices' in look) {
      // Bent corners are already in skeleton space, so the slot's own bone plays no part.
      graphics.drawTriangles(texture, bend(look, bones), look.uvs, look.triangles, alpha);
      continue;
    }
    const [, , width, height] = data.regions[look.region];
    const place = placeOf(look.x, look.y, look.rotation, look.scaleX, look.scaleY).append(bones[slot.bone]);
    graphics.drawTexture(texture, 0, 0, 0, 0, centred(width, height, place), alpha);
  }
  return graphics;
}

/** Where every bone takes the points of its own space. */
function poseBones({ bones }: SkeletonData, animation: Animation, time: number): Matrix[] {
  const placed: Matrix[] = [];
  for (const bone of bones) {
    const keys = animation.bones?.[bone.name];
    const [x, y] = sample(keys?.move, time, [0, 0]);
    const [turn] = sample(keys?.rotate, time, [0]);
    const [scaleX, scaleY] = sample(keys?.scale, time, [1, 1]);
    // Keys are relative to the resting bone: move and turn add, scale multiplies. A hip at y −60
    // with a move of 10 stands at −50.
    const place = placeOf(
      (bone.x ?? 0) + x,
      (bone.y ?? 0) + y,
      (bone.rotation ?? 0) + turn,
      (bone.scaleX ?? 1) * scaleX,
      (bone.scaleY ?? 1) * scaleY,
    );
    // The parent's matrix is already in `placed` because parents precede their children.
    placed.push(bone.parent === undefined || bone.parent < 0 ? place : place.append(placed[bone.parent]));
  }
  return placed;
}

/** The corners of a mesh, each drawn towards its bones by their weights. */
function bend(mesh: MeshAttachment, bones: readonly Matrix[]): number[] {
  const corners: number[] = [];
  const point = new Point();
  for (const weights of mesh.vertices) {
    let x = 0;
    let y = 0;
    for (const [bone, boneX, boneY, weight] of weights) {
      bones[bone].apply(point.setTo(boneX, boneY));
      x += point.x * weight;
      y += point.y * weight;
    }
    corners.push(x, y);
  }
  return corners;
}

/** The values at a time: linear between keys, held outside them. */
function sample(keys: readonly Key[] | undefined, time: number, otherwise: readonly number[]): readonly number[] {
  if (!keys?.length) return otherwise;
  const next = keys.findIndex((key) => key[0] > time);
  if (next === 0) return keys[0].slice(1);
  const last = keys.at(next === -1 ? -1 : next - 1)!;
  if (next === -1) return last.slice(1);
  // Never divides by zero: `last` is at or before the time and the next key strictly after it.
  // Keys [200, 0] and [400, 90] give 45 at 300.
  const share = (time - last[0]) / (keys[next][0] - last[0]);
  return last.slice(1).map((value, i) => value + (keys[next][i + 1] - value) * share);
}

/** The last key at or before the time, or the first one. */
function lastBefore<T extends readonly [number, unknown]>(keys: readonly T[] | undefined, time: number): T | undefined {
  return keys?.findLast((key) => key[0] <= time) ?? keys?.[0];
}
