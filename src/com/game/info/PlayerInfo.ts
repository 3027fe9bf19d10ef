export { PlayerInfo } from './RoleInfo';
