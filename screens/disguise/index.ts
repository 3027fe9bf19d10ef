import { ClassUtils } from 'engine';
import type { Screens } from '../kit';
import { FeatureScreen } from '../plain/FeatureScreen';

/** One of the panels for the player's looks, which share a tab bar. The game fills the bar by the panel's function. */
function appearancePanel(functionId: number) {
  return class extends FeatureScreen {
    protected override initFields() {
      super.initFields();
      this.funcId = functionId;
    }

    override onFirstLoad() {
      super.onFirstLoad();
      const bar = this.win.addChild(ClassUtils.create('com.game.common.CommonTabView'));
      bar.name = 'commtab';
      bar.pos(34, 836);
    }
  };
}

export default {
  'sub.disguise.DisguiseRolePanel': appearancePanel(31011),
  'sub.disguise.DisguiseHeadPanel': appearancePanel(31012),
  'sub.disguise.DisguiseTitlePanel': appearancePanel(31013),
} satisfies Screens;
