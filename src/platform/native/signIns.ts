/** Told with `thirdLoginSuccess`, by the way of signing in: an account, an account of another maker, or a device's id. */
export type ThirdLoginData =
  | { uid?: string; token: string; wxData?: { openid: string; unionid: string; sign: string }; userId?: string }
  | { openId: string; unionid: string }
  | string;

/** Told with `TwLoginSuccess` and `TwBindingSuccess`. */
export interface TwLoginData {
  /** Of the account at the store's maker. */
  idToken?: string;
  /** The player there, or the visitor. */
  user?: string;
  /** 1 for a visitor. */
  guest?: 1;
}
