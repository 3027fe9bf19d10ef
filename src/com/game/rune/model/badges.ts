import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';

export function refreshBadges(...names: (keyof typeof BadgeEnum)[]) {
  for (const name of names) BadgeMgr.ins.updateBadgeState(BadgeEnum[name]);
}
