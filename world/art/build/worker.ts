import { buildFont } from '../fonts/fonts';
import { buildSound } from '../sounds/list';

/** What takes long and needs no pictures: fonts and sounds, computed in processes of their own. */
export type Task = { font: [family: string, weight: number, isWhole: boolean] } | { sound: string };

const run = (task: Task) => ('font' in task ? buildFont(...task.font) : buildSound(task.sound));

process.on('message', async (task: Task) => {
  try {
    process.send?.({ data: await run(task) });
  } catch (error) {
    process.send?.({ error });
  }
});
