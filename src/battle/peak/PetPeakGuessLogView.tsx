/*
 * Fills FightLog with the player's bets, adding to each fight a mark at the winner and what the
 * bet brought. The view's data is the reply to the same path that FightLog requests again after a
 * sync.
 */
import type { Reply } from "#core/net/wire.ts";
import { FightLog, FightRow } from "./FightLog.tsx";
import { PetPeakShowHistory } from "./PetPeakProxy.ts";
import { BetOutcome, ResultMark } from "./pieces.tsx";
import type { PetPeakGuessRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetPeakGuessLogView: Reply<"/pet-peak/show-guess-history">;
  }
}

/**
 * The winner's mark goes to the left player at x -222 if that one has won, and otherwise to the
 * right one at 96.
 */
function PetPeakGuessLogItem(bet: PetPeakGuessRecord) {
  const { players, gotCoin, fightId, win } = bet;
  // Decides the text, the look and the sign. Only a gain gets a plus, as a negative number brings
  // its own minus: 50 reads +50, and -50 stays as it is.
  const isWon = gotCoin > 0;
  return (
    <FightRow round={bet} players={players} onReplay={() => PetPeakShowHistory(fightId, win)}>
      <ResultMark win={1} x={players[0]?.win === 1 ? -222 : 96} y={14} scale={0.8} angle={12} />
      <BetOutcome
        text={isWon ? "ui_pets475" : "ui_pets476"}
        isWon={isWon}
        isOnPaper
        count={`${isWon ? "+" : ""}${gotCoin}`}
        anchor={[1, 0.5]}
        scale={0.85}
        x={250}
        y={86}
      />
    </FightRow>
  );
}

/** The player's bets, and what each has brought. */
export class PetPeakGuessLogView extends FightLog<"PetPeakGuessLogView", PetPeakGuessRecord> {
  protected readonly title = "ui_pets478";
  protected readonly path = "/pet-peak/show-guess-history";
  protected row = PetPeakGuessLogItem;
}
