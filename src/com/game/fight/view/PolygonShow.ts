import { type Filter, Handler, Image, Loader, loader, type Skeleton, Sprite, Templet, type Texture } from 'engine';

const DEGREES = 180 / Math.PI;
const STILL = { name: 'animation', duration: 1000 };

/** Shows the part of a picture that a polygon cuts out. Corners are shares of the picture's size, x and y in turn. */
export class PolygonShow extends Sprite {
  m_url: string | null = null;
  m_triangleUvs: number[][] = [];
  m_lines: number[][] = [];
  m_tex: Texture | null = null;
  /** The skin of the edges; without one they are not drawn. */
  m_line: string | null = null;
  m_sizeGrid = '0,0,0,0';
  m_anchorY = 0;
  m_sks: Skeleton[] = [];
  /** The picture of the last triangle. */
  m_icon: Image | null = null;
  m_filter: readonly Filter[] | null = null;
  readonly lineArr: Image[] = [];

  constructor() {
    super();
    this.mouseEnabled = true;
  }

  /** Draws over what is there already. */
  setData(url: string, points: readonly number[], lineSkin: string | null = null, sizeGrid = '0,0,0,0', anchorY = 0) {
    this.clear();
    this.m_line = lineSkin;
    this.m_sizeGrid = sizeGrid;
    this.m_anchorY = anchorY;
    const count = Math.floor(points.length / 2);
    if (count < 3) return;
    const first = points.slice(0, 2);
    for (let i = 1; i < count; i++) {
      const edge = points.slice(2 * i - 2, 2 * i + 2);
      this.m_lines.push(edge);
      if (i > 1) this.m_triangleUvs.push([...first, ...edge]);
    }
    this.m_lines.push([...points.slice(-2), ...first]);
    this.m_url = url;
    loader.load(url, Handler.create(this, this.onLoad, [url]), null, 'image');
  }

  /** The point is in the node's own pixels. */
  isHit(x: number, y: number): boolean {
    const { m_tex } = this;
    return m_tex !== null && this.m_triangleUvs.some((triangle) => encloses(inPixels(triangle, m_tex), x, y));
  }

  /** Textured triangles, straight into the node's drawing. */
  draw(vertices: readonly number[], uvs: readonly number[], indices: readonly number[]) {
    if (this.m_tex) this.graphics.drawTriangles(this.m_tex, vertices, uvs, indices);
  }

  /** One textured triangle as a skeleton with a bone at each corner, which can bend it. */
  draw2([x0, y0, x1, y1, x2, y2]: readonly number[], uvs: readonly number[], indices: readonly number[]) {
    const { m_tex } = this;
    if (!m_tex) return;
    const bones = [
      { name: 'root', x: x0, y: y0 },
      { name: 'second', parent: 0, x: x1 - x0, y: y1 - y0 },
      { name: 'third', parent: 0, x: x2 - x0, y: y2 - y0 },
    ];
    const vertices = bones.map((_, bone) => [[bone, 0, 0, 1] as const]);
    const templet = Templet.make(m_tex, {
      regions: { picture: [0, 0, m_tex.width, m_tex.height] },
      bones,
      slots: [{ name: 'root', bone: 0, show: 'mesh' }],
      skins: { default: { root: { mesh: { region: 'picture', uvs, triangles: indices, vertices } } } },
      animations: [STILL],
    });
    const skeleton = this.addChild(templet.buildArmature());
    skeleton.play(STILL.name, true);
    this.m_sks.push(skeleton);
  }

  /** The triangles and edges that are drawn already stay. */
  clear() {
    for (const skeleton of this.m_sks.splice(0)) {
      skeleton.destroy();
      skeleton.templet.destroy();
    }
    this.m_url = null;
    this.m_tex = null;
    this.m_triangleUvs = [];
    this.m_lines = [];
    this.m_line = null;
  }

  override destroy() {
    this.clear();
    this.m_icon?.destroy();
    this.m_icon = null;
    super.destroy(true);
    this.lineArr.length = 0;
  }

  private onLoad(url: string) {
    if (url !== this.m_url) return;
    const picture: Texture | undefined = Loader.getRes(url);
    if (!picture) {
      console.error(`The picture of a road comic is missing: ${url}`);
      return;
    }
    this.m_tex = picture;
    for (const triangle of this.m_triangleUvs) this.draw3(url, inPixels(triangle, picture));
    if (this.m_line) for (const edge of this.m_lines) this.drawEdge(this.m_line, inPixels(edge, picture));
  }

  private draw3(url: string, corners: readonly number[]) {
    const box = this.addChild(new Sprite());
    this.m_icon = box.addChild(new Image(url));
    this.m_icon.filters = this.m_filter;
    this.m_icon.cacheAs = 'bitmap';
    box.mask = new Sprite();
    box.mask.graphics.drawPolygon(0, 0, corners, '#ffffff');
  }

  private drawEdge(skin: string, [x0, y0, x1, y1]: readonly number[]) {
    const line = this.addChild(new Image(skin)).pos(x0, y0);
    line.sizeGrid = this.m_sizeGrid;
    line.anchorY = this.m_anchorY;
    line.width = Math.hypot(x1 - x0, y1 - y0) + 1;
    line.rotation = Math.atan2(y1 - y0, x1 - x0) * DEGREES;
    this.lineArr.push(line);
  }
}

function inPixels(shares: readonly number[], { width, height }: Texture): number[] {
  return shares.map((share, i) => share * (i % 2 === 0 ? width : height));
}

/** By the even-odd rule; corners, and edges that cross the point's row, count as inside. */
function encloses(corners: readonly number[], x: number, y: number): boolean {
  let isInside = false;
  for (let i = 0; i < corners.length; i += 2) {
    const next = (i + 2) % corners.length;
    const [x0, y0, x1, y1] = [corners[i], corners[i + 1], corners[next], corners[next + 1]];
    if (x0 === x && y0 === y) return true;
    if (y0 < y === y1 < y) continue;
    const crossing = x0 + ((y - y0) * (x1 - x0)) / (y1 - y0);
    if (crossing === x) return true;
    if (crossing > x) isInside = !isInside;
  }
  return isInside;
}
