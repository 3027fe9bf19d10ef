/*
 * Declares two rides with five levels each, all paid for in carrots: one price to unlock a ride
 * and one for each level. Quality, speed and row ids depend on a ride's place in the list, so
 * changing the order changes them.
 */
import { attr, content, item, ownIds, say, upTo } from '../../content/declare';
import { Skill } from '../battle/content';

export const RIDES = 31263;
const id = ownIds(RIDES);

/**
 * The first ride has the same id, but one is an item and the other a row of the ride table.
 */
export const CARROT = id(1);
export const rides = [
  { id: id(1), name: say('蹦蹦', 'Bouncer'), art: 'ride_green', price: 5 },
  { id: id(2), name: say('赤焰', 'Ember'), art: 'ride_red', price: 30 },
];

/**
 * The first ride at level 3 has speed 420 and 150 MAXHP, and the skill begins at that level.
 */
export default content({
  tables: {
    CHITAGUARDRESOURCE: rides.map(({ id, name, price }) => ({ id, name, consume: [item(CARROT, price)], show: 1 })),
    CHITAGUARDLEVELRESOURCE: rides.flatMap(({ id: type, art }, place) =>
      upTo(5, (level) => ({
        id: id(10 * place + level),
        type,
        level,
        quality: 3 + place,
        headIcon: art,
        levelName: say(`${level}级`, `Lv.${level}`),
        consume: [item(CARROT, 2 * level)],
        attr: [attr('MAXHP', 50 * level)],
        skill: level > 2 ? [Skill.GUARDIAN_OATH] : [],
        speed: 360 + 80 * place + 20 * level,
        RideSpine: art,
        rideScale: '1',
        roleScale: '0.9',
        fix: [0, -52],
      })),
    ),
  },
  items: { [CARROT]: [say('甜胡萝卜', 'Sweet Carrot'), 'carrot', 3, say('坐骑的最爱。', 'Rides love it.')] },
  texts: { 141280273: say('${0}（${1}）', '${0} (${1})') },
});
