/** Raised on `FlashSaleControl`. */
export class FlashSaleEvent {
  static readonly ON_INFO_CHANGE = 'ON_INFO_CHANGE';
}
