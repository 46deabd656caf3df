import type { TwLoginData } from "./signIns.ts";

declare module "#core/feature.ts" {
  interface Events {
    onInitSuccess: unknown;
    /** The player's id and token, joined by "===". */
    onLoginSuccess: string;
    /** What the channel's shell knows of the player. Its road reads it. */
    thirdLoginSuccess: unknown;
    googleLoginSuccess: unknown;
    TwLoginSuccess: TwLoginData;
    TwBindingSuccess: { idToken: string; user: string };
    RefreshTWLoadUI: boolean | undefined;
  }
}
