export { GameLog } from './utils/GameLog';
