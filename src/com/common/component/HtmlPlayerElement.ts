import { long } from 'com/common/connect/utils/long';
import { SimpleRoleinfo } from 'com/game/simplerole/model/SimpleRoleinfo';
import { UIComponent } from 'engine';
import { inlineElement } from './inlineElement';

/** Another player's name in rich text, underlined, with what a click on it needs to know of him. */
export class HtmlPlayerElement extends inlineElement(UIComponent) {
  declare private _info: SimpleRoleinfo | null;

  protected override $initFields() {
    super.$initFields();
    this._info = null;
    this.style.fontSize = 10;
    this.style.color = '#fdd57e';
  }

  get info(): SimpleRoleinfo | null {
    return this._info;
  }

  set info(value: SimpleRoleinfo | null) {
    this._info = value;
  }

  override setValue(name: string, text: string) {
    const player = Object.hasOwn(playerAttributes, name) ? playerAttributes[name](text) : null;
    if (!player) {
      super.setValue(name, text);
      return;
    }
    this._info = Object.assign(this._info ?? new SimpleRoleinfo(), player);
    if (player.name !== undefined) this.text = text;
  }

  /** A name is underlined without a link too. */
  protected override get hasWordSprites(): boolean {
    return true;
  }
}

const playerAttributes: Record<string, (text: string) => Partial<SimpleRoleinfo>> = {
  playername: (text) => ({ name: text }),
  alliancename: (text) => ({ allianceName: text }),
  fightnum: (text) => ({ fightNum: Number.parseInt(text, 10) }),
  playerid: (text) => ({ playerId: long.fromString(text) }),
  job: (text) => ({ job: Number.parseInt(text, 10) }),
  level: (text) => ({ level: Number.parseInt(text, 10) }),
};
