// The inflater under the name that the launcher waits for; the engine brings it.
globalThis.Zlib = {
  Inflate: class {
    constructor(data) {
      this.data = data;
    }

    decompress() {
      const buffer = new engine.ByteBuffer(this.data);
      buffer.inflate();
      return buffer.toBytes();
    }
  },
};
