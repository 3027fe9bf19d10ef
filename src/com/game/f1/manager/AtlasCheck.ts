import { Lan } from 'com/lan/Lan';
import { textFont } from 'com/utils/fonts';
import { AtlasSet, Sprite, single, stage, Text, timer } from 'engine';
import { AtlasManager } from './AtlasManager';

/** Lists the shared pictures and what lies in them, for developers. */
export class AtlasCheck extends Sprite {
  static get ins() {
    return single(AtlasCheck);
  }

  readonly desc = new Text();

  constructor() {
    super();
    this.y = 200;
    this.graphics.drawRect(0, 0, 720, 300, '#000000', null, 0, 0.3);
    this.desc.font = textFont;
    this.desc.fontSize = 16;
    this.desc.color = '#ffffff';
    this.desc.pos(10, 10);
    this.addChild(this.desc);
    this.on('display', this, () => timer.loop(500, this, this.update));
    this.on('undisplay', this, () => timer.clear(this, this.update));
  }

  static open(): AtlasCheck {
    return stage.addChild(AtlasCheck.ins);
  }

  private update() {
    const lines = Array.from(AtlasSet.ins.atlases, (atlas, index) => {
      const line = atlas
        ? Lan.getLan(11418, [index, atlas.images.length, atlas.images.at(-1)?.url ?? ''])
        : Lan.getLan(11419, [index]);
      return index === AtlasManager.FIX - 1 ? `${line}\n` : line;
    });
    this.desc.text = lines.join('');
  }
}
