import type { Rewards } from "#core/data/wire.ts";
import type { Handlers } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import type { TextKey } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { festivalFrames, frames, prizeFrames } from "./tables/profile.ts";

const frameIds = Array.from({ length: frames.count }, (_, index) => index + 1);

function owns({ player: { bag, vipUntil } }: Visit, id: number) {
  if (id === frames.plain || bag[`avatarFrame${id}`]) return true;
  return id === frames.vip ? vipUntil !== 0 : id === frames.lastingVip && vipUntil === -1;
}

/** A frame as a reward; nothing for a player who has it. */
export const newFrame = (visit: Visit, id: number): Rewards => (owns(visit, id) ? {} : { [`avatarFrame${id}`]: 1 });

/** The frame that a place in a contest wins, if any. */
export function frameFor(visit: Visit, contest: keyof typeof prizeFrames, place: number): Rewards {
  const { id, upTo } = prizeFrames[contest];
  return place <= upTo ? newFrame(visit, id) : {};
}

/** Whether a frame has come since the player last looked, or the VIP card that brings it is on trial. */
function isNew(visit: Visit, id: number) {
  const { account, vipTrial } = visit.player;
  if (owns(visit, id)) return !account.seenFrames.includes(id);
  return id === frames.vip && vipTrial.endsAt > visit.now && !vipTrial.isFrameSeen;
}

export const avatarFrameDot = (visit: Visit) => flagOf(frameIds.some((id) => isNew(visit, id)));

export const frameHandlers = {
  "/player/show-avatar-frames": (visit) => {
    const owned = frameIds.filter((id) => owns(visit, id));
    const others = frameIds.filter((id) => !owned.includes(id) && !festivalFrames.includes(id));
    // A new frame shall be seen without scrolling.
    const avatarFrameList = [...owned, ...others].map((id) => ({
      id,
      unlock: flagOf(owns(visit, id)),
      dot: flagOf(isNew(visit, id)),
      name: `ui_frameName${id}` as TextKey,
      des: `ui_frameDes${id}` as TextKey,
    }));
    const { account, vipTrial } = visit.player;
    account.seenFrames = owned;
    vipTrial.isFrameSeen = vipTrial.endsAt > 0;
    return { avatarFrameList };
  },

  "/player/choose-avatar-frame": (visit, params) => {
    const id = whole(params.id, 1, frames.count);
    if (!owns(visit, id)) throw new Refusal("ui_frame6");
    visit.player.account.frame = id;
    return { nowAvatarFrame: id };
  },
} satisfies Handlers;
