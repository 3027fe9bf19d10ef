export class JobUtil {
  /** The job that a branch of it belongs to; there are no branches now. */
  static GetBaseBranchJob(job: number): number {
    return 1000 * Math.floor(job / 1000) + (job % 1000);
  }
}
