import { Loader, type Picture, transport } from 'engine';
import { contentIn } from 'world/content/build';
import { writeBundle } from 'world/content/bundle';

/** A failure would have the client check its link. */
const never = () => new Promise(() => {});
const bundles: Record<string, Uint8Array> = {};

/** Serves the world's tables and texts as they are in the sources. Pictures and atlases are empty; the rest never comes. */
export function serveFiles(language: string) {
  Loader.fetchSound = never;
  transport.picture = async () => ({ width: 1, height: 1 }) as Picture;
  transport.request = async (address) => {
    if (address.includes('newCSV.bytes')) {
      bundles[language] ??= writeBundle(contentIn(language));
      return bundles[language].slice().buffer;
    }
    if (/(^|\/)res\/[^/]+\.json/.test(address)) return { frames: {}, meta: { prefix: '' } };
    return never();
  };
}
