declare global {
  /** Whether the page's canvas is left as it is. */
  var isPaintingHeld: boolean;
}

/**
 * Runs in the page. Without a graphics card, painting takes most of a browser's time, and nobody looks between two
 * screenshots. The client still prepares every frame; only its last step, onto the canvas, is left out.
 */
export function holdPainting() {
  globalThis.isPaintingHeld = true;
  const gl = WebGL2RenderingContext.prototype;
  const { bindFramebuffer } = gl;
  let isOnCanvas = true;
  gl.bindFramebuffer = function (target, buffer) {
    if (target !== this.READ_FRAMEBUFFER) isOnCanvas = !buffer;
    bindFramebuffer.call(this, target, buffer);
  };
  for (const name of ['clear', 'drawArrays', 'drawElements'] as const) {
    const paint = gl[name];
    gl[name] = function (this: WebGL2RenderingContext, ...values: number[]) {
      if (!isOnCanvas || !globalThis.isPaintingHeld) Reflect.apply(paint, this, values);
    };
  }
}
