import { callAndroid, callIos } from "./shell.ts";

/** Lets the shell ask the player for their account; it tells the answer in the channel's own way. */
export function gameStart() {
  callAndroid("AppActivity", "gameStart");
  callIos("gameStart:", "login");
}
