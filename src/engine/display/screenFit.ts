export type ScaleMode = 'noscale' | 'fixed-height' | 'game';
export type HorizontalAlign = 'left' | 'center' | 'right';
export type VerticalAlign = 'top' | 'middle' | 'bottom';

interface Size {
  width: number;
  height: number;
}

/** How the stage lies on the screen. Lengths on the screen are device pixels. */
export interface ScreenFit {
  /** Size of the stage in its own units. */
  width: number;
  height: number;
  /** The canvas size that the stage reports. */
  canvasWidth: number;
  canvasHeight: number;
  /** Device pixels per stage unit. */
  scale: number;
  /** Where the canvas lies on the screen, and how large. */
  left: number;
  top: number;
  shownWidth: number;
  shownHeight: number;
}

const SHARES = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };

/** `design` is the stage size asked for. */
export function fitScreen(
  mode: ScaleMode,
  design: Size,
  screen: Size,
  horizontal: HorizontalAlign,
  vertical: VerticalAlign,
): ScreenFit {
  if (mode === 'game') {
    const scale = Math.min(screen.width / design.width, screen.height / design.height) || 1;
    const shownWidth = design.width * scale;
    const shownHeight = design.height * scale;
    return {
      ...design,
      canvasWidth: design.width,
      canvasHeight: design.height,
      scale,
      left: (screen.width - shownWidth) * SHARES[horizontal],
      top: (screen.height - shownHeight) * SHARES[vertical],
      shownWidth,
      shownHeight,
    };
  }
  const scale = (mode === 'fixed-height' && screen.height / design.height) || 1;
  return {
    width: mode === 'noscale' ? screen.width : Math.round(screen.width / scale),
    height: mode === 'noscale' ? screen.height : design.height,
    canvasWidth: screen.width,
    canvasHeight: screen.height,
    scale,
    left: 0,
    top: 0,
    shownWidth: screen.width,
    shownHeight: screen.height,
  };
}
