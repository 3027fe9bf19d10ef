// First, because it loads the features in an order in which every class is there before those that extend it.
import './f1/fillLate';
import { ClassUtils, folderOf, publish } from 'engine';
import { Game } from './Game';
import { GameStart } from './GameStart';
import { modules } from './modules';

// The launcher starts `com.Game`, which inherits what the client asks of `Game`.
ClassUtils.register('com.Game', GameStart);
ClassUtils.register('com.GameEdition', Game);

const packageOf = (path: string) => folderOf(path).replace(/^ResourceSystem/, 'com.Corvale.ResourceSystem');

/** The global `com`: every class by its full name, and the files from which the screens' script takes its imports. */
export default publish({ modules }, modules, packageOf);
