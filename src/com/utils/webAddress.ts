/** A text from other players as an address that can be opened or fetched; null unless it is one of the web. */
export function webAddress(text: string | null | undefined): string | null {
  try {
    const { protocol, href } = new URL(text ?? '');
    return protocol === 'http:' || protocol === 'https:' ? href : null;
  } catch {
    return null;
  }
}
