import type { TwLoginData } from "./signIns.ts";

declare module "#core/feature.ts" {
  interface Events {
    onInitSuccess: unknown;
    /** The player's id and token, joined by "===". */
    onLoginSuccess: string;
    /** The shell's account data; the channel's entry in `roads` reads it. */
    thirdLoginSuccess: unknown;
    googleLoginSuccess: unknown;
    TwLoginSuccess: TwLoginData;
    TwBindingSuccess: { idToken: string; user: string };
    RefreshTWLoadUI: boolean | undefined;
  }
}
