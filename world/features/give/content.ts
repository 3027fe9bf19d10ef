import { content, ownIds, say } from '../../content/declare';

/** Gifts have no function of their own; they travel by mail. */
const id = ownIds(30036);

export const letter = { title: id(101), text: id(102) };

export default content({
  notices: {
    1006307: say('赠送成功', 'Your gift is on its way'),
    [letter.title]: say('一份礼物', 'A gift'),
    [letter.text]: say('有人送了你一份礼物。', 'Somebody has sent you a gift.'),
  },
});
