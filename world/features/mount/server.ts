/*
 * Keeps a player's mounts as a list in his state and sends all of it through `tell`. A console
 * command sets one mount to a level, checks it against the level rows, and sends just that mount.
 */
import { Mount, SM_AllMountInfo, SM_MountInfo } from 'com/zkProtocol/mount';
import { feature } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { whole } from '../console/words';
import { MOUNTS } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    mounts: { mountId: number; level: number }[];
  }
}

export default feature({
  functions: [MOUNTS],
  fresh: () => ({ mounts: [] }),
  tell(player, { mounts }) {
    const mountMap = new Map(mounts.map((mount) => [mount.mountId, make(Mount, mount)]));
    // The first mount in the list is the one named here, or -1 when the list is empty.
    player.send(SM_AllMountInfo, { mountMap, hallucinateMountId: mounts[0]?.mountId ?? -1 });
  },
  commands: { mount: { takes: 'id level', help: 'gives a mount at a level', run: setMount } },
});

function setMount(player: Player, id: string, to: string) {
  const mount = { mountId: whole(id), level: whole(to) };
  // Comes before any change, so a mount or level without a row leaves the state as it was.
  need(player.game.tables.row('MOUNTUPDATERESOURCE', 1000 * mount.mountId + mount.level));
  // The old entry is dropped first, so a mount id stays in the list once.
  player.state.mounts = [...player.state.mounts.filter(({ mountId }) => mountId !== mount.mountId), mount];
  player.send(SM_MountInfo, { mount: make(Mount, mount) });
}
