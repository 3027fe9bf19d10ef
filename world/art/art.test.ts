import { existsSync, mkdtempSync, readFileSync, rmSync, statSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { renderSvg } from './build/raster';
import { drawEffect } from './effects/frames';
import { ENGLISH_FOLDER, englishArt } from './englishCopies';
import { everything } from './everything';
import { drawFigure } from './figures/rig';
import { charactersOf } from './fonts/truetype';
import { buildFiles } from './index';
import { drawEntry, fileName } from './kit/catalogue';
import { inLanguage } from './kit/language';
import { picture } from './kit/svg';
import { landscape } from './scenes/land';

const { files, atlases, effects, timelines, figures } = everything;
const folder = mkdtempSync(join(tmpdir(), 'art-'));
const text = (path: string) => readFileSync(join(folder, path), 'utf8');
const json = (path: string) => JSON.parse(text(path));
/** Width and height of a PNG file, whatever it is called. */
const sizeOf = (path: string) => {
  const data = readFileSync(join(folder, path));
  return [data.readUInt32BE(16), data.readUInt32BE(20)];
};

/** The launcher picks its languages' pictures itself, and shows some in the Chinese edition only. */
const isLauncher = (path: string) => path.startsWith('img/');

beforeAll(() => buildFiles(folder), 300_000);
afterAll(() => rmSync(folder, { recursive: true }));

type Area = { x: number; y: number; w: number; h: number };
const overlap = (a: Area, b: Area) => a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;
const overlaps = (areas: Area[]) => areas.flatMap((a, i) => areas.slice(i + 1).filter((b) => overlap(a, b)));

describe('art', () => {
  it('has an English copy of the pictures with words that are given in both languages, and of no others', () => {
    const { curKey, ...listed } = englishArt()[ENGLISH_FOLDER];
    const pictures = Object.keys(listed).filter((path) => path.endsWith('.png'));
    expect(pictures).toEqual(expect.arrayContaining(['res/flynumber.png', 'res/unpack/personboss_bg_suc.png']));
    expect(pictures.filter((path) => text(`${curKey}${path}`) === text(path))).toEqual([]);
  });

  it('draws no Chinese word into the English pictures of the game', () => {
    const pictures = [files, ...Object.entries(atlases).flatMap(([path, all]) => (isLauncher(path) ? [] : [all]))];
    const drawings = inLanguage('en', () => [
      ...pictures.flatMap(Object.entries).map(([name, entry]) => [name, drawEntry(entry)]),
      ...Object.entries(effects).map(([name, effect]) => [name, drawEffect(effect).join()]),
    ]);
    const chinese = drawings.filter(([name, svg]) => !isLauncher(name) && /\p{Script=Han}/u.test(svg));
    expect(chinese.map(([name]) => name)).toEqual([]);
  });

  it.each(Object.entries(atlases))(
    '%s holds every picture of its catalogue, apart from each other',
    (path, pictures) => {
      const { frames, meta } = json(`${path}.json`);
      const [width, height] = sizeOf(`${path}.png`);
      expect(Math.max(width, height)).toBeLessThanOrEqual(2048);
      const prefix = `${path.replace(/^.*\//, '')}/`;
      expect(meta.prefix).toBe(prefix);
      for (const [name, [w, h]] of Object.entries(pictures)) {
        const { frame } = frames[`${name}.png`];
        expect([name, frame.w, frame.h]).toEqual([name, w, h]);
        expect(frame.x + w <= width && frame.y + h <= height).toBe(true);
        expect(sizeOf(`${prefix}${name}.png`)).toEqual([w, h]);
      }
      expect(overlaps(Object.values<{ frame: Area }>(frames).map(({ frame }) => frame))).toEqual([]);
    },
  );

  it('writes single pictures at their size', () => {
    for (const [name, [w, h]] of Object.entries(files)) expect([name, ...sizeOf(fileName(name))]).toEqual([name, w, h]);
  });

  it('writes effects with a place and a time for each frame', () => {
    for (const [path, { frames: count }] of Object.entries(effects)) {
      const { frames, cfgs, meta } = json(`${path}.json`);
      expect(meta.image).toBe(`${path.replace(/^.*\//, '')}.png`);
      expect([path, Object.keys(frames).length, cfgs.inter.length, cfgs.offset['90'].length]).toEqual([
        path,
        count,
        count,
        count,
      ]);
      expect(frames[`90_${count - 1}.png`]).toBeDefined();
      expect(overlaps(Object.values<{ frame: Area }>(frames).map(({ frame }) => frame))).toEqual([]);
    }
  });

  it('names only frames that exist in timelines', () => {
    for (const path of Object.keys(timelines)) {
      const { frames } = json(`${path}.json`);
      const used = new Set(
        json(`${path}.ani`)
          .frames.flat()
          .map(([name]: [string]) => name),
      );
      expect([...used].filter((name) => !frames[name as string])).toEqual([]);
    }
  });

  it.each([
    [/mainRole\/mainRole_\d_01$/, ['0', '1', '2', '3', '4']],
    [/\/desk\//, ['0', '1', '2']],
    [/\/npc\/|tuzhi$/, ['0', '1']],
    [/\/battle\//, ['0', '1', '3', '4', '5', '6']],
    [/eff_zhanlihuo$/, ['animation']],
  ])('gives the figures %s their motions', (which, names) => {
    const paths = Object.keys(figures).filter((path) => which.test(path));
    expect(paths).not.toEqual([]);
    for (const path of paths) {
      const { animations, bones, regions, skins, slots } = json(`${path}.sk`);
      expect(animations.map(({ name }: { name: string }) => name)).toEqual(names);
      bones.forEach(({ parent = -1 }: { parent?: number }, i: number) => {
        expect(parent).toBeLessThan(i);
      });
      const [width, height] = sizeOf(`${path}.png`);
      for (const { name, show } of slots) {
        if (!show) continue;
        const [x, y, w, h] = regions[skins.default[name][show].region];
        expect(x + w <= width && y + h <= height).toBe(true);
      }
    }
  });

  it('draws figures whole: no part reaches the edge of its canvas', async () => {
    for (const [path, figure] of Object.entries(figures)) {
      for (const { slot, svg } of drawFigure(figure)) {
        const { width, height, pixels } = await renderSvg(svg);
        const alpha = (x: number, y: number) => pixels[(y * width + x) * 4 + 3];
        const edge = Array.from(
          { length: width },
          (_, i) => alpha(i, 0) + alpha(i, height - 1) + alpha(0, i) + alpha(width - 1, i),
        );
        expect([path, slot, Math.max(...edge)]).toEqual([path, slot, 0]);
      }
    }
  });

  it('lets the stretches of the land join without a seam', async () => {
    const column = async (stretch: number, x: number) => {
      const { width, height, pixels } = await renderSvg(picture(1024, 717, () => landscape(stretch)(1024, 717)));
      return Array.from({ length: height }, (_, y) => pixels.subarray((y * width + x) * 4, (y * width + x) * 4 + 3));
    };
    for (let stretch = 1; stretch < 6; stretch++) {
      const [left, right] = await Promise.all([column(stretch, 1023), column(stretch + 1, 0)]);
      const steps = left.map((dot, y) => Math.max(...dot.map((value, c) => Math.abs(value - right[y][c]))));
      expect(steps.filter((step) => step > 24).length, `between ${stretch} and ${stretch + 1}`).toBeLessThan(20);
    }
  });

  it.each(['img/FZZhunYuan-M02S.ttf', 'img/FZCuYuan-M03S.ttf'])('%s has the letters of every language', (path) => {
    const known = charactersOf(readFileSync(join(folder, path)));
    const sample = '装备强化，战斗力！裝備強化戰鬥力Đặt cược Tiếng Việtภาษาไทยที่นี่Hello 0123+%';
    expect([...sample].filter((letter) => !known.get(letter.codePointAt(0) as number))).toEqual([]);
  });

  it('leaves an up-to-date folder alone and brings back a lost file', async () => {
    const made = () => statSync(join(folder, 'res/skins.png')).mtimeMs;
    const before = made();
    await buildFiles(folder);
    expect(made()).toBe(before);
    rmSync(join(folder, 'res/skins.json'));
    await buildFiles(folder);
    expect(existsSync(join(folder, 'res/skins.json'))).toBe(true);
    expect(made()).toBe(before);
  });
});
