/** The payload of `thirdLoginSuccess`, by sign-in method: an account, a third-party account, or a device id. */
export type ThirdLoginData =
  | { uid?: string; token: string; wxData?: { openid: string; unionid: string; sign: string }; userId?: string }
  | { openId: string; unionid: string }
  | string;

/** The payload of `TwLoginSuccess` and `TwBindingSuccess`. */
export interface TwLoginData {
  /** The identity provider's token. */
  idToken?: string;
  /** The user id at the provider, or the guest id. */
  user?: string;
  /** 1 for a guest. */
  guest?: 1;
}
