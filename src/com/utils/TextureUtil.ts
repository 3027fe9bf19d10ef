import type { Sprite, Texture } from 'engine';

export class TextureUtil {
  /** A picture of what a sprite shows. Whoever asks for it destroys it. */
  static GetTexture(sprite: Sprite, width = 0, height = 0): Texture {
    const texture = sprite.snapshot(width || Math.floor(sprite.width), height || Math.floor(sprite.height));
    texture.sourceWidth = texture.width;
    texture.sourceHeight = texture.height;
    return texture;
  }
}
