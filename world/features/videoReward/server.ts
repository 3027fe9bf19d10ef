import { SM_GoblinInfo } from 'com/zkProtocol/goblin';
import { feature } from '../../game/feature';

export default feature({
  tell: (player) => player.send(SM_GoblinInfo, { rewardMap: new Map([[1, 1]]) }),
});
