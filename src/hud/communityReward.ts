import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { claim } from "#core/flows/claim.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { isTW } from "#core/utils/channel.ts";

/** The guide `JoinDiscord` stores the state: 1 the link was followed, 2 the reward was paid. */
const joined = 1;

function claimReward() {
  if (!isTW() || services.getGuideStep?.(GuideEventType.JoinDiscord) !== joined) return;
  const onReply = () => {
    services.setGuideStep?.(GuideEventType.JoinDiscord, joined + 1);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  };
  claim(ServerMsg.player_got_discord_rewards, {}, { onReply });
}

/** Rewards a player of the "tw" channel who comes back from joining the community. */
export const communityReward: MainScreenHooks = { onOpen: claimReward, onReturn: claimReward };
