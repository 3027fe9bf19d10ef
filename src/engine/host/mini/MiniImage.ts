import { pending } from '../../core/pending';
import type { Loader } from '../../res/Loader';

/** Opens pictures that lie in a mini-game host's file cache. */
export class MiniImage {
  static onCreateImage(_url: string, _loader: Loader, _isLocal = false, _nativePath = '', _key = ''): void {
    return pending('MiniImage.onCreateImage');
  }
}
