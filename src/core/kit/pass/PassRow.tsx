import { Button, Node, ProgressBar, Sprite, use } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import { colours } from "../../utils/colours.ts";
import { handleRewardsToArray } from "../../utils/rewards.ts";
import { claimState } from "../claims/claimState.ts";
import { Glow, Twinkle } from "../effects/Glow.tsx";
import { Fit } from "../panels/Fit.ts";
import { RewardCell } from "../rewards/RewardCell.tsx";
import { Caption } from "../values/labels.tsx";

export type Track = "free" | "paid";

export interface PassPrize {
  rewards: Rewards;
  isGot?: boolean | number;
  /** The track, or this prize of it, is still to be bought. */
  isLocked?: boolean;
}

export interface PassLevel {
  /** What its badge says. */
  level: number;
  free: PassPrize;
  paid: PassPrize;
}

export const passRowHeight = 164;
/** The width of the strip between the tracks. */
export const passMiddle = 96;

interface Props {
  level: PassLevel;
  width: number;
  isReached: boolean;
  /** Whether the line from the badge above is filled, and the one to the badge below; null draws none. */
  links: [above: boolean, below: boolean | null];
  /** Returns what a tap on a prize does; without an action the tap explains the reward. */
  actionOf: (track: Track, isReady: boolean) => (() => void) | undefined;
  extra?: Node | null;
}

/** One level: the paid prize at the left, the badge on its line, the free prize at the right. */
export function PassRow({ level, width, isReached, links, actionOf, extra }: Props) {
  const wide = (width - passMiddle) / 2;
  const side = (track: Track, sign: number) => {
    const prize = level[track];
    const isReady = claimState(isReached && !prize.isLocked, prize.isGot) === "ready";
    return (
      <Sprite
        name={track}
        src={`image/kit/pass_${track}${isReached ? "" : "_dim"}`}
        size={[wide, passRowHeight - 10]}
        x={(sign * (width - wide)) / 2}
      >
        <Prize prize={prize} isReady={isReady} width={wide - 16} onClick={actionOf(track, isReady)} />
      </Sprite>
    );
  };
  const [above, below] = links;
  return (
    <Node name={`Level${level.level}`} size={[width, passRowHeight]}>
      {side("paid", -1)}
      {side("free", 1)}
      <Link name="Above" y={passRowHeight / 4} isFull={above} />
      {below !== null && <Link name="Below" y={-passRowHeight / 4} isFull={below} />}
      <Sprite name="Badge" src={`image/kit/pass_badge${isReached ? "" : "_dim"}`}>
        <Caption
          string={String(level.level)}
          y={3}
          fontSize={34}
          outlineColor={isReached ? colours.yellowEdge : colours.greyEdge}
          components={[use(Fit, { width: 58 })]}
        />
      </Sprite>
      {extra}
    </Node>
  );
}

const Link = ({ name, y, isFull }: { name: string; y: number; isFull: boolean }) => (
  <ProgressBar
    name={name}
    y={y}
    track="image/kit/pass_line"
    bar="image/kit/pass_line_full"
    inset={0}
    direction="down"
    size={[28, passRowHeight / 2 + 1]}
    progress={Number(isFull)}
  />
);

interface PrizeProps {
  prize: PassPrize;
  isReady: boolean;
  width: number;
  onClick?: () => void;
}

function Prize({ prize, isReady, width, onClick }: PrizeProps) {
  const entries = handleRewardsToArray(prize.rewards);
  if (!entries.length) return <Node />;
  const wide = entries.length * 118 - 6;
  return (
    <Node name="Prize" size={[wide, 117]} y={1} scale={Math.min(1, width / wide)}>
      {isReady && <Glow side={176} />}
      {entries.map((entry, index) => (
        <RewardCell x={index * 118 + 56 - wide / 2} data={{ ...entry, isGot: Boolean(prize.isGot) }} />
      ))}
      {isReady && [<Twinkle x={wide / 2 - 6} y={50} />, <Twinkle x={6 - wide / 2} y={-36} delay={0.5} />]}
      {prize.isLocked && <Sprite name="Lock" src="image/kit/pass_lock" x={wide / 2 - 10} y={44} />}
      {onClick && <Node name="Btn" size={[wide, 117]} components={[use(Button, { onClick })]} />}
    </Node>
  );
}
