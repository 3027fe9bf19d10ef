import { content, say } from '../../content/declare';

export const NO_SEASON = 2003349;
export const NO_TRIES = 30015001;

export default content({
  notices: {
    [NO_SEASON]: say('赛季还没有开始，过一会儿再来吧', 'The season has not begun. Come back later'),
    [NO_TRIES]: say('挑战次数不足', 'You have no challenges left'),
  },
});
