/*
 * Builds a row of the zone ranking and, for the leading places, its like button. A like goes to
 * the server, whose reply is written into the entry and `LoginData` before three events are sent.
 * The first of them makes the like buttons refresh hand and count, the last reaches the dots on
 * the tabs of `RankZoneView`.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Caption, colours, Fit, Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { Button, type Label, Node, Skeleton, use } from "#engine";
import { type ScoreType, scoreTypes } from "./RankZoneM.ts";
import { MayorRow, scoreText } from "./rankParts.tsx";
import type { RankEntry } from "./wire.ts";

const likedPlaces = 3;

/**
 * `rankDotNew` is read by position: with [0, 2] "speed" has no like left and "pet" has. A missing
 * position counts as 0.
 */
export const hasLikeLeft = (scoreType: ScoreType) => (LoginData.rankDotNew[scoreTypes.indexOf(scoreType)] ?? 0) > 0;

interface Props {
  entry: RankEntry;
  scoreType: ScoreType;
}

/** A row of the zone ranking. The first three of a zone can be liked. */
export const RankZoneItem = ({ entry, scoreType, isZone }: Props & { isZone: boolean }) => (
  <MayorRow
    player={entry}
    rank={entry.rank}
    score={scoreText(entry.score, scoreType === "speed")}
    button={isZone && entry.rank <= likedPlaces && <LikeButton entry={entry} scoreType={scoreType} />}
  />
);

/** Always active: the server refuses a like that is not allowed. The hand moves while one is left. */
function LikeButton({ entry, scoreType }: Props) {
  // Both are filled by the refs below, so `run` must not be called before the nodes are made.
  let hand!: Skeleton;
  let count!: Label;
  const run = () => {
    hand.animation = hasLikeLeft(scoreType) ? "wave" : "rest";
    count.values = { 1: entry.like };
  };
  const onClickLikes = () =>
    claim(
      ServerMsg.rank_like,
      { fid: entry.uid, type: scoreType },
      {
        onReply: ({ newLikeVal, rankDotNew }) => {
          // The server's total replaces the local one, so likes given by others meanwhile are
          // included. The entry belongs to the reply, so a row built again from it shows the new
          // number.
          entry.like = newLikeVal;
          LoginData.rankDotNew = rankDotNew;
          EventCenter.dispatchEvent(EventConst.RefreshRankZoneItemHand);
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
          EventCenter.dispatchEvent(EventConst.RefreshRankZoneToggleRed);
        },
      },
    );
  return (
    <Node
      name="BtnLike"
      size={[88, 104]}
      components={[
        use(Button, { onClick: onClickLikes, sound: null }),
        use(Follow, { events: [EventConst.RefreshRankZoneItemHand], run }),
      ]}
    >
      <Skeleton ref={(made) => (hand = made)} src="spine/rankZone/like" y={14} />
      <Caption
        name="Likes"
        ref={(label) => (count = label)}
        text="rankzone09"
        y={-32}
        fontSize={24}
        outlineColor={colours.pinkEdge}
        components={[use(Fit, { width: 92 })]}
      />
    </Node>
  );
}
