/*
 * Builds examples of tab buttons, tab bars and the components that switch between pages. Most
 * entries are made by a helper that returns a function, so every showing gets new widgets and none
 * shares its selection with another. The helpers follow one order: create the component, give it
 * its tabs or pages, and only then select one. The window bars differ, as they read their tabs
 * from the shared CommonTabData, which bar fills beforehand.
 */
import { SelectButton } from 'com/f1/ui/SelectButton';
import { SimpleTabs } from 'com/f1/ui/SimpleTabs';
import { type IconTab, TabIconComponent } from 'com/f1/ui/TabIconComponent';
import { TabsBtnComponent } from 'com/f1/ui/TabsBtnComponent';
import { CommonTabView } from 'com/game/common/CommonTabView';
import { embeddedFrame } from 'com/ui/frameParts';
import { CommonTabData } from 'com/utils/CommonTabData';
import { Box, Image, Label, Rectangle, Tab, View } from 'engine';
import type { Groups } from './example';

const names = ['背包', '角色', '装备', '商店', '排行'];
const APPEARANCE = 31001;
const LONG_FAMILY = 99;
const SINGLE_FAMILY = 98;

const bar = (family: number, functionId: number, count: number) => () => {
  // Ids are the family times ten plus the index: family 99 with eight tabs gets 990 to 997, so 997
  // marks the last. More than ten tabs would run into the ids of the next family. The five names
  // repeat from the sixth tab on. A count of 0 adds nothing and relies on tabs the family already
  // has.
  for (let i = 0; i < count; i++) CommonTabData.ins.init(family, family * 10 + i, `sub.Gallery${i}`, [], names[i % 5]);
  const view = new CommonTabView();
  view.updateData(family, functionId, null);
  return view;
};

/** The foot of a window. */
function underWindow() {
  const foot = new Box().setSize(576, 260);
  // Shows only the part of the frame from 764 to 764 + 260 = 1024, moved up to the top of the box.
  foot.scrollRect = new Rectangle(0, 764, 576, 260);
  const frame: View = foot.addChild(View.createComp(embeddedFrame('CommonWindow1', 'win')));
  // The tab bar is looked up by its name among the frame's direct children, so it must stay on
  // that level.
  (frame.getChildByName('commtab') as CommonTabView).updateData(APPEARANCE, 31011, null);
  return foot;
}

function selectButton(label: string, props: Partial<SelectButton> = {}) {
  // Two states go with the two values in each colour string below.
  const look = { stateNum: 2, labelFont: 'FZCuYuan-M03S', labelSize: 22, labelStroke: 3 };
  const colors = { labelColors: '#d2feff,#fffcd2', labelStrokeColor: '#5386c6,#ce660a' };
  return Object.assign(new SelectButton('skins/skins_tab_style_1.png', label), look, colors, props);
}

const strip =
  (count: number, change: (strip: TabIconComponent) => void = () => {}, tab: Partial<IconTab> = {}) =>
  () => {
    const tabs = new TabIconComponent();
    tabs.iconSpace = 4;
    // Ids count from 1, one more than the index. The tab's own settings come last and can replace
    // any of these, such as the height.
    tabs.source = names.slice(0, count).map((txt, i) => ({ id: i + 1, txt, h: 56, ...tab }));
    // Runs after the source is set, since there are no tabs to select or mark before that.
    change(tabs);
    return tabs;
  };

function page(text: string) {
  const box = new Box().setSize(320, 90);
  box.addChild(Object.assign(new Image(), { skin: 'skins/name_bg.png', sizeGrid: '8,8,8,8', width: 320, height: 90 }));
  box.addChild(Object.assign(new Label(text), { x: 20, y: 30, fontSize: 24, color: '#ffffff' }));
  return box;
}

function withTabBar() {
  const box = new Box();
  // Pages are 90 high, so a bar at 100 leaves 10 pixels below them.
  const tabBar = Object.assign(new Tab('一,二,三', 'skins/skins_tabs_1.png'), { space: 6, y: 100 });
  for (const item of tabBar.items) item.stateNum = 2;
  box.addChild(tabBar);
  // map also passes an index, which page ignores.
  new SimpleTabs(box, tabBar, null, null, null, ['第一页', '第二页', '第三页'].map(page)).select(1);
  return box;
}

function withButtons() {
  const box = new Box();
  // Steps of 162 put the three buttons at 0, 162 and 324.
  const buttons = names.slice(0, 3).map((name, i) => box.addChild(selectButton(name, { x: i * 162, y: 100 })));
  const tabs = new SimpleTabs(box, null, null, buttons, null, names.slice(0, 3).map(page));
  // Size and padding are set before select, so the first selection can already use them.
  tabs.selectSize = [30, 24];
  tabs.selectPadding = ['-5,0,0,0', '-10,0,0,0'];
  tabs.select(0);
  return box;
}

const group = (props: Partial<TabsBtnComponent>) => () => {
  const box = new Box();
  const tabs = Object.assign(new TabsBtnComponent(1), { startY: 30 }, props);
  names.forEach((name, i) => {
    const shown = Object.assign(new Label(`▶ ${name}`), { fontSize: 20, color: '#ffd35c', visible: false });
    // void drops the value of the assignment, so the callback returns nothing.
    const activate = () => void (shown.visible = true);
    const deactivate = () => void (shown.visible = false);
    // Only the second button is grey, to show a tab of that kind among normal ones.
    const button = box.addChild(selectButton(name, { width: 120, height: 44, grey: i === 1 }));
    tabs.addNew(i + 1, button, { activate, deactivate });
    // The five labels lie on the same spot at the top. They stay readable because a label is
    // visible only between its activate and deactivate.
    box.addChild(shown);
  });
  // Waits until all five tabs are added, so the chosen one exists.
  tabs.activeChangeTab(3);
  return box;
};

/** What switches between the pages of a panel. */
export const tabs: Groups = {
  SelectButton: {
    normal: () => selectButton('外观'),
    selected: () => selectButton('外观', { selected: true }),
    disabled: () => selectButton('外观', { disabled: true }),
  },
  CommonTabView: {
    'three tabs': bar(APPEARANCE, 31012, 0),
    'one tab': bar(SINGLE_FAMILY, 980, 1),
    'more than fit, the last marked': bar(LONG_FAMILY, 997, 8),
    'under its window': underWindow,
  },
  TabIconComponent: {
    'as made': strip(3),
    'one tab': strip(1, (tabs) => tabs.activeChangeTab(0)),
    'two, without icons': strip(2, (tabs) => tabs.activeChangeTab(0), { hasIcon: false }),
    'three, with a red tip': strip(3, (tabs) => {
      tabs.activeChangeTab(1);
      // Id 3 is the third tab, not the one activated above, so both marks can be seen apart.
      tabs.setRedTipsById(3, true);
    }),
    'five, with strokes': strip(5, (tabs) => {
      tabs.selectedTxtStrokeColorArr = Array(5).fill('#ffffff');
      tabs.activeChangeTab(4);
    }),
  },
  SimpleTabs: { 'with a tab bar': withTabBar, 'with buttons': withButtons },
  TabsBtnComponent: {
    column: group({}),
    'columns of two': group({ lineNum: 2 }),
    row: group({ isVertical: false }),
  },
};
