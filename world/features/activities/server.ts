import { SM_AllActivity } from 'com/zkProtocol/activity';
import { feature } from '../../game/feature';

export default feature({
  // Buttons show the time of their activities.
  isEarly: true,
  tell: (player) => player.send(SM_AllActivity, { activityVOs: [] }),
});
