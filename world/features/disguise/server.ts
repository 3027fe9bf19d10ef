import { SM_LoadDisguise } from 'com/zkProtocol/disguise';
import { feature } from '../../game/feature';
import { PLAIN_SKIN } from '../profile/looks';

export default feature({
  tell: (player) => player.send(SM_LoadDisguise, { currSkin: PLAIN_SKIN, list: [] }),
});
