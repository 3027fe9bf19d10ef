import { Engine } from './boot';
import { PixiRenderer } from './render/pixi/PixiRenderer';

Engine.rendererFactory = PixiRenderer.create;

export * from './index';
