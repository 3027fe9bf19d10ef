import { late } from 'com/f1/late';
import { Browser, stage, Text } from 'engine';
import { ToolKit } from './ToolKit';

const mostLines = 16;

/** Where the game writes its diagnostic lines: the developer's console, or the in-game log panel while that is open. */
export class GameLog {
  /** Set by whoever opens the panel. */
  static isOpenGameLog = false;
  /** The lines of the on-screen trace, oldest first. */
  static content: string[] = [];
  static label: Text | null = null;

  static log(text: string) {
    if (GameLog.isOpenGameLog) late.ChatControl?.ins.addForceGameLog(text);
    else console.log(text);
  }
  static error(text: string) {
    if (GameLog.isOpenGameLog) late.ChatControl?.ins.addForceGameLog(text);
    else console.error(text);
  }
  static logTest(text: string) {
    console.log(`${ToolKit.timeFormat3(Browser.now())}：${text}`);
  }

  /** The trace on the screen keeps its text until the next line. */
  static clearScreen() {
    GameLog.content = [];
  }

  /** Adds a line to the trace, which shows the newest first and stands above everything else. */
  static traceToScreen(text: string) {
    GameLog.content = [...GameLog.content, text].slice(-mostLines);
    GameLog.label ??= createLabel();
    GameLog.label.text = GameLog.content.reduceRight((lines, line) => `${lines}${line}\n`, '');
    stage.addChild(GameLog.label);
  }
}

function createLabel(): Text {
  const label = new Text();
  label.color = '#00ff00';
  label.font = 'FZZhunYuan-M02S';
  label.fontSize = 18;
  label.pos(47, 10);
  return label;
}
