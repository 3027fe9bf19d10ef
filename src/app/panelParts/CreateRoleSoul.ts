import { App } from '../App';
import type { CreateRole } from '../CreateRole';
import { GameLogin } from '../GameLogin';
import { LangControl } from '../LangControl';
import { CreateRoleSoulUI } from '../layouts/CreateRoleSoulUI';
import { forgetNewServer } from '../login/newServer';
import { SoulFigure } from './SoulFigure';

/** The skeletons are numbered in an order of their own. */
const skeletons: Record<number, string> = { 1: 'mainRole_3_01', 2: 'mainRole_2_01', 3: 'mainRole_1_01' };
const RUN = 1;
const LOCKED_SOUL = 1;

/** One martial soul in the frame of the story, with a button that chooses it. */
export class CreateRoleSoul extends CreateRoleSoulUI {
  declare private story: CreateRole;
  declare private id: number;
  declare private figure: SoulFigure;

  constructor(story: CreateRole) {
    super();
    this.story = story;
    this.id = 0;
    this.figure = new SoulFigure(this.spineBox, RUN);
    this.lockText.text = LangControl.getI18(40042);
    this.okButton.on('click', this, this.onOk);
    story.showBox.addChild(this);
  }

  override destroy(destroyChildren = true) {
    this.figure.destroy();
    super.destroy(destroyChildren);
  }

  show(id: number) {
    if (id === this.id) return;
    this.id = id;
    const isLocked = id === LOCKED_SOUL;
    this.background.skin = LangControl.getImgPath(`img/dezarBg${id}.jpg`);
    this.stand.skin = id > 1 ? `createRole/tai${id}.png` : '';
    this.title.skin = `createRole/settingDezarName${id}.png`;
    this.attribute.skin = `createRole/dezarAttr${id}.png`;
    this.okButton.visible = !isLocked;
    this.lockText.visible = isLocked;
    if (skeletons[id]) this.figure.createSpine(id, LangControl.getImgPath(`img/${skeletons[id]}.sk`));
    GameLogin.ins.event('select_dezar', id);
  }

  private onOk() {
    App.send('10107');
    GameLogin.ins.dezarId = this.id;
    forgetNewServer();
    this.story.close();
  }
}
