/*
 * Measures in a browser page what playing effects costs, with a painted sheet and descriptions
 * made in place. Both functions put on globalThis rely on start, which sets up the stage before it
 * registers the effect and the figure. showEffects wraps stage.loop to time the page's own frames,
 * while playEffects silences it and steps loop and clock by hand. These replacements stay
 * afterwards, so the order of calls within one page matters.
 */
import { GugeAni } from 'com/f1/ui/GugeAni';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { Bitmap, Browser, Engine, Loader, Pool, registerFrames, stage, Templet, Texture } from 'engine';

const frameViews = 200;
const skeletons = 30;
const effect = 'effect.json';
const figure = 'figure.sk';
const frames = 100;
const atOnce = 50;

const sheet = Object.assign(document.createElement('canvas'), { width: 512, height: 512 });
const pen = sheet.getContext('2d')!;
// Eight by eight tiles of 64 pixels, each with a margin of 4: tile 9 is painted from (68, 68) and
// is 56 wide.
for (let i = 0; i < 64; i++) {
  pen.fillStyle = `hsl(${i * 5} 80% 60%)`;
  pen.fillRect((i % 8) * 64 + 4, Math.floor(i / 8) * 64 + 4, 56, 56);
}

/** An effect of 12 frames, and a figure of 12 parts that all move, as the loader would keep them. */
function addFiles() {
  const pictures = Array.from({ length: 12 }, (_, i) => [
    `90_${i}.png`,
    { frame: { x: (i % 8) * 64, y: Math.floor(i / 8) * 64, w: 64, h: 64 } },
  ]);
  const cfgs = { inter: pictures.map(() => 50), offset: pictures.map((_, i) => [i - 32, -32]) };
  const description = { frames: Object.fromEntries(pictures), cfgs };
  const bitmap = new Bitmap(sheet);
  registerFrames(effect, description, [bitmap]);
  Loader.cacheRes(effect, description);

  const parts = pictures.map((_, i) => `part${i}`);
  const skin = Object.fromEntries(parts.map((name) => [name, { [name]: { region: name } }]));
  // The bones form a chain, each the child of the one before, so a turn of part0 carries all the
  // others along. The regions lie in the sheet's second row and wrap after eight: part8 shows the
  // same tile as part0.
  Templet.dictionary[figure] = Templet.make(new Texture(bitmap), {
    rate: 30,
    regions: Object.fromEntries(parts.map((name, i) => [name, [(i % 8) * 64, 64, 60, 60]])),
    bones: parts.map((name, i) => ({ name, parent: i > 0 ? i - 1 : undefined, x: 4, y: -6 })),
    slots: parts.map((name, i) => ({ name, bone: i, show: name })),
    skins: { default: skin },
    animations: [
      {
        name: '0',
        duration: 1000,
        bones: Object.fromEntries(
          parts.map((name) => [
            name,
            {
              rotate: [
                [0, 0],
                [500, 9],
                [1000, 0],
              ],
            },
          ]),
        ),
      },
    ],
  });
  GugeAni.parseCompleteDic[figure] = true;
}

async function start() {
  stage.scaleMode = 'game';
  stage.frameRate = 'fast';
  Engine.init(800, 1000);
  // The sheet above was not added to the document, so it cannot end this wait.
  while (!document.querySelector('canvas')) await new Promise((done) => setTimeout(done, 5));
  addFiles();
}

/** The mean time of script that a frame takes in ms, with all of them playing. */
async function showEffects(): Promise<number> {
  await start();
  for (let i = 0; i < frameViews; i++) {
    const view = VMCView.createVMC(1 + (i % 2));
    stage.addChild(view);
    view.updatePose(effect, 90, null, true);
    view.play();
    view.pos(40 + (i % 20) * 38, 40 + Math.floor(i / 20) * 60);
  }
  for (let i = 0; i < skeletons; i++) {
    const player = GugeAni.createGugeAni(1 + (i % 2));
    stage.addChild(player);
    player.loadAni(figure);
    player.pos(60 + (i % 10) * 75, 750 + Math.floor(i / 10) * 80);
  }
  const loop = stage.loop.bind(stage);
  const costs: number[] = [];
  stage.loop = () => {
    const begin = performance.now();
    loop();
    costs.push(performance.now() - begin);
  };
  // The first half warms up.
  while (costs.length < 2 * frames) await new Promise(requestAnimationFrame);
  // More frames may be added before the wait notices, so the end is cut as well: entries 100 to
  // 199 count.
  return costs.slice(frames, 2 * frames).reduce((sum, cost) => sum + cost) / frames;
}

/** Plays an effect many times, always some at once, on a clock that runs fast. Gives how many new views that took. */
async function playEffects(count: number): Promise<number> {
  if (!Engine.isInited) await start();
  const pool = Pool.getPoolBySign('com.game.f1.vmc.VMCView');
  const known = pool.length;
  // Taken from the prototype, since the stage itself may carry the timing wrapper of showEffects.
  const loop = Object.getPrototypeOf(stage).loop.bind(stage);
  stage.loop = () => {};
  let now = Browser.now();
  Browser.now = () => now;
  // Batches are whole: a count of 120 plays 150.
  for (let played = 0; played < count; played += atOnce) {
    for (let i = 0; i < atOnce; i++) {
      const view = VMCView.createVMC();
      stage.addChild(view);
      view.pos(i * 12, 300);
      view.updatePose(effect, 90, null, false, true, true);
      view.play();
    }
    // A batch is over when its views have left the stage; a child that stayed would keep this
    // running.
    while (stage.childCount > 0) {
      now += 40;
      loop();
    }
  }
  return pool.length - known;
}

Object.assign(globalThis, { showEffects, playEffects });
