import type { long } from 'com/common/connect/utils/long';

/** Somebody on another server whom a line is meant for. */
export class ChatCrossServerInfo {
  constructor(
    public playerId: long | null = null,
    public serverId = 0,
  ) {}
}
