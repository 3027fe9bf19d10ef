import {
  type Batch,
  type Batcher,
  type BatcherPipe,
  type DefaultBatchableMeshElement,
  ExtensionType,
  type InstructionSet,
  type Matrix,
  type Renderer,
  type Texture,
  ViewContainer,
} from 'pixi.js';
import type { Run } from './geometry';

const WHITE = 0xffffff;
const PIPE = 'drawing';

/** One run of a view, as the batch of triangles takes it. */
class Piece implements DefaultBatchableMeshElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly packAsQuad = false;
  readonly indexOffset = 0;
  readonly attributeOffset = 0;
  readonly roundPixels = 0;
  texture: Texture;
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher: Batcher = null!;
  _batch: Batch = null!;

  constructor(
    private view: DrawingView,
    public run: Run,
  ) {
    this.texture = run.picture;
  }

  get positions(): number[] {
    return this.run.positions;
  }

  get uvs(): number[] {
    return this.run.uvs;
  }

  get indices(): number[] {
    return this.run.indices;
  }

  get indexSize(): number {
    return this.run.indexCount;
  }

  get attributeSize(): number {
    return this.run.positions.length / 2;
  }

  get blendMode() {
    return this.view.groupBlendMode;
  }

  get transform(): Matrix {
    return this.view.groupTransform;
  }

  get color(): number {
    const { run, view } = this;
    if (run.alpha === 1 && run.bgr === WHITE) return view.groupColorAlpha;
    return run.bgr + ((run.alpha * view.groupAlpha * 255) << 24);
  }

  /** Whether another run fits into the place that this one has in the batch. */
  hasFormOf(run: Run): boolean {
    const present = this.run;
    return (
      present.indices === run.indices &&
      present.indexCount === run.indexCount &&
      present.positions.length === run.positions.length
    );
  }
}

/** A container that draws runs of triangles itself, in one batch with its neighbours, and its children above them. */
export class DrawingView extends ViewContainer {
  declare renderPipeId: string;
  batched = true;
  pieces: Piece[] = [];
  /** The pieces no longer fit into the batch. */
  isReformed = false;

  constructor() {
    super({});
    this.allowChildren = true;
    // Containers without anything to draw must not count in measurements.
    this.renderPipeId = '';
  }

  setRuns(runs: readonly Run[]) {
    const { pieces } = this;
    if (runs.length === 0 && pieces.length === 0) return;
    if (runs.length === pieces.length && pieces.every((piece, i) => piece.hasFormOf(runs[i]))) {
      for (let i = 0; i < runs.length; i++) pieces[i].run = runs[i];
    } else {
      this.pieces = runs.map((run) => new Piece(this, run));
      this.isReformed = true;
    }
    const hadPipe = this.renderPipeId !== '';
    this.renderPipeId = runs.length > 0 ? PIPE : '';
    if (hadPipe && runs.length > 0) this.onViewUpdate();
    else {
      this._boundsDirty = true;
      // Cached pictures above measure themselves anew only when this has changed.
      this._didViewChangeTick++;
      this._markStructureAsChanged();
    }
  }

  protected override updateBounds() {
    this._bounds.clear();
    for (const { positions } of this.pieces) this._bounds.addVertexData(positions as any, 0, positions.length);
  }
}

/** Hands the pieces of the views to Pixi's batches. */
export class DrawingPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: PIPE } as const;

  constructor(private renderer: Renderer) {}

  addRenderable(view: DrawingView, instructions: InstructionSet) {
    view.isReformed = false;
    const { batch } = this.renderer.renderPipes as { batch: BatcherPipe };
    for (const piece of view.pieces) {
      piece.texture = piece.run.picture;
      batch.addToBatch(piece, instructions);
    }
  }

  updateRenderable(view: DrawingView) {
    for (const piece of view.pieces) piece._batcher.updateElement(piece);
  }

  /** True when the batches have to be built anew. */
  validateRenderable(view: DrawingView): boolean {
    if (view.isReformed) return true;
    return view.pieces.some(
      (piece) => piece.texture !== piece.run.picture && !piece._batcher.checkAndUpdateTexture(piece, piece.run.picture),
    );
  }

  destroy() {}
}
