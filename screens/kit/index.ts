/** The kit for declared screens. `description.ts` lists what a board can show, `Visit.ts` what it can do. */
export { attrText } from './attrText';
export { board, dialog, OVER_MAIN, OVER_THAT, type Screen, type Screens } from './board';
export type { Block, Button, Description, Head, Page, Row, Tab, Tile } from './description';
export { isLit } from './dots';
export type { Goods } from './goods';
export {
  amount,
  choice,
  costs,
  diamonds,
  drawn,
  levelText,
  log,
  moment,
  priced,
  ranking,
  result,
  rewards,
  stepper,
  toggle,
  track,
} from './readyMade';
export { say } from './say';
