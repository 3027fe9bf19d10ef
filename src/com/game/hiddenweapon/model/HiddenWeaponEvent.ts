/**
 * Names the event that HiddenWeaponModel raises after taking over weapons.
 */
export class HiddenWeaponEvent {
  static readonly ON_INFO_CHANGE = 'ON_INFO_CHANGE';
}
