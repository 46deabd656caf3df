/*
 * Holds the pieces that the race's result dialogs share, so that guild cards and member rows look
 * alike in them. GuildCard asks for just the fields it draws, so a full guild entry fits as well
 * as a small object put together by the caller. MemberRow passes the props it does not use itself
 * on to RankRow.
 */
import type { Head } from "#core/data/wire.ts";
import { colours, Ground, Line } from "#core/kit/index.ts";
import { RankRow, rankRowHeight } from "#core/kit/ranks/RankRow.tsx";
import type { TextKey } from "#core/tables/TextKey.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { type Children, Node, Sprite } from "#engine";
import { GuildProxy } from "../../guild.ts";
import { PostBadge } from "../../members/PostBadge.tsx";
import type { GuildPosition } from "../../wireRules.ts";
import type { RaceGuildInfo } from "../wire.ts";

/**
 * Leaves 30 on each side in a dialog 680 wide.
 */
export const listWidth = 620;

/**
 * Without the cast the anchor would be typed as a number array of any length, not as a pair.
 */
const left = { x: -180, anchor: [0, 0.5] as [number, number] };

interface CardProps {
  guild: Pick<RaceGuildInfo, "id" | "name" | "icon">;
  /**
   * Also sets the card's shape: with scores it is 180 high and its upper part moves up to 26,
   * which makes room for the figures at -54; without them it is 130 high.
   */
  scores?: Pick<RaceGuildInfo, "score" | "averageScore">;
  children?: Children;
}

/** A guild's flag, name and id, and below them its scores. */
export const GuildCard = ({ guild, scores, children }: CardProps) => (
  <Node name="Guild" size={[listWidth, scores ? 180 : 130]}>
    <Ground src="image/kit/row" />
    <Node y={scores ? 26 : 2}>
      <Sprite name="Flag" src={GuildProxy.getGuildIcon(guild.icon)} fit={[96, 96]} x={-242} />
      <Line name="Name" string={guild.name} fontSize={32} color={colours.text} {...left} y={20} />
      <Line string={`ID:${guild.id}`} fontSize={24} {...left} y={-22} />
      {children}
    </Node>
    {scores && [
      <Figure text="guildMatch20" value={scores.score} x={-150} />,
      <Figure text="guildMatch21" value={scores.averageScore} x={190} />,
    ]}
  </Node>
);

/**
 * The label ends at x and the number starts there, so the two stay joined at one point however
 * long either of them gets.
 */
const Figure = ({ text, value, x }: { text: TextKey; value: number; x: number }) => (
  <Node x={x} y={-54}>
    <Line text={text} anchor={[1, 0.5]} />
    <Line string={String(value)} font="Title" fontSize={30} color={colours.text} anchor={[0, 0.5]} />
  </Node>
);

interface MemberProps {
  member: Head & { position: GuildPosition };
  /**
   * Counts from 0 and is shown as index + 1, so the order of the list passed in is the ranking.
   */
  index: number;
  score?: number;
  nameWidth?: number;
  /** Stands at the right when there is no score. */
  action?: Node;
  children?: Children;
}

/** A member with their place, gender and post. */
export const MemberRow = ({ member, index, children, ...rest }: MemberProps) => (
  <RankRow rank={index + 1} player={member} width={listWidth} height={rankRowHeight} {...rest}>
    <Sprite src={genderUrl(member.gender)} fit={[28, 28]} />
    <PostBadge position={member.position} />
    {children}
  </RankRow>
);
