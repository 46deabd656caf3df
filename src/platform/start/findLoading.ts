import { isMiniGame, isWeb } from "#core/utils/channel.ts";
import { Loading } from "./Loading.ts";

/** Whoever leads the player from the loading scene into the town, where this build was sold. */
export async function findLoading() {
  if (isWeb()) return new Loading();
  if (isMiniGame()) return new (await import("../miniGame/WXLoading.tsx")).WXLoading();
  return new (await import("./NativeLoading.tsx")).NativeLoading();
}
