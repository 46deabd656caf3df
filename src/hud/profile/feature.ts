import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";

/** The player's name, figure, head and avatar frame. */
export const profile: Feature = {
  name: "profile",
  dots: { avatarFrame: () => Boolean(LoginData.avatarFrameDot) },
  pushes: { "avatarFrame:dot": () => DataProxy.light(LoginData, "avatarFrameDot") },
};
