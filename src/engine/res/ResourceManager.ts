/** Counts the memory of resources. It holds none of them: the game frees what it loaded by rules of its own. */
export class ResourceManager {
  /** Logs every change of a memory size; set from the developer console. */
  static s_print = false;
  /** All decoded pictures. */
  static readonly pictures = new ResourceManager();

  _memorySize = 0;

  /** Notes the manager on the resource; false since nothing was added. */
  addResource(resource: { resourceManager?: ResourceManager | null }): boolean {
    resource.resourceManager = this;
    return false;
  }

  addSize(change: number) {
    if (!change) return;
    if (ResourceManager.s_print) console.error(`add:${change}`);
    this._memorySize += change;
  }

  garbageCollection(reserveSize: number) {
    const sizes = `_memorySize:${this._memorySize} reserveSize:${reserveSize}`;
    console.info(`ResourceManager.garbageCollection releaseCount:0 ${sizes}`);
  }
}
