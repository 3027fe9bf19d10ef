import { UIManager } from 'com/f1/ui/UIManager';
import { Controller } from 'com/common/controller/Controller';
import { PersonBossProtocol } from 'com/game/PersonBoss/protocol/PersonBossProtocol';
import { pending, single } from 'engine';

export class PersonBossControl extends Controller {
  static get ins() {
    return single(PersonBossControl);
  }

  readonly protocol = new PersonBossProtocol();

  openEnterPanel() {
    UIManager.ins.openModuleByName('sub.personBoss.views.PersonBossPagePanel');
  }

  checkPersonInfoRed(): boolean {
    return pending('PersonBossControl.checkPersonInfoRed') ?? false;
  }
}
