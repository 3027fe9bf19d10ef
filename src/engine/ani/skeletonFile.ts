/** A time in milliseconds, then the values at that time. */
export type Key = readonly number[];

export interface BoneKeys {
  move?: readonly Key[];
  rotate?: readonly Key[];
  scale?: readonly Key[];
}

export interface SlotKeys {
  alpha?: readonly Key[];
  /** Which attachment shows from this time on; null for none. */
  show?: readonly (readonly [number, string | null])[];
}

/** A region of the sheet, its centre placed in the bone of its slot. */
export interface RegionAttachment {
  region: string;
  x?: number;
  y?: number;
  rotation?: number;
  scaleX?: number;
  scaleY?: number;
}

/** A region bent over corners that follow several bones. */
export interface MeshAttachment {
  region: string;
  /** Places in the region, from 0 to 1, x and y in turn. */
  uvs: readonly number[];
  triangles: readonly number[];
  /** For every corner: bone index, place in that bone, weight. */
  vertices: readonly (readonly (readonly [number, number, number, number])[])[];
}

/** The content of a ".sk" file. */
export interface SkeletonData {
  /** Frames a second. */
  rate?: number;
  /** x, y, width, height in the sheet. */
  regions: Record<string, readonly [number, number, number, number]>;
  /** Parents before their children. */
  bones: readonly {
    name: string;
    parent?: number;
    x?: number;
    y?: number;
    rotation?: number;
    scaleX?: number;
    scaleY?: number;
  }[];
  /** In drawing order. */
  slots: readonly { name: string; bone: number; show?: string | null }[];
  /** Skin, slot and attachment name → attachment. "default" is worn. */
  skins: Record<string, Record<string, Record<string, RegionAttachment | MeshAttachment>>>;
  animations: readonly {
    name: string;
    duration: number;
    bones?: Record<string, BoneKeys>;
    slots?: Record<string, SlotKeys>;
    events?: readonly (readonly [number, string])[];
  }[];
}

/** Throws when the data refers to something that it lacks, so that drawing never has to ask. */
export function checkSkeleton(data: SkeletonData) {
  const { bones, slots, regions, skins, animations } = data;
  const need = (ok: unknown, what: string) => {
    if (!ok) throw new Error(what);
  };
  need(bones?.length && slots && regions && skins && animations?.length, 'a section is missing');
  bones.forEach((bone, i) => need((bone.parent ?? -1) < i, `bone ${bone.name} comes before its parent`));
  for (const slot of slots) need(bones[slot.bone], `slot ${slot.name} has no bone`);
  for (const looks of Object.values(skins.default ?? {})) {
    for (const [name, look] of Object.entries(looks)) {
      need(regions[look.region], `attachment ${name} has no region`);
      if (!('vertices' in look)) continue;
      need(look.uvs.length === look.vertices.length * 2, `mesh ${name} has other uvs than vertices`);
      need(
        look.triangles.every((corner) => look.vertices[corner]),
        `mesh ${name} has a triangle without vertex`,
      );
      need(
        look.vertices.every((weights) => weights.every(([bone]) => bones[bone])),
        `mesh ${name} has a vertex without bone`,
      );
    }
  }
  for (const { name, bones = {}, slots = {} } of animations) {
    for (const keys of [...Object.values(bones), ...Object.values(slots)].flatMap((track) => Object.values(track))) {
      need(
        keys.every((key: Key, i: number) => i === 0 || key[0] >= keys[i - 1][0]),
        `keys of animation ${name} are out of order`,
      );
    }
  }
}
