import { ageNotice, foreignAgeNotice } from 'app';
import { ENGLISH_FILES } from '../server/language';

const privacyPolicy = `<b>一锤宝箱 隐私政策</b>

谢谢您来宝箱大陆玩！这份政策告诉您：我们会用到您的哪些信息、用来做什么，以及您可以怎样管理它们。

<b>一、我们收集哪些信息</b>
1、账号信息：登录时的账号和渠道，用来找到您的角色。
2、设备信息：机型、系统版本、设备标识和网络地址，用来适配画面、排查故障、防止盗号。
3、游戏记录：角色、等级、装备和充值记录，用来保存您的进度。
4、聊天内容：您在聊天中主动发出的文字，用来显示给其他玩家，并按法律要求审核。

<b>二、我们申请哪些权限</b>
1、存储：保存游戏资源和设置。
2、电话：识别设备。拒绝后仍可游戏，但换设备时可能需要重新验证。

<b>三、我们怎样保护信息</b>
信息只在提供服务所需的时间内保存，传输时加密。除法律要求外，我们不会把您的个人信息交给别人。

<b>四、您的权利</b>
您可以随时查询、更正或删除自己的信息，也可以注销账号。请在游戏里点“客服”，我们会在15个工作日内处理。

<b>五、未成年人</b>
未满14周岁的玩家，请和家长一起阅读本政策，并在家长同意后再进入游戏。

<b>六、政策更新</b>
内容有变化时，我们会在登录时提醒您，并再次征求您的同意。`;

const userProtocol = `<b>一锤宝箱 用户协议</b>

欢迎来到宝箱大陆！开始冒险之前，请先读一读我们的约定。进入游戏就表示您同意它们。

<b>一、账号</b>
1、账号只供您自己使用，请保管好密码，不要借给或卖给别人。
2、请按国家规定完成实名认证。未成年人的游戏时间和充值会受到限制。

<b>二、文明游戏</b>
1、请友好地对待其他玩家，不骂人、不刷屏、不发布违法内容。
2、请不要使用外挂、脚本或利用程序漏洞。发现漏洞请告诉客服，我们会表示感谢。
3、违反约定的账号，可能会被禁言、扣除不当所得或封停。

<b>三、虚拟物品</b>
1、游戏里的金币、钻石和装备只能在游戏中使用，不能换成现金。
2、充值前请看清商品说明。未成年人充值须经监护人同意。

<b>四、服务</b>
1、我们会定期维护服务器，并提前发布公告。
2、如果计划停止运营，我们会至少提前60天通知您。

<b>五、联系我们</b>
有任何问题或建议，请在游戏里点“客服”。祝您每一锤都有好运！`;

const englishPolicy = `<b>One-Hammer Box: privacy policy</b>

This world runs on your own machine. It keeps your account name and your progress in a file there, and sends nothing to anybody else.`;

const englishProtocol = `<b>One-Hammer Box: user agreement</b>

Be kind to other players. Coins, diamonds and equipment exist only in the game, and all payments are play money. Good luck with every blow!`;

/** Long texts that launcher and game show, by the file they ask for. One channel asks for files of its own. */
export const agreements: Record<string, string> = {
  'img/privacyPolicy.json': privacyPolicy,
  'img/privacyPolicy_qq.json': privacyPolicy,
  'img/userProtocol.json': userProtocol,
  'img/userProtocol_qq.json': userProtocol,
  'img/ageTips.json': ageNotice,
  [`${ENGLISH_FILES}img/privacyPolicy.json`]: englishPolicy,
  [`${ENGLISH_FILES}img/userProtocol.json`]: englishProtocol,
  [`${ENGLISH_FILES}img/ageTips.json`]: foreignAgeNotice,
};
