/** A file that is to be fetched in the background. */
export class ResConfigVo {
  constructor(
    /** 1 an atlas or a JSON file, 2 a skeleton, 3 a picture. */
    public type = 0,
    public url: string | null = null,
  ) {}
}
