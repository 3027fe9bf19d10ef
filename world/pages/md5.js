// The digest under the name that pages and older scripts call it by; the launcher brings it.
globalThis.hex_md5 = (text) => app.md5(text);
