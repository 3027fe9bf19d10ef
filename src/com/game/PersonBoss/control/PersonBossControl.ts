import { Controller } from 'com/common/controller/Controller';
import { PersonBossProtocol } from 'com/game/PersonBoss/protocol/PersonBossProtocol';
import { single } from 'engine';

export class PersonBossControl extends Controller {
  static get ins() {
    return single(PersonBossControl);
  }

  readonly protocol = new PersonBossProtocol();
}
