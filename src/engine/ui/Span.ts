/** How a component is placed along one axis of its parent: distance from each edge, or between the middles. */
export interface Span {
  near?: number;
  far?: number;
  center?: number;
}

/** The size that a component held by both edges takes in that space, before its own scale; else undefined. */
export function stretchedSize({ near, far, center }: Span, space: number, scale: number): number | undefined {
  if (near === undefined || far === undefined || center !== undefined || scale === 0) return undefined;
  return Math.max(0, (space - near - far) / Math.abs(scale));
}

/** The coordinate that puts the displayed box where the span says. */
export function positionIn(span: Span, space: number, size: number, pivot: number, scale: number): number {
  const shown = size * Math.abs(scale);
  const beforePivot = (scale < 0 ? size - pivot : pivot) * Math.abs(scale);
  return startOf(span, space, shown) + beforePivot;
}

function startOf({ near, far, center }: Span, space: number, shown: number): number {
  if (center !== undefined) return (space - shown) / 2 + center;
  if (near !== undefined) return near;
  return space - shown - (far ?? 0);
}

/** The space that a parent needs to hold the component. */
export function neededSpace({ near = 0, far = 0, center }: Span, shown: number): number {
  return center === undefined ? near + shown + far : shown;
}

/** Where a freely placed box ends. */
export function farEnd(position: number, size: number, pivot: number, scale: number): number {
  return position + (scale < 0 ? -pivot : size - pivot) * scale;
}
