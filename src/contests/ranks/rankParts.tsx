/*
 * Holds the pieces that the ranking views share: list measures, score text, the player's own head,
 * the row and the zone tabs. The views spread `listBetween` into their list and return `MayorRow`
 * for its rows; both build on the same width, so rows fill the list.
 */
import { type PlayerHeadInfo, panelRoom, Tabs } from "#core/kit/index.ts";
import { RankRow, RankScore } from "#core/kit/ranks/RankRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { type Children, Node, type NodeProps, Sprite, type ToggleGroup } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { type RankType, rankTypes } from "./RankZoneM.ts";

export const listWidth = 710;

/** The size and place of a list that fills a panel, but for the room above and below it. */
export const listBetween = (above: number, below: number): NodeProps => ({
  size: [listWidth, panelRoom() - above - below],
  y: (below - above) / 2,
});

export const scoreText = (score: number, isOutput: boolean) =>
  isOutput ? i18n.t("ui_build42", { 1: formatNum(score) }) : formatNum(score);

/** The player's own head and name. */
export function ownHead() {
  // Makes a new object on each call, so callers can add rank and score without touching
  // `LoginData`.
  const { uid, name, headImg, nowAvatarFrame, gender } = LoginData;
  return { uid, name, headImg, nowAvatarFrame, gender };
}

interface RowProps {
  player: PlayerHeadInfo;
  /** 0 is not listed. */
  rank: number;
  score: string;
  scoreIcon?: string;
  /** Stands left of the score. */
  button?: Node | false;
  children?: Children;
}

const scoreWidth = 190;

/** A player's row in any of the rankings. */
export function MayorRow({ player, rank, score, scoreIcon, button, children }: RowProps) {
  // A button 88 wide gives 190 + 88 + 8 = 286. Without one the score has its 190 alone.
  const width = scoreWidth + (button ? button.width + 8 : 0);
  // Positions count from the centre: at 286 the button sits at -99 and ends at -55, the score sits
  // at 48 and starts at -47, which leaves the gap of 8.
  if (button) button.x = (button.width - width) / 2;
  const action = (
    <Node size={[width, 100]}>
      {button}
      <RankScore score={score} icon={scoreIcon} width={scoreWidth} x={(width - scoreWidth) / 2} />
    </Node>
  );
  // The name is changed in a copy, since `player` may be an entry of a reply that is drawn again.
  const head = { ...player, name: ReplaceCharEx(player.name, 12, "...") };
  const row = RankRow({ width: listWidth, rank, player: head, from: PlayerInfoFrom.FromRank, action, children });
  // The row's origin is its middle, so this is 184 from the left edge. A missing gender takes the
  // picture of 0.
  row.add(<Sprite name="Gender" src={genderUrl(player.gender ?? 0)} fit={[32, 32]} x={184 - listWidth / 2} y={-30} />);
  return row;
}

interface TabsProps extends NodeProps {
  /**
   * Takes the place of the index callback of `Tabs`; it is kept out of `rest`, which would
   * otherwise override the conversion.
   */
  onSelect: (rankType: RankType) => void;
  ref: (group: ToggleGroup) => void;
}

/** The player's zone, or all zones. */
export const ZoneTabs = ({ onSelect, ...rest }: TabsProps) => (
  <Tabs
    name="ZoneTabs"
    strings={[i18n.t("rankzone01", { 1: LoginData.myZoneId }), i18n.t("rankzone02")]}
    width={listWidth}
    onSelect={(index) => onSelect(rankTypes[index]!)}
    {...rest}
  />
);
