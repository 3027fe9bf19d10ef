import type { Handler, ViewDescription } from 'engine';

/** One layout on its way, or arrived. */
export class UILoaderInfo {
  file: string | null = null;
  /** Layouts that the asker knows it needs, and those found in the layout. */
  dependFiles: readonly string[] | null = null;
  autoDependFiles: string[] | null = null;
  /** Run with (file, layout) when it is complete. */
  complete: Handler[] | null = null;
  uiView: ViewDescription | null = null;
  loadingDependFiles: string[] | null = null;
}
