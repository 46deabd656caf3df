import { callAndroid, callIos } from "./shell.ts";

/** Starts the shell's sign-in; the result arrives at the channel's own callback. */
export function gameStart() {
  callAndroid("AppActivity", "gameStart");
  callIos("gameStart:", "login");
}
