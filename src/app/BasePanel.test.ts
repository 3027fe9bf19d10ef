import { Browser, type Handler, loader, Sprite, stage, TouchManager } from 'engine';
import { afterEach, expect, it, vi } from 'vitest';
import { BasePanel } from './index';

class Panel extends BasePanel {
  declare log: string[];
  declare atlases: string[];
  declare scales: boolean;

  protected override $initFields() {
    super.$initFields();
    this.log = [];
    this.atlases = [];
    this.scales = false;
    this.on('EVENT_OPEN', this, () => this.log.push('event'));
  }
  protected override getAltas = () => this.atlases;
  protected override needAutoResize = () => this.scales;
  protected override onInit = () => void this.log.push('init');
  protected override onFirstOpen = () => void this.log.push('first');
  protected override onOpen = () => void this.log.push('open');
  protected override onClose = () => void this.log.push('close');
  protected override onFont = () => void this.log.push('font');
  protected override onResize = (left: number, right: number) => void this.log.push(`${left}-${right}`);
}

afterEach(() => {
  BasePanel.root = null;
  vi.restoreAllMocks();
});

it('is built once, then shown and hidden', () => {
  const panel = new Panel();
  panel.open();
  panel.open();
  panel.close();
  panel.close();
  panel.open();
  expect(panel.log.join()).toBe('init,first,open,0-768,event,close,open,0-768,event');
});

it('hears of fonts from when it is built until it is destroyed', () => {
  const panel = new Panel();
  loader.event('font', 'A');
  panel.open();
  loader.event('font', 'B');
  panel.destroyPanel();
  loader.event('font', 'C');
  expect(panel.log.join()).toBe('init,first,open,0-768,event,font,close');
});

it('waits for its atlases, and stays closed when it was closed meanwhile', () => {
  let arrived: Handler | undefined;
  vi.spyOn(loader, 'load').mockImplementation((_urls, complete) => {
    arrived = complete as Handler;
    return loader;
  });
  const panel = new Panel();
  panel.atlases = ['img/a.json'];
  panel.open();
  panel.close();
  arrived?.runWith(false);
  expect(panel.log.join()).toBe('init,first');
  panel.open();
  expect(panel.log.join()).toBe('init,first,open,0-768,event');
});

it('takes no second tap of a finger that has opened it with the first, nor does what lies below when it closes', () => {
  const root = stage.addChild(new Sprite());
  BasePanel.root = root;
  const panel = new Panel();
  const button = root.addChild(new Sprite());
  for (const node of [button, panel]) node.setSize(10, 10).mouseEnabled = true;
  button.on('click', null, () => root.addChild(panel).open());
  panel.on('click', panel, panel.close);
  const tap = () => {
    TouchManager.ins.press(5, 5);
    TouchManager.ins.release(5, 5);
    return panel.visible;
  };
  expect([tap(), tap()]).toEqual([true, true]);
  const start = Date.now();
  const clock = vi.spyOn(Browser, 'now');
  for (let frame = 0; frame < 20; frame++) {
    clock.mockReturnValue(start + 16 * frame);
    TouchManager.ins.update();
  }
  expect([tap(), tap()]).toEqual([false, false]);
  root.destroy();
  BasePanel.root = null;
});

it.each([
  [768, false, 1, 0, 0, '0-768'],
  [600, false, 1, 0, 0, '84-684'],
  [432, false, 1, 0, 0, '168-600'],
  [432, true, 0.75, 96, 128, '96-672'],
])('on a root %i wide, scaling %s', (width, scales, scale, x, y, edges) => {
  BasePanel.root = new Sprite();
  BasePanel.root.width = width;
  const panel = new Panel();
  panel.scales = scales;
  panel.open();
  expect([panel.scaleX, panel.scaleY, panel.x, panel.y]).toEqual([scale, scale, x, y]);
  expect(panel.log).toContain(edges);
});
