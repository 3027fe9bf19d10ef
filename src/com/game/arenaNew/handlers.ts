/*
 * Passes messages from the server to ArenaNewModel, with one handler class for each message type.
 * The handlers keep no state of their own and take no decisions: action gives the message to one
 * Receive method, and the model stores it, updates dots, raises events or opens screens. The
 * champion arena and its copy have separate handlers, since their messages are separate types.
 */
import { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type {
  SM_ArenaChallengeResult,
  SM_ArenaRecords,
  SM_ChangeArenaLevel,
  SM_FreshArenaTarget,
  SM_MyArenaRank,
  SM_OpenArenaKingRank,
  SM_OpenArenaRank,
  SM_PlayerArenaInfo,
} from 'com/zkProtocol/arenaNew';
import type {
  SM_ArenaChallengeResult_Copy,
  SM_ArenaRecords_Copy,
  SM_ChangeArenaLevel_Copy,
  SM_FreshArenaTarget_Copy,
  SM_MyArenaRank_Copy,
  SM_OpenArenaKingRank_Copy,
  SM_OpenArenaRank_Copy,
} from 'com/zkProtocol/newarenacopy';
import { ArenaNewModel } from './model/ArenaNewModel';

export class SM_OpenArenaRankHandler extends BaseHandler<SM_OpenArenaRank> {
  override action() {
    ArenaNewModel.ins.ReceiveOpenArenaData(this.message);
  }
}

/**
 * This message also carries the ticket count, so the model updates the challenge dot from it.
 */
export class SM_FreshArenaTargetHandler extends BaseHandler<SM_FreshArenaTarget> {
  override action() {
    ArenaNewModel.ins.ReceiveFreshArena(this.message);
  }
}

export class SM_ArenaChallengeResultHandler extends BaseHandler<SM_ArenaChallengeResult> {
  override action() {
    ArenaNewModel.ins.ReceiveFightResData(this.message);
  }
}

/**
 * The list of kings opens when this message arrives, without a further call by whoever asked for
 * it.
 */
export class SM_OpenArenaKingRankHandler extends BaseHandler<SM_OpenArenaKingRank> {
  override action() {
    ArenaNewModel.ins.ReceiveKingResData(this.message);
  }
}

export class SM_ChangeArenaLevelHandler extends BaseHandler<SM_ChangeArenaLevel> {
  override action() {
    ArenaNewModel.ins.ReceiveArenaNewStageData(this.message);
  }
}

export class SM_ArenaRecordsHandler extends BaseHandler<SM_ArenaRecords> {
  override action() {
    ArenaNewModel.ins.ReceiveRecordData(this.message);
  }
}

/**
 * Leads to the callback that setPopBtnHandler left waiting, if there is one.
 */
export class SM_MyArenaRankHandler extends BaseHandler<SM_MyArenaRank> {
  override action() {
    ArenaNewModel.ins.ReceiveMyRank(this.message);
  }
}

export class SM_OpenArenaRankCopyHandler extends BaseHandler<SM_OpenArenaRank_Copy> {
  override action() {
    ArenaNewModel.ins.ReceiveCopyOpenArenaData(this.message);
  }
}

export class SM_FreshArenaTargetCopyHandler extends BaseHandler<SM_FreshArenaTarget_Copy> {
  override action() {
    ArenaNewModel.ins.ReceiveCopyFreshArena(this.message);
  }
}

/**
 * Goes to the same method as the champion arena's result. The model has a single field for both,
 * so the later result replaces the earlier one.
 */
export class SM_ArenaChallengeResultCopyHandler extends BaseHandler<SM_ArenaChallengeResult_Copy> {
  override action() {
    ArenaNewModel.ins.ReceiveFightResData(this.message);
  }
}

export class SM_ChangeArenaLevelCopyHandler extends BaseHandler<SM_ChangeArenaLevel_Copy> {
  override action() {
    ArenaNewModel.ins.ReceiveCopyArenaNewStageData(this.message);
  }
}

export class SM_ArenaRecordsCopyHandler extends BaseHandler<SM_ArenaRecords_Copy> {
  override action() {
    ArenaNewModel.ins.ReceiveCopyRecordData(this.message);
  }
}

/** The server sends this and the next two, but no screen shows them. */
export class SM_PlayerArenaInfoHandler extends BaseHandler<SM_PlayerArenaInfo> {}

/**
 * Adds no action of its own; the model has no callback that waits for the own rank in the copy
 * arena.
 */
export class SM_MyArenaRankCopyHandler extends BaseHandler<SM_MyArenaRank_Copy> {}

export class SM_OpenArenaKingRankCopyHandler extends BaseHandler<SM_OpenArenaKingRank_Copy> {}
