import { timer } from '../core/Timer';
import { ports } from '../render/port';
import type { Node } from './Node';
import { Sprite } from './Sprite';
import { Stage, stage } from './Stage';

const LINE_HEIGHT = 18;
const FONT = '14px Arial';

/** A small panel above everything: frames a second, draw calls, nodes, and while it is recorded the cost of a frame. */
export class StatusDisplay {
  private static panel: Sprite | null = null;
  private static lastFrame = 0;

  static show(x = 0, y = 0) {
    if (!StatusDisplay.panel) {
      const panel = new Sprite();
      panel.name = 'StatusDisplay';
      panel.mouseEnabled = false;
      panel.zOrder = Number.MAX_SAFE_INTEGER;
      StatusDisplay.panel = panel;
      StatusDisplay.lastFrame = timer.ingorePauseCurrFrame;
      timer.loop(1000, StatusDisplay, StatusDisplay.draw, null, true, true);
    }
    stage.addChild(StatusDisplay.panel.pos(x, y));
    StatusDisplay.draw();
  }

  static hide() {
    timer.clearAll(StatusDisplay);
    StatusDisplay.panel?.destroy();
    StatusDisplay.panel = null;
  }

  private static draw() {
    const frame = timer.ingorePauseCurrFrame;
    const lines = [
      `FPS: ${frame - StatusDisplay.lastFrame}`,
      `Draws: ${ports.renderer?.drawCalls ?? 0}`,
      `Nodes: ${countNodes(stage)}`,
      ...(Stage.s_debug ? frameCosts() : []),
    ];
    StatusDisplay.lastFrame = frame;
    const { graphics } = StatusDisplay.panel!;
    graphics.clear();
    graphics.drawRect(0, 0, 110, lines.length * LINE_HEIGHT + 8, '#000000', null, 0, 0.6);
    lines.forEach((line, i) => {
      graphics.drawText(line, 6, 4 + i * LINE_HEIGHT, FONT, '#ffffff');
    });
  }
}

/** Milliseconds that the parts of the recorded frames took on average. */
function frameCosts(): string[] {
  const { s_debugMouseCost, s_debugTimerCost, s_debugRenderCost } = Stage;
  const parts = { Input: s_debugMouseCost, Timers: s_debugTimerCost, Drawing: s_debugRenderCost };
  return Object.entries(parts).map(([name, costs]) => {
    const sum = costs.reduce((total, cost) => total + cost, 0);
    return `${name}: ${(sum / (costs.length || 1)).toFixed(1)} ms`;
  });
}

function countNodes(node: Node): number {
  return node._children.reduce((count, child) => count + countNodes(child), 1);
}
