/*
 * Builds the opening event board with four tabs: daily sign-in, chest tasks, offers and a limited
 * shop. What it shows is read from ServerOpenModel while it is built, and the screen watches four
 * of that model's events. The taps written here only call ServerOpenControl and change no row
 * themselves.
 */
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ServerOpenControl } from 'com/game/serverOpen/control/ServerOpenControl';
import { ServerOpenModel, SIGN_IN_ACTIVITY } from 'com/game/serverOpen/model/ServerOpenModel';
import { packsTab, tasksTab, timeLeft } from '../activities/tabs';
import { board, type Row, type Screen, type Screens, say, type Tab } from '../kit';

const BOX_TASKS = 1;
/**
 * Used in the note only; SendBuQian is given the day and no price, so a change here alters the
 * text alone.
 */
const MAKE_UP_DIAMONDS = 20;

const ServerOpenActivityMainPanel = board((screen) => {
  const model = screen.watch(
    ServerOpenModel.ins,
    'DoRefreshSignDatas',
    'DoRefreshXianGouShop',
    'DoInitKaiXiangYouLi',
    'DoRefreshKaiXiangYouLi',
  );
  // The day is the first item of cond: '3' becomes day 3. As a function, it builds the rows only
  // when the page is asked for.
  const days = () => model.qianDaoArr.map(({ cond }) => dayRow(Number(cond[0])));
  return {
    title: say('开服庆典', 'Opening'),
    currencies: [model.diamondItemId],
    lines: [timeLeft(screen, SIGN_IN_ACTIVITY)],
    tabs: [
      { label: say('签到', 'Sign in'), dot: model.CheckQianDaoRedPoint(), page: () => ({ rows: days() }) },
      tasksTab(screen, BOX_TASKS, { label: say('开箱有礼', 'Chests'), tasks: model.tasks ?? [] }),
      packsTab(screen, ActivityModel.ACTIVITY_TEHUIACTIVITYID, {
        label: say('特惠', 'Offers'),
        goods: model.GetTeHuiPackage(),
      }),
      limitedShop(screen),
    ],
  };
});

/**
 * A signed day is dimmed and its button disabled; the day that can be signed is marked and has a
 * live button with a dot; a missed day offers making up instead. A day in another state keeps a
 * disabled sign button.
 */
function dayRow(day: number): Row {
  const [control, model] = [ServerOpenControl.ins, ServerOpenModel.ins];
  const state = control.GetStateByDay(day);
  // The lists run in parallel: items [7, 9] with numbers [1, 5] give the rewards [7, 1] and [9,
  // 5]. A day without an entry gets no rewards instead of an error.
  const { itemArr = [], numArr = [] } = control.GetRewardById(day) ?? {};
  const isMissed = state === model.buqian;
  const isToday = state === model.canSign;
  const label = state === model.hasSign ? say('已签到', 'Signed') : say('签到', 'Sign');
  return {
    name: say(`第${day}天`, `Day ${day}`),
    rewards: itemArr.map((itemId, i) => [itemId, numArr[i]] as const),
    note: isMissed ? say(`补签需要${MAKE_UP_DIAMONDS}钻石`, `${MAKE_UP_DIAMONDS} diamonds to make up`) : undefined,
    dim: state === model.hasSign,
    chosen: isToday,
    button: isMissed
      ? { label: say('补签', 'Make up'), quiet: true, tap: () => control.SendBuQian(day) }
      : { label, enabled: isToday, dot: isToday, tap: () => control.SendSign() },
  };
}

/**
 * Takes the common packs tab, gives it its own way of buying and adds a refresh button. Goods are
 * listed by id; an id unknown to the mall drops out, since flatMap spreads an empty array to
 * nothing, and a missing list gives an empty shop.
 */
function limitedShop(screen: Screen): Tab {
  const control = ServerOpenControl.ins;
  const activityId = ActivityModel.XIANGOUACTIVITYID;
  const tab = packsTab(screen, activityId, {
    label: say('限购', 'Shop'),
    goods: ServerOpenModel.ins.refreshGoods?.flatMap((id) => MallCfgObj.ins.getItemById(id) ?? []) ?? [],
    buy: ({ id }) => control.SendMallBuy(id, 1, activityId),
  });
  const refresh = { label: say('刷新', 'Refresh'), quiet: true, tap: () => control.SendRefreshLimitMall(activityId) };
  // Wraps page instead of calling it, so the contents are still built on demand. The refresh
  // button takes the place of buttons the page may already have.
  return { ...tab, page: () => ({ ...tab.page(), buttons: [refresh] }) };
}

export default {
  'sub.serverOpenActivity.view.ServerOpenActivityMainPanel': ServerOpenActivityMainPanel,
} satisfies Screens;
