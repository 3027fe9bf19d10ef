import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ActivationDisguise, CM_ChangeDisguise, CM_LevelUpDisguise, CM_LoadDisguise } from 'com/zkProtocol/disguise';

export class DisguiseProtocol extends BaseProtocol {
  tocLoadDisguise() {
    this.request(CM_LoadDisguise);
  }
  tocActivationDisguise(id: number) {
    const message = new CM_ActivationDisguise();
    message.id = id;
    console.log(message);
    this.send(message);
  }
  /** Wears the entry. */
  tocChangeDisguise(id: number) {
    this.request(CM_ChangeDisguise, { id });
  }
  tocLevelUpDisguise(id: number) {
    this.request(CM_LevelUpDisguise, { id });
  }
}
