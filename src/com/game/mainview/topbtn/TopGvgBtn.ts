import { Params } from 'app';
import { UILabelEx } from 'com/common/component/UILabelEx';
import { AllianceControl } from 'com/game/alliance/control/AllianceControl';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { textFont } from 'com/utils/fonts';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ClassUtils, Image, timer } from 'engine';
import { TopButton } from './TopButton';

const COMPETITION = 31272;
const LAST_PHASE = 13;

const texts = { signUp: 2001901, preparing: 2001902, fighting: 2001903, over: 2001904, out: 2001906, soon: 2001914 };
const ground = { skin: 'skins/skins_buttonbg.png', width: 80, height: 22, x: -8, y: 65 };
const outline = { stroke: 4, strokeColor: '#dc8911' };
const look = { font: textFont, align: 'center', color: '#ffffff', fontSize: 16, bold: true, ...outline };

/** The alliance competition's button tells its phase, and how long that still lasts. */
export class TopGvgBtn extends TopButton {
  /** End of the phase in the server's milliseconds, 0 without one. */
  declare private curTime: number;
  declare private des: string;
  /** Made when they are first needed: the time left, and the phase. */
  declare private labels: UILabelEx[];

  protected override $initFields() {
    super.$initFields();
    this.curTime = 0;
    this.des = '';
    this.labels = [];
  }

  protected override initialize() {
    super.initialize();
    if (!UIOperUtil.checkOpen(COMPETITION)) return;
    AllianceControl.ins.on('COMPETITIONINFO_INFO_UP', this, this.upGvgInfo);
    AllianceControl.ins.on('UPDATA_MAIN_INFO', this, this.upGvgInfo);
    this.upGvgInfo();
  }

  upGvgInfo() {
    const info = AllianceModel.ins.competitionInfo;
    if (!info) return;
    const phase = phaseOf(info.phase, info.qualify !== 0);
    if (phase) this.des = NoticeControl.ins.getNoticeConfig(phase.text, phase.values);
    if (phase?.isTimed) this.curTime = info.phaseEndTime.toNumber();
    timer.clear(this, this.tick);
    if (this.curTime <= ToolKit.getServerTimeMS()) return;
    timer.loop(1000, this, this.tick);
    this.tick();
  }

  override recover() {
    super.recover();
    timer.clear(this, this.tick);
    AllianceControl.ins.off('COMPETITIONINFO_INFO_UP', this, this.upGvgInfo);
    AllianceControl.ins.off('UPDATA_MAIN_INFO', this, this.upGvgInfo);
  }

  private tick() {
    const left = Math.max((this.curTime - ToolKit.getServerTimeMS()) / 1000, 0);
    if (left === 0) timer.clear(this, this.tick);
    this.addLabels();
    const [time, phase] = this.labels;
    time.text = ToolKit.timerFormat(left, 1);
    phase.text = Params.isHwPlat ? '' : this.des;
  }

  private addLabels() {
    if (this.labels.length > 0) return;
    this.addChild(Object.assign(new Image(), ground));
    const size = Params.isHwPlat ? { layoutType: '4AutoWH', width: 100 } : { width: 150 };
    const time = Object.assign(new UILabelEx(), look, { width: 90, x: -13, y: 68 });
    const phase = Object.assign(new UILabelEx(), look, size, { height: 20, x: (this.width - size.width) / 2, y: 5 });
    this.labels = [this.addChild(time), this.addChild(phase)];
  }
}

/** The competition goes on in rounds: preparation in odd phases, fights in even ones. */
function phaseOf(phase: number, isQualified: boolean) {
  const { signUp, preparing, fighting, over, out, soon } = texts;
  if (phase === 0) return { text: over, isTimed: false };
  if (phase === LAST_PHASE) return { text: over, isTimed: true };
  if (phase < 0 || phase > LAST_PHASE) return null;
  if (!isQualified) return { text: out, isTimed: phase !== 1 };
  if (phase === 1) return { text: signUp, isTimed: true };
  if (phase === 2) return { text: soon, isTimed: true };
  const half = Math.floor(phase / 2);
  return phase % 2 === 1
    ? { text: preparing, values: [half], isTimed: true }
    : { text: fighting, values: [half - 1], isTimed: true };
}

ClassUtils.register('com.game.mainview.topbtn.TopGvgBtn', TopGvgBtn);
