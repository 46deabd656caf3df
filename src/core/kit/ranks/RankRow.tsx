import { Button, type Label, Layout, Node, type NodeProps, Sprite, use } from "#engine";
import { setName } from "../../data/names.ts";
import { LoginData } from "../../state/LoginData.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { Fit } from "../panels/Fit.ts";
import { Ground } from "../panels/Ground.tsx";
import { ComHead, type PlayerHeadInfo } from "../values/ComHead.tsx";
import { Caption, Line } from "../values/labels.tsx";

export const rankRowHeight = 124;

interface BadgeProps extends NodeProps {
  /** From 1; 0 is not listed. */
  rank: number;
  /** The text key for a rank of 0. */
  unlisted?: TextKey;
}

const hasMedal = (rank: number) => rank >= 1 && rank <= 3;

/** A medal for the first three, a number for the others. */
export function RankBadge({ rank, unlisted = "ui_rank2", ...place }: BadgeProps) {
  if (hasMedal(rank)) return <Sprite name="Medal" src={`image/comRank/rank_icon${rank}`} {...place} />;
  return (
    <Node name="Rank" size={[80, 80]} {...place}>
      {rank > 0 ? (
        <Sprite src="image/comRank/number" size={[rank > 99 ? 80 : 64, 64]}>
          <Caption string={String(rank)} y={2} outlineColor={colours.tab} components={[use(Fit, { width: 68 })]} />
        </Sprite>
      ) : (
        <Line text={unlisted} fontSize={22} align="center" maxWidth={72} color={colours.text} />
      )}
    </Node>
  );
}

interface RowProps extends BadgeProps {
  /** Gives head and name; a tap on another player's row shows their card. */
  player?: PlayerHeadInfo;
  /** Shortens the player's name to this width, in which a Chinese character counts 2. */
  nameWidth?: number;
  /** Where the head was tapped; passed on to the player card. */
  from?: number;
  /** For rankings of guilds, pets and the like: a picture of about 90 and a name, in place of `player`. */
  tile?: Node;
  title?: string;
  /** A number is written in short form. */
  score?: number | string;
  scoreIcon?: string;
  /** Stands at the right in place of the score. */
  action?: Node;
  /** Highlights the row; by default when `player` is the player. */
  isOwn?: boolean;
  /** Lets the player's own head open their card too. */
  opensOwnCard?: boolean;
}

/** A row of a ranking. Its children stand side by side under the name: a post, a grade, `RewardChip`s. */
export function RankRow(props: RowProps) {
  const { rank, unlisted, player, from, tile, title, score, scoreIcon, action, ...rest } = props;
  const { isOwn, nameWidth, opensOwnCard, children, ...place } = rest;
  const { width = 580 } = place;
  const ground = (isOwn ?? player?.uid === LoginData.uid) ? "own" : hasMedal(rank) ? rank : "plain";
  const end = action ?? (score === undefined ? null : <RankScore score={score} icon={scoreIcon} />);
  if (end) end.x = width / 2 - 18 - end.width / 2;
  const room = width - 206 - (end ? end.width + 26 : 20);

  let name!: Label;
  const words = (
    <Layout type="column" align="start" spacing={4} anchor={[0, 0.5]} x={206 - width / 2} y={2} width={room}>
      <Line ref={(label) => (name = label)} fontSize={28} color={colours.text} size={[room, 40]} overflow="cut" />
      {children && (
        <Layout type="row" align="center" spacing={8} height={36}>
          {children}
        </Layout>
      )}
    </Layout>
  );
  if (player) setName({ uid: player.uid, name: player.name ?? "" }, name, nameWidth);
  else name.string = title ?? "";
  // A head without a uid takes no taps.
  const head = player && { ...player, uid: player.uid === LoginData.uid && !opensOwnCard ? 0 : player.uid };
  const picture =
    !tile && head ? (
      <ComHead name="Head" scale={0.8} nameLabel={name} nameWidth={nameWidth} from={from} data={head} />
    ) : null;
  const showCard = () => picture?.getComponent(ComHead)?.showCard();
  const components = picture && head?.uid ? [use(Button, { onClick: showCard, pressedScale: 0.98 })] : [];
  return (
    <Node name="RankRow" size={[width, rankRowHeight]} {...place} components={components}>
      <Ground src={`image/comRank/row_${ground}`} />
      <RankBadge rank={rank} unlisted={unlisted} x={54 - width / 2} y={2} />
      <Node x={148 - width / 2} y={2}>
        {tile ?? picture}
      </Node>
      {words}
      {end}
    </Node>
  );
}

interface ScoreProps extends NodeProps {
  score: number | string;
  icon?: string;
}

/** A row's score on its plate. */
export const RankScore = ({ score, icon, width = 156, ...place }: ScoreProps) => (
  <Sprite name="Score" src="image/comRank/score" size={[width, 52]} y={2} {...place}>
    {icon && <Sprite src={icon} fit={[48, 48]} x={20 - width / 2} y={1} />}
    <Caption
      string={typeof score === "number" ? formatNum(score) : score}
      x={icon ? 18 : 0}
      fontSize={28}
      color={colours.text}
      outlineWidth={0}
      components={[use(Fit, { width: width - (icon ? 54 : 20) })]}
    />
  </Sprite>
);
