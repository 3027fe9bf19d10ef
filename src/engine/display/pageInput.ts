import { Event } from '../core/Event';
import { guard } from '../core/fault';
import { Browser } from '../host/Browser';
import { stage } from './Stage';
import { TouchManager } from './TouchManager';

const RIGHT_BUTTON = 2;
/** Wheel travel of one step, in the units that browsers tell it in: pixels, lines, pages. */
const WHEEL_STEP = [100, 3, 1];

/** Hands what the page hears to the stage. */
export function listenToPage(canvas: HTMLElement) {
  listenToPointers(canvas);
  addEventListener('keydown', onKey);
  addEventListener('keyup', onKey);
  addEventListener('resize', () => {
    // The keyboard of a phone covers the page for a while; the stage does not shrink for it.
    if (!(Browser.isMobile && isTyping())) stage._onPageResize();
  });
  document.addEventListener('visibilitychange', onVisibility);
  if (document.hidden) onVisibility();
}

function onVisibility() {
  stage.pageVisible = !document.hidden;
  stage.event('visibilitychange');
}

function listenToPointers(canvas: HTMLElement) {
  const touches = new TouchIds();
  const input = TouchManager.ins;
  canvas.style.touchAction = 'none';
  canvas.addEventListener('pointerdown', (event) => {
    if (event.button !== 0 && event.button !== RIGHT_BUTTON) return;
    // Drags go on outside the canvas.
    canvas.setPointerCapture(event.pointerId);
    const { x, y } = stage.fromPage(event.clientX, event.clientY);
    input.press(x, y, touches.of(event), event.button === RIGHT_BUTTON);
  });
  canvas.addEventListener('pointermove', (event) => {
    const { x, y } = stage.fromPage(event.clientX, event.clientY);
    input.move(x, y, touches.of(event));
  });
  canvas.addEventListener('pointerup', (event) => {
    if (event.button !== 0 && event.button !== RIGHT_BUTTON) return;
    const { x, y } = stage.fromPage(event.clientX, event.clientY);
    input.release(x, y, touches.of(event), event.button === RIGHT_BUTTON);
  });
  canvas.addEventListener('pointercancel', (event) => input.cancel(touches.of(event)));
  canvas.addEventListener('pointerleave', (event) => {
    input.leave(touches.of(event));
    touches.free(event);
  });
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const { x, y } = stage.fromPage(event.clientX, event.clientY);
      input.wheel(x, y, -event.deltaY / WHEEL_STEP[event.deltaMode]);
    },
    { passive: false },
  );
}

/** The page numbers touches for ever; the stage counts the mouse or first finger as 0, the next as 1. */
class TouchIds {
  private pointers: (number | null)[] = [];

  of({ pointerId }: PointerEvent): number {
    const known = this.pointers.indexOf(pointerId);
    if (known >= 0) return known;
    const free = this.pointers.indexOf(null);
    const id = free >= 0 ? free : this.pointers.length;
    this.pointers[id] = pointerId;
    return id;
  }

  free({ pointerId }: PointerEvent) {
    const id = this.pointers.indexOf(pointerId);
    if (id >= 0) this.pointers[id] = null;
  }
}

function onKey(page: KeyboardEvent) {
  // What is typed into a text field is no command.
  if (isTyping()) return;
  const event = new Event(page.type, stage, stage);
  event.keyCode = page.keyCode;
  event.ctrlKey = page.ctrlKey;
  event.shiftKey = page.shiftKey;
  event.altKey = page.altKey;
  guard(() => stage.event(page.type, event));
}

function isTyping(): boolean {
  return document.activeElement instanceof HTMLInputElement || document.activeElement instanceof HTMLTextAreaElement;
}
