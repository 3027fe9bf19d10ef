import { ChatControl } from 'com/game/chat/control/ChatControl';
import { isDeveloper } from 'com/game/controller/gm/isDeveloper';
import { CommandLine } from './Command';
import { alwaysOpen, openToTools } from './commandOrder';

/** The developers' console. */
export class GMClientHelper {
  static EDITOR_MODE = false;
  /** Text of the file that a developer has loaded last. */
  static TEST_DATA = '';

  /** Runs a typed line. False when it is no command, as for all that ordinary players write. */
  static doGM(text: string | null | undefined): boolean {
    if (!text || !isDeveloper()) return false;
    const line = new CommandLine(text);
    const commands = ChatControl.ins.isOpenGM ? [...alwaysOpen, ...openToTools] : alwaysOpen;
    const command = commands.find(({ match }) => match(line));
    command?.run(line);
    return command !== undefined;
  }
}
