import './f1/connect';
import './game/reddot/view/Reddot';
// Layouts find these by their names.
import './game/common/CommonTabView';
import './ui/commonAlerts';
import './ui/commonBanners';
import './ui/commonItems';
import './ui/commonWindows';
import './ui/getPopUI';

export { BaseBox } from './f1/ui/BaseBox';
export { UIManager } from './f1/ui/UIManager';
export { CommonControl } from './game/common/control/CommonControl';
export { FrameworkGlobal } from './game/f1/FrameworkGlobal';
export { LayerManager } from './game/f1/layer/LayerManager';
export { PopManager } from './game/f1/layer/PopManager';
export { GameStart as Game } from './GameStart';
export { GameLog } from './utils/GameLog';
