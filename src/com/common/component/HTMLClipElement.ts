import { Clip, stage, type Texture } from 'engine';
import { inlineElement } from './inlineElement';

/** A chat face: frames of a picture that play inside rich text. */
export class HTMLClipElement extends inlineElement(Clip) {
  protected override $initFields() {
    super.$initFields();
    this.style.block = true;
  }

  /** The text around it makes room once the frames are known. */
  override loadComplete(url: string, texture?: Texture | null) {
    super.loadComplete(url, texture);
    this._layoutLater();
  }

  protected override onLinkHandler() {
    stage.event('link', [this._href]);
  }
}
