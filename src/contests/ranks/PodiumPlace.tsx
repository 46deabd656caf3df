/*
 * Draws a single podium place from its slot and, if somebody holds it, the ranking entry. The slot
 * picks the position and pictures; the entry supplies head, name, gender, score and likes. An
 * empty place keeps its pedestal and button but shows a substitute name, no gender, no score and 0
 * likes.
 */
import { Caption, ComHead, colours, Fit, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { Node, RichText, Sprite, use } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import type { RankBoardEntry } from "./wire.ts";

interface Props {
  /** 0 is the winner's. */
  slot: number;
  /** Left out for a place that nobody holds. */
  entry?: RankBoardEntry;
  isWealth: boolean;
  mayLike: boolean;
  onLike: (entry: RankBoardEntry) => void;
}

/**
 * Indexed by `slot`: 0 stands highest in the middle, 1 on the left, 2 lowest on the right. The
 * pictures count from 1, so slot 2 uses `pedestal3`.
 */
const positions = [
  { x: 0, y: 26 },
  { x: -236, y: 0 },
  { x: 236, y: -14 },
];

/** One of the first three of a ranking on their pedestal, with a like button. */
export function PodiumPlace({ slot, entry, isWealth, mayLike, onLike }: Props) {
  // Sets both the colour and whether the button reacts, so an empty place is grey and can't be
  // tapped.
  const canLike = Boolean(entry) && mayLike;
  // The player has no card of their own to open.
  const head = entry ? { ...entry, uid: entry.uid === LoginData.uid ? 0 : entry.uid } : { uid: 0 };
  const name = entry ? ReplaceCharEx(entry.name, 10, "...") : i18n.t("ui_rank3");
  // The prestige is made a string because the number 0 would count as false below and hide the
  // score; "0" is shown.
  const score = entry && (isWealth ? i18n.t("ui_rank6", { 1: formatNum(entry.speed) }) : String(entry.prestige));
  return (
    <Node name={`Podium${slot}`} {...positions[slot]}>
      <Sprite src={`image/rank/pedestal${slot + 1}`} y={-66} />
      <ComHead name="Head" y={84} from={PlayerInfoFrom.FromRank} data={head} />
      <Sprite src={`image/comRank/rank_icon${slot + 1}`} x={-62} y={120} scale={0.75} />
      {entry && <Sprite src={genderUrl(entry.gender)} fit={[36, 36]} x={46} y={44} />}
      <Caption name="Name" string={name} y={-4} fontSize={28} components={[use(Fit, { width: 190 })]} />
      {score && <RichText name="Score" string={score} y={-54} fontSize={24} color={colours.text} isOnLight />}
      <TextButton
        name="BtnLike"
        icon="image/rank/like"
        string={String(entry?.like ?? 0)}
        isSmall
        y={-118}
        colour={canLike ? "pink" : "grey"}
        ref={(button) => (button.interactable = canLike)}
        onClick={() => entry && onLike(entry)}
      />
    </Node>
  );
}
