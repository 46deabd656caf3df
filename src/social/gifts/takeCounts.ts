import { JigsawProxy } from "#games/jigsaw/JigsawProxy.ts";
import { SlingshotProxy } from "#games/slingshot/SlingshotProxy.ts";
import type { GiftCounts } from "../chat/wire.ts";

/** Stores what the player holds after gifts were made, taken or returned. */
export function takeCounts({ jigsaws, slingshotBags }: GiftCounts) {
  JigsawProxy.refreshJigsawData({ jigsaws });
  if (slingshotBags) SlingshotProxy.takeBags(slingshotBags);
}
