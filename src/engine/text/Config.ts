export const Config = {
  /** Past this many kept texts all are dropped. */
  WebGLTextCacheCount: 500,
  /** Least free space around a glyph in its picture, so that its neighbours never show. */
  CborderSize: 1,
};
