/*
 * Defines two mounts, the horseshoe that pays for them, and five level rows for each mount.
 */
import { attr, content, item, ownIds, say, upTo } from '../../content/declare';

export const MOUNTS = 30047;
export const HORSESHOE = ownIds(MOUNTS)(1);
const TOP_LEVEL = 5;
const names = [say('小马', 'Pony'), say('云鹿', 'Cloud Deer')];

/**
 * The id packs mount and level, so mount 2 at level 3 is row 2003, the number that the mount
 * command looks up. It costs 6 horseshoes and gives 30 ATK. The last level alone has sign 2.
 */
const levels = (mountId: number) =>
  upTo(TOP_LEVEL, (level) => ({
    id: 1000 * mountId + level,
    mountId,
    level,
    mountSign: level === TOP_LEVEL ? 2 : 1,
    attrs: [attr('ATK', 10 * level)],
    consumes: [item(HORSESHOE, 2 * level)],
  }));

export default content({
  tables: {
    MOUNTBASERESOURCE: upTo(names.length, (id) => ({
      id,
      name: names[id - 1],
      isShow: 1,
      activateConsumes: [item(HORSESHOE, 5 * id)],
    })),
    MOUNTUPDATERESOURCE: upTo(names.length, levels).flat(),
  },
  items: {
    [HORSESHOE]: [say('幸运蹄铁', 'Lucky Horseshoe'), 'silver', 3, say('坐骑会跟着它来。', 'Mounts follow it.')],
  },
});
