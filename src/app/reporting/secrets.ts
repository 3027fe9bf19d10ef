const KEYS = 'token|sign|sig|openkey|password';
const IN_QUERY = new RegExp(`\\b(${KEYS})=[^&\\s"\\\\]+`, 'g');
/** Also inside a JSON text that is itself a value in JSON. */
const IN_JSON = new RegExp(`(\\\\*"(?:${KEYS})\\\\*"\\s*:\\s*)(?:(\\\\*")(.*?)\\2|[^\\s,}]+)`, 'gs');

/** The text without the values that let others log in; for everything that is logged, reported, shown or copied. */
export function maskSecrets(text: string | null | undefined): string {
  return (text ?? '')
    .replace(IN_QUERY, '$1=***')
    .replace(IN_JSON, (_, key, quote = '"') => `${key}${quote}***${quote}`);
}
