import { renderAsync } from '@resvg/resvg-js';

export interface Raster {
  width: number;
  height: number;
  /** Red, green, blue, alpha; colours multiplied by alpha. */
  pixels: Uint8Array;
}

/** Font files that words in pictures are set in. */
let fontFiles: string[] = [];
export const useFonts = (files: string[]) => {
  fontFiles = files;
};

const options = (svg: string, zoom: number) => ({
  font: { loadSystemFonts: false, fontFiles: svg.includes('<text') ? fontFiles : [] },
  ...(zoom === 1 ? {} : { fitTo: { mode: 'zoom' as const, value: zoom } }),
});

/** Draws off the main thread; many at once is fine. */
export async function renderSvg(svg: string, zoom = 1): Promise<Raster> {
  const { width, height, pixels } = await renderAsync(svg, options(svg, zoom));
  return { width, height, pixels };
}

export const renderPng = async (svg: string, zoom = 1): Promise<Uint8Array> =>
  (await renderAsync(svg, options(svg, zoom))).asPng();
