import { isDeepStrictEqual } from 'node:util';

/** Who has brought what, so that no feature silently takes another's id, text or picture. */
export class Claims {
  private readonly owners = new Map<string, { file: string; value: unknown }>();
  private readonly clashes: string[] = [];

  /** True for the first who brings it. Others may bring the same again, but nothing else. */
  claim(what: string, file: string, value: unknown): boolean {
    const owner = this.owners.get(what);
    if (!owner) this.owners.set(what, { file, value });
    else if (!isDeepStrictEqual(owner.value, value)) this.clashes.push(`${what}: ${owner.file} and ${file} differ`);
    return !owner;
  }

  refuseClashes() {
    if (this.clashes.length > 0) throw new Error(`Claimed twice:\n${this.clashes.join('\n')}`);
  }
}
