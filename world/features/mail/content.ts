import { content, ownIds, say } from '../../content/declare';

export const MAIL_FUNCTION = 30036;
const id = ownIds(MAIL_FUNCTION);

/** The first mail names its texts as notices, so that everybody reads it in their own language. */
export const welcome = { title: id(1), text: id(2) };

export default content({
  notices: {
    [welcome.title]: say('欢迎', 'Welcome'),
    [welcome.text]: say(
      '欢迎来到宝箱大陆！这些锤子券送给你，祝你敲出好装备。',
      'Welcome to the land of chests! These hammer tickets are yours. May they bring you fine equipment.',
    ),
  },
  values: {
    13120: [], // notices whose mails are hidden where payments are off
  },
});
