import { n } from './svg';

/** Outlines as SVG path texts. Every shape that the kit paints is one of these or written out by hand. */

/** Corners: one radius, or top left, top right, bottom right, bottom left. */
export function box(x: number, y: number, w: number, h: number, radius: number | [number, number, number, number] = 0) {
  const most = Math.min(w, h) / 2;
  const [a, b, c, d] = (typeof radius === 'number' ? [radius, radius, radius, radius] : radius).map((r) =>
    Math.max(0, Math.min(r, most)),
  );
  const arc = (r: number, dx: number, dy: number) => (r ? `a${n(r)} ${n(r)} 0 0 1 ${n(dx)} ${n(dy)}` : '');
  return `M${n(x + a)} ${n(y)}H${n(x + w - b)}${arc(b, b, b)}V${n(y + h - c)}${arc(c, -c, c)}H${n(x + d)}${arc(d, -d, -d)}V${n(y + a)}${arc(a, a, -a)}Z`;
}

export const oval = (x: number, y: number, rx: number, ry = rx) =>
  `M${n(x - rx)} ${n(y)}a${n(rx)} ${n(ry)} 0 1 1 ${n(2 * rx)} 0a${n(rx)} ${n(ry)} 0 1 1 ${n(-2 * rx)} 0Z`;

export const polygon = (...points: number[]) =>
  `M${points.map((value, i) => n(value) + (i % 2 ? (i < points.length - 1 ? 'L' : '') : ' ')).join('')}Z`;

/** Straight strokes through the points, left open. */
export const strokes = (...points: number[]) => polygon(...points).slice(0, -1);

/** Points on a circle, the first at the top; every second one on the inner radius when there is one. */
export function starPoints(x: number, y: number, r: number, tips: number, inner = r, turn = 0): number[] {
  const count = inner === r ? tips : tips * 2;
  return Array.from({ length: count }, (_, i) => {
    const angle = ((i / count) * 360 - 90 + turn) * (Math.PI / 180);
    const radius = inner !== r && i % 2 ? inner : r;
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
  }).flat();
}

/** A polygon with rounded corners. */
export function soft(radius: number, ...points: number[]): string {
  const count = points.length / 2;
  const at = (i: number) => [points[((i + count) % count) * 2], points[((i + count) % count) * 2 + 1]];
  let d = '';
  for (let i = 0; i < count; i++) {
    const [x, y] = at(i);
    const [[ax, ay], [bx, by]] = [at(i - 1), at(i + 1)].map(([px, py]) => {
      const length = Math.hypot(px - x, py - y) || 1;
      const step = Math.min(radius, length / 2) / length;
      return [x + (px - x) * step, y + (py - y) * step];
    });
    d += `${i ? 'L' : 'M'}${n(ax)} ${n(ay)}Q${n(x)} ${n(y)} ${n(bx)} ${n(by)}`;
  }
  return `${d}Z`;
}

/** A smooth curve through the points, closed or open. */
export function curve(points: number[], closed = true): string {
  const count = points.length / 2;
  const at = (i: number) => {
    const k = closed ? (i + count) % count : Math.max(0, Math.min(count - 1, i));
    return [points[k * 2], points[k * 2 + 1]];
  };
  let d = `M${n(points[0])} ${n(points[1])}`;
  for (let i = 0; i < (closed ? count : count - 1); i++) {
    const [[ax, ay], [bx, by], [cx, cy], [dx, dy]] = [at(i - 1), at(i), at(i + 1), at(i + 2)];
    d += `C${n(bx + (cx - ax) / 6)} ${n(by + (cy - ay) / 6)} ${n(cx - (dx - bx) / 6)} ${n(cy - (dy - by) / 6)} ${n(cx)} ${n(cy)}`;
  }
  return closed ? `${d}Z` : d;
}

export const star = (x: number, y: number, r: number, tips = 5, inner = r * 0.5, corner = r * 0.14) =>
  soft(corner, ...starPoints(x, y, r, tips, inner));

export const heart = (x: number, y: number, r: number) =>
  `M${n(x)} ${n(y + r)}C${n(x - r * 2)} ${n(y - r * 0.1)} ${n(x - r * 0.9)} ${n(y - r * 1.4)} ${n(x)} ${n(y - r * 0.5)}C${n(x + r * 0.9)} ${n(y - r * 1.4)} ${n(x + r * 2)} ${n(y - r * 0.1)} ${n(x)} ${n(y + r)}Z`;

/** A cloud, its flat foot at y. */
export const cloud = (x: number, y: number, w: number) => {
  const u = w / 10;
  return `M${n(x - 5 * u)} ${n(y)}a${n(1.5 * u)} ${n(1.5 * u)} 0 0 1 ${n(0.6 * u)} ${n(-2.6 * u)}a${n(2.1 * u)} ${n(2.1 * u)} 0 0 1 ${n(3.3 * u)} ${n(-1.1 * u)}a${n(2.5 * u)} ${n(2.5 * u)} 0 0 1 ${n(4 * u)} ${n(1.2 * u)}a${n(1.4 * u)} ${n(1.4 * u)} 0 0 1 ${n(2.1 * u)} ${n(2.5 * u)}Z`;
};
