import { EliteMonsterModel } from 'com/game/elitemonster/model/EliteMonsterModel';
import { type SM_LotteryDraw, SM_LotteryDrawInfo } from 'com/zkProtocol/lotterydraw';
import { EventDispatcher, single } from 'engine';

type LotteryEvents = 'REQ_LOTTERY_DRAW' | 'RESP_LOTTERY_DRAW' | 'RESP_LOTTERY_DRAW_BACK';

/**
 * The state of every draw, by the id of its function. "RESP_LOTTERY_DRAW" follows each change, "RESP_LOTTERY_DRAW_BACK"
 * only the answer to a draw; both carry the message. "REQ_LOTTERY_DRAW" tells the id when a draw is asked for.
 */
export class LotteryModel extends EventDispatcher<LotteryEvents> {
  static get ins() {
    return single(LotteryModel);
  }

  readonly lotteryInfos: Record<number, SM_LotteryDrawInfo | undefined> = {};
  /** Screens may read it, but nothing enters it: what the player has picked is a parameter of the draw. */
  readonly wishObj: Record<number, number | undefined> = {};

  updateLotteryInfo(info: SM_LotteryDrawInfo) {
    this.lotteryInfos[info.functionId] = info;
    this.event('RESP_LOTTERY_DRAW', info);
  }
  respLotteryDraw(answer: SM_LotteryDraw) {
    const info = (this.lotteryInfos[answer.functionId] ??= new SM_LotteryDrawInfo());
    info.functionId = answer.functionId;
    info.eggsMap = answer.eggsMap;
    info.paramMap = answer.paramMap;
    EliteMonsterModel.ins.isLotteryReward = true;
    this.event('RESP_LOTTERY_DRAW', answer);
    this.event('RESP_LOTTERY_DRAW_BACK', answer);
  }

  getLotteryInfo(functionId: number): SM_LotteryDrawInfo | undefined {
    return this.lotteryInfos[functionId];
  }
  /** A parameter of a draw as a whole number; 0 when there is none. */
  getParam(functionId: number, key: string): number {
    return Number.parseInt(this.lotteryInfos[functionId]?.paramMap.get(key) ?? '', 10) || 0;
  }
  /** The prize that the player has picked; 0 for none. */
  getLotterySelIdByActId(functionId: number): number {
    return this.getParam(functionId, 'SELF_PICK');
  }
}
