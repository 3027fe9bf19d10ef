/*
 * Lays out a dialog over a dark ground: a title bar, two overlapping places for the message, a row
 * with two links, and a pair of buttons. Nothing in the tree starts hidden, so the code that opens
 * the dialog decides which parts stay.
 */
import type { Box, HTMLDivElement, Label, Panel, ViewDescription } from 'engine';
import { BasePanel, designSize } from '../BasePanel';
import { box, button, image, label, panel, richText, view } from './nodes';
import type { PressButton } from './PressButton';
import { headFont, ink, noButton, shade, yesButton } from './parts';

const WIDTH = 589;
const HEIGHT = 408;

/**
 * `mouseEnabled` lets the two link labels take taps of their own; the plain words around them do
 * not ask for it.
 */
const link = { fontSize: 18, color: '#2f9a3a', underline: true, underlineColor: '#2f9a3a', mouseEnabled: true };
const words = { fontSize: 18, color: ink.text };

/** A question with one or two buttons. */
export class ZkLoginMessageBoxUI extends BasePanel {
  // biome-ignore format: a layout tree
  static uiView: ViewDescription = view(
    { width: designSize.width, height: designSize.height },
    shade(),
    box(
      { width: WIDTH, height: HEIGHT, centerX: 0, centerY: 0 },
      // A little narrower than its picture, so that phones show both edges.
      image({ skin: 'img/loginWinbg.png', x: 15, width: WIDTH - 30, height: HEIGHT, sizeGrid: '80,60,40,60' }),
      button({ var: 'btnClose', skin: 'zk_login/close.png', x: 512, y: 7, width: 50, height: 50 }),
      label({
        var: 'title', x: 85, y: 12, width: 420, height: 40, align: 'center', valign: 'middle', text: '提示',
        font: headFont, fontSize: 28, color: '#ffffff', stroke: 3, strokeColor: '#3d489f',
      }),
      label({
        var: 'content', x: 97, y: 104, width: 394, height: 176, align: 'center', valign: 'middle',
        fontSize: 20, leading: 6, wordWrap: true, color: '#2A3940',
      }),
      panel(
        { var: 'txtCon', x: 47, y: 74, width: 495, height: 212 },
        richText({ var: 'html', width: 490, height: 0, mouseEnabled: true }),
      ),
      box(
        { var: 'hrefBox', centerX: 0, y: 292, height: 22 },
        label({ text: '点击查看', ...words }),
        label({ text: '《', ...words }),
        label({ var: 'link_txt1', text: '用户协议', ...link }),
        label({ text: '》《', ...words }),
        label({ var: 'link_txt2', text: '隐私政策', ...link }),
        label({ text: '》', ...words }),
      ),
      noButton({ name: 'btnCancel', labelName: 'txtCancel', x: 105, y: 326 }),
      yesButton({ name: 'btnOk', labelName: 'txtOk', x: 222, y: 326 }),
    ),
  );

  declare btnClose: PressButton;
  declare title: Label;
  /**
   * Lies wholly within the area of `txtCon`: x 97 to 491 inside 47 to 542, y 104 to 280 inside 74
   * to 286. Text in both would overprint, so fill one and empty or hide the other.
   */
  declare content: Label;
  declare txtCon: Panel;
  declare html: HTMLDivElement;
  /**
   * The tree gives the six labels no x and this box no width, so the spacing of the row is not
   * settled here.
   */
  declare hrefBox: Box;
  declare link_txt1: Label;
  declare link_txt2: Label;
  /**
   * Placed for a dialog with one button: 222 + 146 / 2 = 295, the middle of 589. The cancel button
   * ends at 105 + 146 = 251, so showing both side by side takes other x values.
   */
  declare btnOk: PressButton;
  declare txtOk: Label;
  declare btnCancel: PressButton;
  declare txtCancel: Label;

  protected override getUIView(): ViewDescription {
    return ZkLoginMessageBoxUI.uiView;
  }
}
