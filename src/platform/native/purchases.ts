/** A purchase as the store reports it, with its signature. */
export interface StorePurchase {
  originalJson: { productId: string };
  signature: string;
}

export interface StoreGoods {
  productId: string;
  /** With its currency: "HK$38.00". */
  price: string;
  /** In millionths of the currency. */
  priceCode: number;
}

/** Handlers for the store's callbacks. The shell calls at any time, also before the town is open. */
export interface ShellPurchases {
  createOrder(purchase: StorePurchase): void;
  payGetRewards(purchase: StorePurchase): void;
  payLog(text: string): void;
  payOver(result: unknown): void;
  /** Asks the store for its prices. */
  getProductConfFromGooglePlay(): void;
  /** The goods as the store describes them. */
  goodsInfo(goods: StoreGoods[]): void;
  checkOrder(orderId: string): void;
  checkOrderOnWXApp(orderId: string): void;
  googleCreateDispatch(purchase: StorePurchase): void;
  googlePaySignSend(purchaseToken: string, orderId: string): void;
  twIosDispatch(order: string, receipt: string): void;
  zrIosDispatch(): void;
}

declare module "#core/feature.ts" {
  interface Services {
    /** Provided by the shop for the native shells. */
    purchases: ShellPurchases;
  }
}
