/*
 * Keeps the player's artifacts, draw counts, draw log and drawn results, and fires an event after
 * each change. The list from the server is indexed by id and by whether it is worn, then summed up
 * per quality against the configured artifacts. Screens listen to the events and read the values
 * back through the getters.
 */
import { rowsOf } from 'ResourceSystem/data/rows';
import { GameMenuControl } from 'com/game/mainview/gamemenu/GameMenuControl';
import type { Artifact, ArtifactDrawRecord } from 'com/zkProtocol/artifact';
import { EventDispatcher, single } from 'engine';
import { ArtifactCfgObj } from './ArtifactCfgObj';

const ARTIFACTS = 30028;

/** The artifacts of one quality. */
export interface QualitySummary {
  /** Of the owned ones together. */
  level: number;
  allActive: boolean;
}

type Change = 'FREE_TIMES' | 'ROLL_PREDICT' | 'WEAR' | 'INFO' | 'ROOL_LOG' | 'ROOL_RESULT';

/** The player's artifacts and his draws. */
export class ArtifactModel extends EventDispatcher<`ARTIFACR_${Change}_UPDATE`> {
  static get ins() {
    return single(ArtifactModel);
  }

  /** In the server's order. */
  artifactList: Artifact[] = [];
  rollLogList: ArtifactDrawRecord[] = [];
  private readonly byId = new Map<number, Artifact>();
  private readonly worn = new Map<number, Artifact>();
  private readonly summaries = new Map<number, QualitySummary>();
  /** Drawn, and not shown yet. */
  private readonly results: number[] = [];
  private freeDraws = 0;
  private drawsToReward = 0;

  get freeTimes(): number {
    return this.freeDraws;
  }
  set freeTimes(draws: number) {
    this.freeDraws = draws;
    // Needs the new count stored first, since cheackRed reads it.
    GameMenuControl.ins.setRed(ARTIFACTS, this.cheackRed() ? 1 : 0);
    this.event('ARTIFACR_FREE_TIMES_UPDATE');
  }
  /** Draws until the reward that is sure. */
  get nextRewardNeedTimes(): number {
    return this.drawsToReward;
  }
  set nextRewardNeedTimes(draws: number) {
    this.drawsToReward = draws;
    this.event('ARTIFACR_ROLL_PREDICT_UPDATE');
  }
  get wearArtifactNum(): number {
    return this.worn.size;
  }

  initArtifactInfo(artifacts: readonly Artifact[]) {
    // A new array, so a list that someone took earlier is not changed under them.
    this.artifactList = [];
    this.worn.clear();
    for (const artifact of artifacts) {
      this.artifactList.push(artifact);
      this.byId.set(artifact.id, artifact);
      if (!artifact.wear) continue;
      this.worn.set(artifact.id, artifact);
      // Fires once for each worn artifact while the list is still being filled; the summaries are
      // renewed only after the loop.
      this.event('ARTIFACR_WEAR_UPDATE');
    }
    // Comes before the event, so that its listeners read the new summaries.
    this.summarise();
    this.event('ARTIFACR_INFO_UPDATE');
  }
  setRollLog(records: ArtifactDrawRecord[]) {
    this.rollLogList = records;
    this.event('ARTIFACR_ROOL_LOG_UPDATE');
  }
  setRollResult(ids: readonly number[]) {
    // Adds to what is still waiting, so results of several messages pile up until they are
    // fetched.
    this.results.push(...ids);
    this.event('ARTIFACR_ROOL_RESULT_UPDATE');
  }
  /** Gives each result once. */
  getRollResultList(): number[] {
    // Empties the array in place and returns what was in it; a second call gives an empty list.
    return this.results.splice(0);
  }

  getArtifactInfoById(id: number): Artifact | undefined {
    return this.byId.get(id);
  }
  getArtiFactInfoByQuality(quality: number): QualitySummary | undefined {
    return this.summaries.get(quality);
  }
  /** The worn one with the highest id. */
  wearArtifactNo1(): Artifact | undefined {
    // With nothing worn Math.max gives -Infinity, which is no key, so the result is undefined.
    return this.worn.get(Math.max(...this.worn.keys()));
  }
  cheackRed(): boolean {
    return this.freeDraws > 0;
  }

  /**
   * Goes through all configured artifacts, so missing ones count too. With two of quality 3, one
   * owned at level 4 and one not owned, the summary is level 4 and allActive false. A quality
   * without configured artifacts gets no summary.
   */
  private summarise() {
    this.summaries.clear();
    for (const { id, quality } of rowsOf(ArtifactCfgObj.ins.artifacts)) {
      const { level, allActive } = this.summaries.get(quality) ?? { level: 0, allActive: true };
      const owned = this.byId.get(id);
      this.summaries.set(quality, { level: level + (owned?.level ?? 0), allActive: allActive && owned !== undefined });
    }
  }
}
