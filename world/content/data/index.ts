import type { SourceTables } from '../tables';
import { battleTables } from './battle';
import { equipmentTables } from './equipment';
import { figureTables } from './figures';
import { functionTables } from './functions';
import { guideTables } from './guides';
import { itemTables } from './items';
import { noticeTables } from './notices';
import { playerTables } from './player';
import { sceneTables } from './scene';
import { soundTables } from './sounds';
import { systemTables } from './system';
import { taskTables } from './tasks';
import { valueTables } from './values';

/** All sources. Several may bring rows of one table. */
export const sources: SourceTables[] = [
  battleTables,
  equipmentTables,
  figureTables,
  functionTables,
  guideTables,
  itemTables,
  noticeTables,
  playerTables,
  sceneTables,
  soundTables,
  systemTables,
  taskTables,
  valueTables,
];
