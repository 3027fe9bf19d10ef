import { CompressedSource, ImageSource, Texture, type TextureSource, type WebGLRenderer } from 'pixi.js';
import { Bitmap } from '../../res/Bitmap';

const PKM_HEADER = 16;
/** What is shown for a shorter time is not worth a copy. */
const COPY_AFTER_MS = 1000;

const pictures = new WeakMap<Bitmap, Texture>();
let disposed: Texture[] = [];

/** The picture on the graphics card; null when there is none or the card cannot show it. */
export function pictureOf(bitmap: Bitmap): Texture | null {
  let picture = pictures.get(bitmap);
  if (picture) return picture;
  const source = sourceOf(bitmap);
  if (!source) return null;
  picture = new Texture({ source });
  pictures.set(bitmap, picture);
  return picture;
}

/**
 * A picture that was drawn on the graphics card. One that stays is copied from there, so that Pixi can restore it like any
 * other when the card has lost everything.
 */
export function adoptPicture(pixi: WebGLRenderer, bitmap: Bitmap, picture: Texture) {
  pictures.set(bitmap, picture);
  setTimeout(() => {
    if (bitmap.disposed || pixi.context.isLost) return;
    const { pixels } = pixi.extract.pixels(picture);
    Object.assign(picture.source, { resource: pixels, uploadMethodId: 'buffer', alphaMode: 'premultiplied-alpha' });
  }, COPY_AFTER_MS);
}

/** `onRelease` runs when a picture that may be on the screen left the graphics card. */
export function watchReleases(onRelease: () => void) {
  Bitmap.onRelease = (bitmap) => {
    const picture = pictures.get(bitmap);
    if (!picture) return;
    picture.source.unload();
    if (bitmap.disposed) {
      pictures.delete(bitmap);
      disposed.push(picture);
    }
    onRelease();
  };
}

/** Call it once no view shows them any more. */
export function dropDisposed() {
  for (const picture of disposed) picture.destroy(true);
  disposed = [];
}

function sourceOf({ source, width, height }: Bitmap): TextureSource | null {
  if (!source) return null;
  if (source instanceof ArrayBuffer) return compressedSource(source, width, height);
  return new ImageSource({ resource: source as ImageBitmap, autoGarbageCollect: true });
}

/** Only the PKM form is drawn; its blocks are read as their successor's, which contains them. */
function compressedSource(data: ArrayBuffer, width: number, height: number): TextureSource | null {
  if (new DataView(data).getUint32(0) !== 0x504b4d20) return null;
  return new CompressedSource({
    resource: [new Uint8Array(data, PKM_HEADER)],
    format: 'etc2-rgb8unorm',
    width,
    height,
  });
}
