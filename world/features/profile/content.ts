/*
 * Declares, by notice number, the Chinese and English texts for the outcomes of a change of name,
 * and one for times when texts cannot be changed.
 */
import { content, say } from '../../content/declare';

export default content({
  notices: {
    1002403: say('改名失败，稍后再试吧', 'The name could not be changed. Try again later'),
    1002404: say('这个名字已经有人用了', 'Somebody has this name already'),
    1002405: say('名字里有不能使用的字', 'This name holds words that cannot be used'),
    1002406: say('名字太长或太短了', 'This name is too long or too short'),
    1002407: say('请先输入名字', 'Please type a name first'),
    1002408: say('改名成功', 'A fine new name!'),
    1002409: say('改名卡不足', 'You have no renaming card'),
    1002410: say('新名字和原来的一样', 'This is your name already'),
    5000005: say('为了更好的环境，暂时不能修改文字', 'Texts cannot be changed at the moment'),
  },
});
