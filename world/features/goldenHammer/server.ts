import { SM_GoldenHammerInfo } from 'com/zkProtocol/goldenhammer';
import { feature } from '../../game/feature';

const GOLDEN_HAMMER = 30087;

export default feature({
  tell: (player) => player.send(SM_GoldenHammerInfo, { funcId: GOLDEN_HAMMER, index: 0, progress: 15 }),
});
