/** What a tap on a task in progress does by itself; what leads the player to the work is the task's guide. */
export class BaseClickHandler {
  constructor(readonly param = '') {
    this.parseValue();
  }

  /** True when the tap was dealt with. */
  Action(): boolean {
    return true;
  }
  protected parseValue() {}
}

export class OpenUIClickHandler extends BaseClickHandler {}

export class TaskClickType {
  static CreateHandlerByType({ type, value }: { type?: string; value?: string }): BaseClickHandler {
    return type === 'OpenUI' ? new OpenUIClickHandler(value) : new BaseClickHandler(value);
  }
}
