/*
 * Sends the requests about rides. Activation, mounting and levelling up name the beast by its id,
 * while dismounting carries no fields.
 */
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import { CM_ChitaActivation, CM_ChitaLevelup, CM_ChitaOnRide, CM_ChitaUnRide } from 'com/zkProtocol/chitaguard';

export class HorseProtocol extends BaseProtocol {
  cmChitaActivation(id: number) {
    this.request(CM_ChitaActivation, { id });
  }
  cmChitaOnRide(id: number) {
    this.request(CM_ChitaOnRide, { id });
  }
  cmChitaUnRide() {
    this.request(CM_ChitaUnRide);
  }
  cmChitaLevelup(id: number) {
    this.request(CM_ChitaLevelup, { id });
  }
}
