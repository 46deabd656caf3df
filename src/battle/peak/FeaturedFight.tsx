/*
 * Shows the two sides of the fight on which players bet, and below them either open bet buttons or
 * the outcome. The index in guessList runs through everything here: 0 is the left side and 1 the
 * right, for places, colours and anchors alike. The teams are drawn once per render, while Support
 * follows PetPeakRefreshGuessInfo and reads petPeak.Data again, so a new bet changes the shares
 * and buttons without rebuilding the fight.
 */
import { Caption, Follow, Ground, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { type Button, type Label, Node, type NodeProps, Sprite, tween, use } from "#engine";
import { PetTeamItem } from "../lineup/PetTeamItem.tsx";
import { featuredFight, PetPeakShowHistory, peakImages, petPeak } from "./PetPeakProxy.ts";
import { BetOutcome, Contender, inks } from "./pieces.tsx";
import type { PetPeakGuessSide } from "./wire.ts";

/**
 * The width of a share of 100%. The bars start at x -203 and 203 and grow towards each other, so
 * shares of 60 and 40 are 243.6 and 162.4 wide and meet.
 */
const shareWidth = 406;
const sideColours = ["blue", "pink"] as const;

/** -1 for the left side, 1 for the right. */
const directionOf = (index: number) => 2 * index - 1;

interface Props extends NodeProps {
  isDecided: boolean;
  /** The players slide in, as at the beginning of a round. */
  hasEntrance: boolean;
}

/** The round's featured fight: both teams, the shares of the bets, and the bet buttons or the result. */
export function FeaturedFight({ isDecided, hasEntrance, ...place }: Props) {
  // The nodes are made before the tree, because enter has to move them from their resting places
  // first.
  const teams = petPeak.Data.guessList.map((side, index) => <Team side={side} index={index} isDecided={isDecided} />);
  const versus = <Sprite name="Versus" src={`${peakImages}versus`} y={86} active={!isDecided} />;
  if (hasEntrance) enter(teams, versus);
  return (
    <Node name="FeaturedFight" {...place}>
      {teams}
      {versus}
      {teams.map((_, index) => (
        <Support index={index} isDecided={isDecided} y={-420} />
      ))}
      {isDecided && <Result y={-530} />}
    </Node>
  );
}

/**
 * Moves the nodes to their starting places at once and lets the tweens bring them back. The teams
 * start after 0.3 seconds and land at 0.6, just when the sign between them begins to drop.
 */
function enter(teams: Node[], versus: Node) {
  // Raised, doubled in size and unseen until its delay is over. The y of 86 in the tween has to
  // match the one with which the sprite is made.
  Object.assign(versus, { y: 120, scale: 2, opacity: 0 });
  tween(versus)
    .delay(0.6)
    .call(() => (versus.opacity = 255))
    .to(0.2, { y: 86, scale: 1 }, "expoIn")
    .start();
  for (const [index, team] of teams.entries()) {
    // The resting place is read before the team is moved, since it is the tween's target: the
    // right team rests at 180 and starts from 600.
    const { x } = team;
    team.x = 600 * directionOf(index);
    tween(team).delay(0.3).to(0.3, { x }, "sineIn").start();
  }
}

/**
 * The pets stand in rows of three. Slot 4 lands in the middle of the second row, at x 0 and y
 * -276.
 */
const Team = ({ side, index, isDecided }: { side: PetPeakGuessSide; index: number; isDecided: boolean }) => (
  <Node name="Team" x={180 * directionOf(index)}>
    <Node size={[352, 530]} y={-100}>
      <Ground src={`${peakImages}corner_${sideColours[index]}`} />
    </Node>
    <Contender side={side} isDecided={isDecided} y={90} />
    {side.pet.list.map((pet, slot) => (
      <PetTeamItem isSmall data={pet} scale={0.54} x={110 * ((slot % 3) - 1)} y={-140 - 136 * Math.floor(slot / 3)} />
    ))}
  </Node>
);

/** A side's share of the bets, and the button that backs it. */
function Support({ index, isDecided, ...place }: NodeProps & { index: number; isDecided: boolean }) {
  const direction = directionOf(index);
  // Filled by the refs of the elements below. show writes to all three, so it can run only once
  // those have been made.
  let button!: Button;
  let words!: Label;
  let share!: Label;
  const bar = (
    <Sprite
      src={`image/kit/progress_${sideColours[index]}`}
      size={[0, 36]}
      anchor={[index, 0.5]}
      x={(direction * shareWidth) / 2}
    />
  );
  const backed = <Sprite name="Backed" src={`${peakImages}backed`} x={direction * 284} y={52} />;
  const show = () => {
    const { guessList, guess } = petPeak.Data;
    // A side that is not in the data counts as a share of 0, which also hides its bar.
    const support = guessList[index]?.support ?? 0;
    bar.width = (shareWidth * support) / 100;
    bar.active = support > 0;
    share.string = `${support}%`;
    // guess counts from 1, so 1 is the left side, 2 the right, and 0 matches neither.
    backed.active = guess === index + 1;
    words.text = backed.active ? "ui_pets500" : "ui_pets479";
    // A bet on one side closes the buttons of both.
    button.interactable = guess <= 0 && !isDecided;
  };
  // The bet dialog takes 1 for the left side and 0 for the right, the reverse of index, so the
  // click turns it round.
  return (
    <Node
      name="Support"
      {...place}
      components={[use(Follow, { events: [EventConst.PetPeakRefreshGuessInfo], run: show })]}
    >
      {bar}
      <Caption {...inks.onStadium} name="Share" ref={(label) => (share = label)} x={direction * 160} fontSize={26} />
      <TextButton
        name={index ? "BtnRight" : "BtnLeft"}
        ref={(made) => (button = made)}
        labelRef={(label) => (words = label)}
        refusal={isDecided ? "ui_peak_betsClosed" : undefined}
        colour={sideColours[index]}
        isSmall
        size={[148, 72]}
        x={direction * 284}
        onClick={() => openView(ViewType.PetPeakGuessView, index ? 0 : 1)}
      />
      {backed}
    </Node>
  );
}

function Result(place: NodeProps) {
  const { winCoin, backCoin } = petPeak.payout;
  // Winnings come first, then coins given back. With winCoin 0 and backCoin 50 the line reads
  // ui_pets476 with +50; with both at 0 it reads ui_pets477 and has no count.
  const paid = winCoin || backCoin;
  const lost = backCoin > 0 ? "ui_pets476" : "ui_pets477";
  const replay = () => {
    // Looked up at the click, not when the button is drawn.
    const { fightId, win } = featuredFight();
    PetPeakShowHistory(fightId, win);
  };
  return (
    <Node {...place}>
      <BetOutcome
        text={winCoin > 0 ? "ui_pets475" : lost}
        isWon={winCoin > 0}
        count={paid > 0 ? `+${paid}` : undefined}
        x={-130}
      />
      <TextButton name="BtnReplay" text="ui_pets488" colour="orange" x={200} onClick={replay} />
    </Node>
  );
}
