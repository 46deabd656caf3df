/** A purchase as the store reports it, with its signature. */
export interface StorePurchase {
  originalJson: string;
  signature: string;
}

/** What the store's steps lead to. The shell calls at any time, also before the town is open. */
export interface ShellPurchases {
  createOrder(order: unknown): void;
  payGetRewards(purchase: StorePurchase): void;
  payLog(text: string): void;
  payOver(result: unknown): void;
  /** Asks the store for its prices. */
  getProductConfFromGooglePlay(): void;
  /** The goods as the store describes them. */
  goodsInfo(goods: unknown[]): void;
  checkOrder(orderId: string): void;
  checkOrderOnWXApp(orderId: string): void;
  googleCreateDispatch(purchase: StorePurchase): void;
  googlePaySignSend(purchaseToken: string, orderId: string): void;
  twIosDispatch(order: string, receipt: string): void;
  zrIosDispatch(): void;
}

declare module "#core/feature.ts" {
  interface Services {
    /** Of the shop, for the native shells. */
    purchases: ShellPurchases;
  }
}
