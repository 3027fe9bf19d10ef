import { ChatControl } from 'com/game/chat/control/ChatControl';
import { isDeveloper } from 'com/game/controller/gm/isDeveloper';
import { ZkUtil } from 'com/utils/ZkUtil';
import { gaps } from 'engine';
import { type Command, CommandLine } from './Command';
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
    if (command) runAndTellGaps(command, line);
    return command !== undefined;
  }
}

/** A command can belong to a feature that is still to come. */
function runAndTellGaps({ run }: Command, line: CommandLine) {
  const missing = new Set<string>();
  gaps.met = (name) => missing.add(name);
  try {
    run(line);
  } finally {
    gaps.met = null;
  }
  if (missing.size > 0) ZkUtil.showMsg(`not built yet: ${[...missing].join(', ')}`);
}
