/*
 * Builds the same busy screen either with the engine or with bare PixiJS and times its frames.
 * Both builders return the same small interface, and one loop drives it, so the two get identical
 * changes in identical order. The idle measurement draws the engine's stage as the loop left it,
 * so it needs a run with the engine earlier in the same page.
 */
import { Bitmap, Engine, Rectangle, Sprite, stage, Texture } from 'engine';
import * as pixi from 'pixi.js';

const nodeCount = 1000;
const textCount = 200;
const rowCount = 500;
const rowHeight = 40;
const listHeight = 600;
/**
 * A window of 600 shows 15 rows of 40, and a 16th when the first is cut off by scrolling.
 */
const cellCount = listHeight / rowHeight + 1;
const font = { name: 'Arial', size: 16 };
const frames = 600;

/** What both scenes show: moving pictures, texts of which some change, and a scrolling list that reuses its cells. */
interface Scene {
  move(node: number, x: number): void;
  write(text: number, content: string): void;
  /** Places a cell for a row of the list. */
  fill(cell: number, row: number): void;
  scroll(y: number): void;
  draw(): void;
}

const sheet = Object.assign(document.createElement('canvas'), { width: 512, height: 512 });
const pen = sheet.getContext('2d')!;
for (let i = 0; i < 64; i++) {
  pen.fillStyle = `hsl(${i * 5} 80% 60%)`;
  // Each square of 56 leaves a clear border of 4 in its field of 64, which keeps a neighbour's
  // colour out when the picture is drawn smaller.
  pen.fillRect((i % 8) * 64 + 4, Math.floor(i / 8) * 64 + 4, 56, 56);
}

/**
 * Forty to a line: node 45 stands at x 100, y 40.
 */
const placeOf = (i: number): [x: number, y: number] => [(i % 40) * 20, Math.floor(i / 40) * 40];
const textPlaceOf = (i: number): [x: number, y: number] => [(i % 10) * 80, Math.floor(i / 10) * 50];

async function oursScene(): Promise<Scene> {
  stage.scaleMode = 'game';
  stage.frameRate = 'fast';
  Engine.init(800, 1000);
  // The canvas is awaited before anything is built, since it may appear only some time after
  // `init` returns.
  while (!document.querySelector('canvas')) await new Promise((done) => setTimeout(done, 5));
  const bitmap = new Bitmap(sheet);
  const pictures = Array.from({ length: 64 }, (_, i) =>
    Texture.create(bitmap, (i % 8) * 64, Math.floor(i / 8) * 64, 64, 64),
  );
  const text = (sprite: Sprite, content: string) => {
    // Without this, each new text would be drawn over the earlier ones.
    sprite.graphics.clear();
    sprite.graphics.drawText(content, 0, 0, `${font.size}px ${font.name}`, '#ffffff');
  };
  const add = (parent: Sprite, x: number, y: number) => parent.addChild(new Sprite()).pos(x, y);
  const nodes = Array.from({ length: nodeCount }, (_, i) => {
    const node = add(stage, ...placeOf(i));
    node.graphics.drawTexture(pictures[i % 64], 0, 0, 24, 24);
    return node;
  });
  const texts = Array.from({ length: textCount }, (_, i) => add(stage, ...textPlaceOf(i)));
  const list = add(stage, 200, 200);
  const cells = Array.from({ length: cellCount }, () => {
    const cell = add(list, 0, 0);
    cell.graphics.drawRect(0, 0, 400, rowHeight - 2, '#334455');
    add(cell, 4, 4).graphics.drawTexture(pictures[3], 0, 0, 30, 30);
    return { cell, label: add(cell, 50, 10) };
  });
  return {
    move: (node, x) => {
      nodes[node].x = x;
    },
    write: (at, content) => text(texts[at], content),
    fill: (at, row) => {
      cells[at].cell.y = row * rowHeight;
      text(cells[at].label, `Row number ${row}`);
    },
    scroll: (y) => {
      // Here the window moves over the list, while the bare scene moves the list under a fixed
      // mask; what is seen is the same.
      list.scrollRect = new Rectangle(0, y, 400, listHeight);
    },
    draw: () => stage.loop(),
  };
}

async function bareScene(): Promise<Scene> {
  const renderer = new pixi.WebGLRenderer();
  await renderer.init({ width: 800, height: 1000, manageImports: false });
  document.body.appendChild(renderer.canvas);
  const source = new pixi.ImageSource({ resource: sheet as unknown as ImageBitmap });
  const pictures = Array.from({ length: 64 }, (_, i) => {
    const frame = new pixi.Rectangle((i % 8) * 64, Math.floor(i / 8) * 64, 64, 64);
    return new pixi.Texture({ source, frame });
  });
  const root = new pixi.Container();
  const add = <T extends pixi.Container>(parent: pixi.Container, child: T, x: number, y: number): T => {
    child.position.set(x, y);
    return parent.addChild(child);
  };
  const picture = (i: number, size: number) => {
    const sprite = new pixi.Sprite(pictures[i]);
    sprite.setSize(size);
    return sprite;
  };
  const text = () => new pixi.Text({ style: { fontFamily: font.name, fontSize: font.size, fill: '#ffffff' } });
  const nodes = Array.from({ length: nodeCount }, (_, i) => add(root, picture(i % 64, 24), ...placeOf(i)));
  const texts = Array.from({ length: textCount }, (_, i) => add(root, text(), ...textPlaceOf(i)));
  const view = add(root, new pixi.Container(), 200, 200);
  // The mask belongs to the view and not to the list, so it stays in place while the list scrolls.
  view.mask = view.addChild(new pixi.Graphics().rect(0, 0, 400, listHeight).fill('#ffffff'));
  const list = add(view, new pixi.Container(), 0, 0);
  const cells = Array.from({ length: cellCount }, () => {
    const cell = add(list, new pixi.Container(), 0, 0);
    cell.addChild(new pixi.Graphics().rect(0, 0, 400, rowHeight - 2).fill('#334455'));
    add(cell, picture(3, 30), 4, 4);
    return { cell, label: add(cell, text(), 50, 10) };
  });
  return {
    move: (node, x) => {
      nodes[node].x = x;
    },
    write: (at, content) => {
      texts[at].text = content;
    },
    fill: (at, row) => {
      cells[at].cell.y = row * rowHeight;
      cells[at].label.text = `Row number ${row}`;
    },
    scroll: (y) => {
      list.y = -y;
    },
    draw: () => renderer.render(root),
  };
}

/** The mean time that a frame of the scene takes, in ms. */
async function measure(isOurs: boolean): Promise<number> {
  const scene = await (isOurs ? oursScene() : bareScene());
  for (let i = 0; i < textCount; i++) scene.write(i, `Label ${i}`);
  // The row that each cell shows at present. It starts empty, so the first frame fills all 16
  // cells.
  const rows: number[] = [];
  let sum = 0;
  for (let frame = 0; frame < 2 * frames; frame++) {
    // This wait lies before the start of the clock, so the time between two frames is not counted.
    await new Promise(requestAnimationFrame);
    const begin = performance.now();
    // Every tenth node, 100 in all, goes back and forth by one pixel, so each frame has something
    // to redraw.
    for (let i = 0; i < nodeCount; i += 10) scene.move(i, placeOf(i)[0] + (frame % 2));
    // Every sixth frame changes the next text: frame 18 writes to text 3.
    if (frame % 6 === 0) scene.write((frame / 6) % textCount, `Time ${frame}`);
    // The list moves 4 pixels a frame, and the remainder keeps the window within its 20,000
    // pixels.
    const top = (frame * 4) % (rowCount * rowHeight - listHeight);
    for (let row = Math.floor(top / rowHeight), i = 0; i < cellCount; i++, row++) {
      // A row keeps its cell for as long as it is in view. At frame 10 `top` is 40 and the rows
      // are 1 to 16: row 16 takes cell 0 from row 0, and the other 15 cells stay untouched.
      if (rows[row % cellCount] !== row) scene.fill(row % cellCount, row);
      rows[row % cellCount] = row;
    }
    scene.scroll(top);
    scene.draw();
    // The first half warms up.
    if (frame >= frames) sum += performance.now() - begin;
  }
  return sum / frames;
}

/** The mean time of a frame in which nothing changes, in ms. */
function measureIdle(): number {
  // One frame before the clock starts works off the changes that are still waiting.
  stage.loop();
  const begin = performance.now();
  for (let i = 0; i < frames; i++) stage.loop();
  return (performance.now() - begin) / frames;
}

// The script is bundled into a function of its own, so callers outside can reach only what is put
// on the global object.
Object.assign(globalThis, { measure, measureIdle });
