import { platform } from "#core/platform.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";

const nameWidth = 16;

/** The name and gender of the player's Facebook account; null when the app knows none or it cannot be read. */
export function socialProfile() {
  try {
    const { name, gender } = JSON.parse(platform.getFBUserInfo());
    return typeof name === "string"
      ? { name: ReplaceCharEx(name, nameWidth), gender: gender === "female" ? 0 : 1 }
      : null;
  } catch {
    return null;
  }
}
