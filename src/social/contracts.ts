import type { Reply } from "#core/net/wire.ts";
import type { PlayerCard } from "#core/view/wire.ts";
import type { Label } from "#engine";
import type { PreviewLine } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    ChatView: Reply<"/chat/show-world-msg">;
    /** `nameLabel` follows when the player is given a remark. */
    PlayerInfoView: PlayerCard & { from?: string | number; nameLabel?: Label | null };
  }
  interface Events {
    RefreshChatGate: PreviewLine;
  }
}
