/*
 * Builds the small parts that the tournament's views share, from coin balances and player heads to
 * result marks and bet outcomes. They take their values as props, except that the phase clock
 * reads `petPeak.phaseEnd` itself. Colours come in two sets, outlined for the stadium and without
 * an outline for light rows, and `isOnPaper` chooses between them where a part serves both. Most
 * parts spread the remaining props onto their outer node, so the caller decides where they stand.
 */
import { Caption, ComHead, colours, Fit, type PlayerHeadInfo, TextButton, TimeCaption } from "#core/kit/index.ts";
import { explain } from "#core/kit/info/explain.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatClock } from "#core/utils/times.ts";
import { Button, type Label, Layout, Node, type NodeProps, Sprite, use } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { formatPower } from "../model/team.ts";
import { peakImages, petPeak } from "./PetPeakProxy.ts";
import type { PetPeakGuessSide } from "./wire.ts";

export const betCoin = `${peakImages}guessCoin`;
export const peakCoin = `${peakImages}peakCoin`;

/**
 * `onStadium` sets only an outline, so a caption that spreads it keeps its usual fill.
 */
export const inks = {
  won: { color: 0xfeeb2a, outlineColor: 0x844928 },
  lost: { color: 0xcddee0, outlineColor: 0x525b5c },
  running: { color: 0x6ecaff, outlineColor: 0x185084 },
  gain: { color: 0x4ddd51, outlineColor: 0x36692e },
  loss: { color: 0xcbc3b9, outlineColor: 0x5f554a },
  onStadium: { outlineColor: colours.purpleEdge },
};

/** The same on a light row. */
export const paperInks = {
  won: { color: colours.stamp, outlineWidth: 0 },
  lost: { color: colours.soft, outlineWidth: 0 },
  running: { color: colours.blueEdge, outlineWidth: 0 },
};

/** The name of the phase and the time left in it. */
export const PhaseClock = ({ text, ...place }: NodeProps & { text: TextKey }) => (
  <Layout name="PhaseClock" type="row" align="center" spacing={8} height={44} {...place}>
    <Caption {...inks.onStadium} text={text} fontSize={28} />
    <TimeCaption {...inks.won} format={formatClock} deadline={petPeak.phaseEnd} />
  </Layout>
);

/** What the player has of one of the tournament's two coins. A tap explains those for bets; the others lie in their shop. */
export function Balance({ coin, count, ...place }: NodeProps & { coin: string; count: number }) {
  // `pill` is declared below but read only on a tap, when it has long been assigned. Calling
  // `explain` straight away here would throw.
  const onClick = () => explain(pill, { name: i18n.t("Bubble_48"), desc: i18n.t("Bubble_49") });
  // The coin is recognised by its image path, so callers have to pass `betCoin` itself for the tap
  // to work. With `peakCoin` the list is empty and the pill has no button.
  const components = coin === betCoin ? [use(Button, { onClick })] : [];
  const pill: Node = (
    <Sprite src="image/kit/pill" size={[190, 50]} {...place} components={components}>
      <Sprite src={coin} fit={[58, 58]} x={-78} />
      <Caption name="Balance" string={formatNum(count)} x={14} fontSize={28} outlineColor={colours.pillEdge} />
    </Sprite>
  );
  return pill;
}

interface EntrantProps extends NodeProps {
  player: PlayerHeadInfo;
  from?: number;
  /**
   * Gives the name the plain text colour and no outline.
   */
  isOnPaper?: boolean;
}

/** A player's head over their name. */
export function Entrant({ player, from, isOnPaper, ...place }: EntrantProps) {
  // The refs fill these two as `name` and `mark` are created. Both must exist before the `return`,
  // because `ComHead` takes the label and the sprite as props; written inline after the head, they
  // would still be undefined when its props are read.
  let nameLabel!: Label;
  let gender!: Sprite;
  const name = (
    <Caption
      ref={(label) => (nameLabel = label)}
      {...(isOnPaper && { color: colours.text, outlineWidth: 0 })}
      y={-84}
      fontSize={26}
      components={[use(Fit, { width: 170 })]}
    />
  );
  const mark = <Sprite ref={(sprite) => (gender = sprite)} fit={[34, 34]} x={48} y={-40} />;
  return (
    <Node {...place}>
      <ComHead nameLabel={nameLabel} gender={gender} from={from} data={player} />
      {name}
      {mark}
    </Node>
  );
}

/**
 * Only 1 counts as a win: it picks `img_9_1` and the winner's ink, and any other value picks
 * `img_9_2` and the loser's.
 */
export const ResultMark = ({ win, ...place }: NodeProps & { win: number }) => (
  <Sprite name="ResultMark" src={`${peakImages}img_9_${win === 1 ? 1 : 2}`} {...place}>
    <Caption
      {...(win === 1 ? inks.won : inks.lost)}
      text={win === 1 ? "ui_pets251" : "ui_pets252"}
      fontSize={24}
      y={-22}
    />
  </Sprite>
);

/** One side of the featured fight: the player, their team's power and, once it is decided, the result. */
export const Contender = ({
  side,
  isDecided,
  ...place
}: NodeProps & { side: PetPeakGuessSide; isDecided: boolean }) => (
  <Node {...place}>
    <Entrant player={side.player} from={PlayerInfoFrom.FromRank} />
    <Sprite src="image/kit/pill" size={[220, 44]} y={-130}>
      <Sprite src="image/main/pet_Icon" fit={[40, 40]} x={-92} />
      <Caption
        name="Power"
        string={formatPower(side.pet.score)}
        x={14}
        fontSize={26}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 160 })]}
      />
    </Sprite>
    {isDecided && <ResultMark win={side.win} x={-88} y={22} angle={12} />}
  </Node>
);

interface OutcomeProps extends NodeProps {
  text: TextKey;
  isWon: boolean;
  /** Without it the line has no coin. */
  count?: string;
  isOnPaper?: boolean;
}

/** How a bet has ended. */
export function BetOutcome({ text, isWon, count, isOnPaper, ...place }: OutcomeProps) {
  const onPaper = isWon ? paperInks.won : paperInks.lost;
  // Off paper the wording and the amount differ in colour: a won bet pairs `won` with `gain`, a
  // lost one `lost` with `loss`. On paper both share a single ink.
  const outcome = isOnPaper ? onPaper : isWon ? inks.won : inks.lost;
  const amount = isOnPaper ? onPaper : isWon ? inks.gain : inks.loss;
  // An omitted `count` drops the coin and the number together. The test is for undefined, so an
  // empty string would still bring the coin.
  return (
    <Layout name="BetOutcome" type="row" align="center" spacing={10} height={56} {...place}>
      <Caption {...outcome} name="Outcome" text={text} fontSize={32} />
      {count !== undefined && <Sprite src={betCoin} fit={[46, 46]} />}
      {count !== undefined && <Caption {...amount} name="Count" string={count} fontSize={32} />}
    </Layout>
  );
}

/** A tab's button in its upper right corner, to a log. */
export const CornerButton = (props: { name: string; text: TextKey; onClick: () => void }) => (
  <TextButton {...props} colour="blue" isSmall size={[180, 72]} x={266} y={452} />
);

/**
 * `components` follows the spread, so components handed in by a caller are replaced by the button,
 * not added to it; position and scale pass through.
 */
export const ReplayButton = ({ onClick, ...place }: NodeProps & { onClick: () => void }) => (
  <Sprite name="BtnFight" src={`${peakImages}replay`} {...place} components={[use(Button, { onClick })]} />
);
