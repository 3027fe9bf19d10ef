export class ResourceUtil {
  /** The amount of a currency in a price or reward, whose entries have the form "name:amount". */
  static getCurrency(entries: readonly { type: string; value: string }[] | null | undefined, currency: string): number {
    for (const { type, value } of entries ?? []) {
      const [name, amount] = type === 'Currency' ? value.split(':') : [];
      if (name === currency) return Number.parseFloat(amount);
    }
    return 0;
  }
}
