/*
 * Draws one row of a list of ways to get more, and settles what a tap on it does. A row is locked
 * by prestige, an advert to watch, or a link to another screen, and the lock is tested first. An
 * advert goes through `advert` to `claimOffer`, whose reply replaces `LoginData.resourcePops` and
 * asks for a redraw, so the counter shown comes from the server's answer. The `EarnedReward` of a
 * row is kept in a module map, so each redraw gets the same object again.
 */
import { Layout } from "#engine";
import { EarnedReward, type VideoRewardType } from "../../data/earned.ts";
import type { ResourceOffer } from "../../data/wire.ts";
import { EventCenter } from "../../EventCenter.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { VideoButton } from "../../kit/buttons/VideoButton.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Line, Name } from "../../kit/values/labels.tsx";
import { services } from "../../plugins.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { i18n } from "../../text/i18n.ts";
import { isForeverVip } from "../../utils/vip.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { claim } from "../claim.ts";
import { DataProxy } from "../DataProxy.ts";

/** The `type` of a video row. */
const video = 3;

/** How many adverts of a row the player has been paid for today. */
function countOf(id: number) {
  // The id alone does not settle the match: a row of another type with the same id is passed over.
  // A row that is gone, or has no `cnts`, counts as 0.
  const ways = Object.values(LoginData.resourcePops).flatMap(({ list = [] }) => list);
  return ways.find((way) => way.type === video && way.id === id)?.cnts?.[0] ?? 0;
}

/** By row; they outlive the view. */
const earned = new Map<number, EarnedReward>();

function watched(id: number) {
  // The callback looks the count up on each call, so it sees the `resourcePops` of the latest
  // reply and not those at creation.
  const reward = earned.get(id) ?? new EarnedReward(() => countOf(id));
  earned.set(id, reward);
  return reward;
}

interface Props {
  way: Partial<ResourceOffer>;
  /** Called before the row navigates away. */
  onLeave?: () => void;
}

/** One way to get more of something: a place to go to, or an advert to watch. */
export function GetResourceItem({ way, onLeave }: Props) {
  const { type, icon, title, des, btnName = "", goto = "", needPrestige = 0, cnts = [] } = way;
  // Reaching the number is enough: a row that needs 30 is locked at 29 and open at 30. Without
  // `needPrestige` a row counts as needing 0.
  const isLocked = needPrestige > LoginData.prestige;
  const [done = 0, limit = 0] = cnts;
  // With `cnts` of [2, 5] the row has adverts left, with [5, 5] it is used up. Missing `cnts` give
  // 0 of 0, which also counts as used up.
  const isUsedUp = done >= limit;
  const isVideo = type === video;
  const canDouble = isVideo && !isLocked && (services.canBuyLifeVip?.() ?? false);
  const tell = () => TipDefeat.show(i18n.t("get_resource03", { 1: needPrestige }));
  const leave = () => {
    onLeave?.();
    DataProxy.gotoAimNew(goto);
  };
  // An open video row gets no tap of its own, so only its buttons react; the other rows do the
  // same as their button wherever they are touched.
  const onClick = isLocked ? tell : isVideo ? undefined : leave;
  const renderAction = () => {
    if (isLocked)
      return <TextButton text="ui_unlock27" values={{ 1: needPrestige }} isSmall colour="grey" onClick={tell} />;
    if (isVideo) return advert(way, { canDouble, isUsedUp });
    return <TextButton name="BtnGo" string={String(btnName)} isSmall colour="orange" onClick={leave} />;
  };
  return (
    <ItemRow
      size={[590, canDouble ? 190 : 158]}
      colour={isLocked ? "grey" : undefined}
      tile={<Tile src={isLocked ? "image/kit/lock" : `image/${icon}`} colour={isLocked ? "grey" : "green"} />}
      action={renderAction()}
      onClick={onClick}
    >
      <Name string={isVideo ? `${title} (${done}/${limit})` : title} />
      <Line string={des} />
    </ItemRow>
  );
}

function advert(
  { id = 0 }: Partial<ResourceOffer>,
  { canDouble, isUsedUp }: { canDouble: boolean; isUsedUp: boolean },
) {
  // Both buttons of the row ask this first. On a used-up row it shows a toast and returns false,
  // which also keeps `VipButton` from navigating, as that stops on exactly false.
  const mayWatch = () => {
    if (isUsedUp) TipDefeat.show(i18n.t("ui_jigsaw14"));
    return !isUsedUp;
  };
  return (
    <Layout type="column" spacing={6} width={170}>
      <VideoButton
        name="BtnVideo"
        text={isForeverVip() ? "ui_main65" : "ui_shop88"}
        size={[170, 80]}
        tag={ServerMsg.merge_action}
        grey={isUsedUp}
        mayWatch={mayWatch}
        earned={watched(id)}
        onReward={(rewardType) => claimOffer(id, rewardType)}
      />
      {canDouble && <VipButton onClick={mayWatch} grey={isUsedUp} />}
    </Layout>
  );
}

/** Opens the VIP page; VIPs get twice the reward. */
export const VipButton = ({ onClick, grey }: { onClick?: () => boolean; grey?: boolean }) => (
  <TextButton
    name="BtnVip"
    text="ui_main65"
    icon="image/comIcon/comIcon_vipDay"
    isSmall
    colour="yellow"
    grey={grey}
    size={[170, 72]}
    onClick={() => onClick?.() !== false && DataProxy.gotoAimNew("privilege0_hand")}
  />
);

/**
 * Nothing changes until the reply is in. The new `resourcePops` must be stored before the event
 * goes out, because the redraw reads its rows and counts from there.
 */
function claimOffer(id: number, rewardType: VideoRewardType) {
  claim(
    ServerMsg.player_got_resource_pop_rewards,
    { id, rewardType },
    {
      onReply: (reply) => {
        watched(id).done();
        LoginData.resourcePops = reply.resourcePops;
        EventCenter.dispatchEvent(EventConst.RefreshGetResource);
      },
    },
  );
}
