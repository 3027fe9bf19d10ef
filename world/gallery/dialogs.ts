/*
 * Collects dialogs, keypads, loading screens and window frames as named functions that open them.
 * The exported record goes from group to example to opener, and a dialog or panel is not created
 * until its opener is called. Small helpers fill in common settings, so that an entry states just
 * what sets it apart. Answers go to the console.
 */
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BaseBoxCommonUiHelper } from 'com/f1/ui/BaseBoxCommonUiHelper';
import { InputBox } from 'com/f1/ui/InputBox';
import { MenuBox } from 'com/f1/ui/MenuBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { CueParams } from 'com/game/f1/ui/vo/CueParams';
import { InputNumVO } from 'com/game/f1/ui/vo/InputNumVO';
import { LoadingControl } from 'com/game/mapLoading/LoadingControl';
import { embeddedFrame } from 'com/ui/frameParts';
import { ClassUtils, Handler, type View } from 'engine';

const question = '确定花费<font color="#ffd35c">200钻石</font>扩充背包吗？';
/**
 * Eight copies make the text long enough to show how a dialog deals with too much of it.
 */
const story = '森林深处的铁匠铺重新开张了。带上矿石与宝石，就能打造属于自己的装备。<br/>'.repeat(8);

/**
 * Null and undefined are logged as an empty text, but 0 and false still appear as themselves.
 */
const tell = (what: string) => Handler.create(null, (value?: unknown) => console.log(what, value ?? ''));

function ask(settings: Partial<CueParams>) {
  // The settings come last and so win over the defaults. The handlers are made anew for each
  // dialog.
  const params = { str: question, yesFun: tell('yes'), noFun: tell('no'), ...settings };
  // Copied onto a real CueParams, so that fields not mentioned here keep the defaults of that
  // class.
  FrameworkGlobal.popmanager.cue(Object.assign(new CueParams(), params));
}

function askForNumber(settings: Partial<InputNumVO>): InputNumVO {
  const caller = {};
  const changeCallBackFunc = (num: number) => console.log('typed', num);
  const closeCallBackFunc = (num: number) => console.log('number', num);
  // Accepts numbers from 1 to 999 and starts at 1, unless the settings say otherwise.
  const asked = { caller, changeCallBackFunc, closeCallBackFunc, maxNum: 999, minNum: 1, curNum: 1 };
  return Object.assign(new InputNumVO(), asked, settings);
}

/** An empty panel in one of the common frames. */
function openFrame(layout: string) {
  // Declared inside the function because the layout sits in a static field: a class shared by all
  // frames could hold just one layout at a time.
  class FramePanel extends BaseBox {
    /**
     * The frame's name decides the variant: CommonAlertCom gets alert1, CommonWindow3 gets win.
     */
    static override uiView = {
      type: 'BaseBox',
      props: { width: 576, height: 1024 },
      child: [embeddedFrame(layout, layout.startsWith('CommonAlert') ? 'alert1' : 'win')],
    };
    override onFirstLoad() {
      BaseBoxCommonUiHelper.setTips(this, story);
    }
  }
  const panel = new FramePanel();
  panel.layerKind = 300;
  panel.title = layout.includes('Window') ? '装备' : '确认出售';
  panel.open();
}

/** A cell or screen that panels place themselves, in the middle of the view. */
function showPart(layout: string) {
  // The class is found by its name, so SkillItem becomes com.ui.SkillItemUI. A misspelt entry in
  // the list shows up when it is opened, not when the code is compiled.
  const part: View = ClassUtils.create(`com.ui.${layout}UI`);
  const holder = new BaseBox();
  // The holder takes the part's size, so the box that opens is as large as what it shows.
  holder.setSize(part.width, part.height);
  holder.layerKind = 300;
  holder.addChild(part);
  holder.open();
}

/**
 * The numbers are written out because they have a gap: 17 to 19 are left out.
 */
const windows = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 20, 21].map((n) => `CommonWindow${n}`);
// biome-ignore format: a table
const parts = [
  'CommonMissionEnd', 'FailGoItem', 'PlayerLevelTitleItem', 'RoleHeadItem', 'SkillItem', 'SoulSpiritSkillItem',
  'GetPopBox', 'GetPopItem',
];
/**
 * Turns a list of names into entries of the record below. The name is bound now, but open runs
 * when the entry is chosen.
 */
const openers = (names: readonly string[], open: (name: string) => void) =>
  Object.fromEntries(names.map((name) => [name, () => open(name)]));

/** Dialogs and windows, opened as features open them. */
export const dialogs: Record<string, Record<string, () => void>> = {
  'Confirm dialog': {
    // Shows the defaults of ask; the entries after it each change a few settings.
    question: () => ask({}),
    "don't ask again": () => ask({ hasCheck: true, key: 'gallery' }),
    'only a yes': () => ask({ btnMode: 1, str: '功能暂未开放' }),
    'yes on the left': () => ask({ btnMode: 5 }),
    'title as text': () => ask({ titleLabel: '系统' }),
    'what it costs': () => ask({ hasCostBox: true, costIconPath: 'skins/i1.png', costStr: '200' }),
    'long text': () => ask({ str: story, isTextNeedScroll: true, txtAlign: 'left' }),
    'too long text': () => ask({ str: story }),
    'top and bottom lines': () =>
      ask({ topTxt: '今日剩余次数：3', isShowBottomTxtTip: true, bottomTxt: '每日零点重置' }),
    'confirms by itself': () => ask({ autoYesFunTime: 5 }),
    'buttons that wait': () => ask({ grayTime: 3, grayTimeToCancel: 6 }),
  },
  'Text and choice': {
    text: () => InputBox.openInputBox('修改昵称', '阿青', tell('text'), tell('cancelled'), 8),
    // Choosing and cancelling have handlers of their own, so the console tells them apart.
    choice: () => MenuBox.openMenuBox(['查看资料', '添加好友', '邀请组队', '拉黑'], tell('chosen'), tell('cancelled')),
    'long choice': () =>
      MenuBox.openMenuBox(
        Array.from({ length: 20 }, (_, i) => `第${i + 1}章`),
        tell('chosen'),
        null,
      ),
  },
  Keypads: {
    // Both sizes of keypad take the same kind of settings; what differs is the method of the
    // manager that opens them.
    large: () => FrameworkGlobal.popmanager.openInputNumPanel(askForNumber({ x: 288, y: 400 })),
    'large, at the lower left': () => FrameworkGlobal.popmanager.openInputNumPanel(askForNumber({ x: 60, y: 800 })),
    small: () => FrameworkGlobal.popmanager.openInputNumPanel2(askForNumber({ x: 180, y: 400 })),
    'small, beyond the edge': () =>
      FrameworkGlobal.popmanager.openInputNumPanel2(askForNumber({ x: 500, y: 400, face: 1, needFixX: true })),
  },
  'Loading screens': {
    'into a dungeon': () => LoadingControl.ins.OpenMainDugeonProView(1),
    'feature screens': () => ModuleUtil.ins.openLoadingView(),
  },
  Windows: openers(windows, openFrame),
  Alerts: openers(['CommonAlert2', 'CommonAlert3', 'CommonAlertCom'], openFrame),
  Parts: openers(parts, showPart),
};
