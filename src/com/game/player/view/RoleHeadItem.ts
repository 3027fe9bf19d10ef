import { ClassUtils, pending, View } from 'engine';

/** A player's head in its frame. */
export class RoleHeadItem extends View {
  /** Shows the own player as he looks now. */
  updateRole(): void {
    return pending('RoleHeadItem.updateRole');
  }
}

ClassUtils.register('com.game.player.view.RoleHeadItem', RoleHeadItem);
