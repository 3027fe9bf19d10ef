import { Params } from 'app';
import { LoginProtocol } from 'com/game/login/protocol/LoginProtocol';
import { UserObj } from 'com/game/model/UserObj';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { single } from 'engine';

/** Makes the role of an account that has none. */
export class CreateRoleControl {
  /** The jobs that a new role may have. */
  static readonly roleJobLis = [1001, 1003, 2002, 2003, 3002, 3003];

  static get ins() {
    return single(CreateRoleControl);
  }

  isCreate = false;
  /** A role was asked for, with this job. */
  isFirstCreate = false;
  firstCreateJob = 0;

  /** A page that already has a player logs in again instead. */
  reqCreateRole(name: string, job: number, sex: number) {
    this.isFirstCreate = true;
    this.firstCreateJob = job;
    if (UserObj.ins.playerInfo.personId) LoginProtocol.ins.login(Params.userAccount);
    else LoginProtocol.ins.createRole(name, job, sex);
  }

  /** Silences what belongs to the role before. */
  open() {
    const sounds = GSoundManager.ins;
    sounds.stopGroupSound('GUIDE_SOUND', true);
    for (const group of ['USER_SKILL', 'USER_ATK', 'USER_APPEAR', 'USER_DEAD']) sounds.stopGroupSound(group);
  }
  close() {}
  closeBox() {}
  checkCode() {}
}
