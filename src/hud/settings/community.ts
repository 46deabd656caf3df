import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { claim } from "#core/flows/claim.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { isTW } from "#core/utils/channel.ts";
import { openPage } from "#platform/openPage.ts";

/** The guide `JoinDiscord` stores how far the player is: the link was followed, the reward was paid. */
const [joined, paid] = [1, 2];
const stateOfVisit = () => services.getGuideStep?.(GuideEventType.JoinDiscord);

function keepState(state: number) {
  services.setGuideStep?.(GuideEventType.JoinDiscord, state);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export const hasCommunity = () => Boolean(LoginData.envConf.discordURL);
export const isCommunityUnvisited = () => hasCommunity() && stateOfVisit() === 0;

/** The main screen claims the reward when the player comes back. */
export function visitCommunity() {
  const { discordURL } = LoginData.envConf;
  if (isCommunityUnvisited()) keepState(joined);
  openPage(discordURL);
}

function claimReward() {
  if (!isTW() || stateOfVisit() !== joined) return;
  claim(ServerMsg.player_got_discord_rewards, {}, { onReply: () => keepState(paid) });
}

/** Rewards a player of the "tw" channel who comes back from joining the community. */
export const communityReward: MainScreenHooks = { onOpen: claimReward, onReturn: claimReward };
