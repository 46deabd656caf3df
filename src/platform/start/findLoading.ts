import { isMiniGame, isWeb } from "#core/utils/channel.ts";
import { Loading } from "./Loading.ts";

/** Loads the start-up component of this build's channel. */
export async function findLoading() {
  if (isWeb()) return new Loading();
  if (isMiniGame()) return new (await import("../miniGame/WXLoading.tsx")).WXLoading();
  return new (await import("./NativeLoading.tsx")).NativeLoading();
}
