import type { PlayerCard } from "#core/view/wire.ts";
import type { Label } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    /** `nameLabel` follows when the player is given a remark. */
    PlayerInfoView: PlayerCard & { from?: number; nameLabel?: Label | null };
  }
}
