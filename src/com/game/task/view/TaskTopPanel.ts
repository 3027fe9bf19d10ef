import { type Box, ClassUtils, pending, View } from 'engine';

/** The bar that leads through the main tasks. */
export class TaskTopPanel extends View {
  /** Where the pointing hand plays. */
  declare effHand: Box;

  onOpen(): void {
    return pending('TaskTopPanel.onOpen');
  }
}

ClassUtils.register('com.game.task.view.TaskTopPanel', TaskTopPanel);
