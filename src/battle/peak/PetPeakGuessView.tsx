/*
 * Lets the player choose an amount by buttons or by a slider, and places the bet. Both ways end in
 * show, which alone sets the amount and brings the knob, the bar, the texts and the buttons into
 * line with it. place works out the knob's position from an amount, and drag the amount from a
 * position. When new data arrives, the dialog redraws itself if the bet is still possible, and
 * closes if not.
 */
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { Dialog, greyAtEnds, IconButton, Line, Name, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { clamp, type Label, Layout, Node, Sprite, type Touch } from "#engine";
import { PeakStatus, peakImages, petPeak, refreshData, setDots } from "./PetPeakProxy.ts";
import { Balance, betCoin, Entrant } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    /** 1 backs the left side, 0 the right. */
    PetPeakGuessView: Flag;
  }
}

/**
 * The most that one bet can hold, even if the player owns more.
 */
const betLimit = 1000;
/**
 * The length of the slider. The knob and the bar sit in a node at the track's left end, so their x
 * runs from 0 to 376.
 */
const track = 376;

/** Asks how many coins to bet on a side. */
export class PetPeakGuessView extends BaseView<"PetPeakGuessView"> {
  /**
   * Remembered from the opening, so that refresh notices when the data has moved on to another
   * fight.
   */
  private readonly fightId = petPeak.Data.fightId;
  private amount = 0;
  private backed = <Sprite src={`${peakImages}stage`} size={[580, 260]} />;
  private bar = <Sprite src="image/kit/progress_orange" size={[0, 30]} anchor={[0, 0.5]} />;
  private knob = <Sprite name="Knob" src={`${peakImages}knob`} touch={{ move: (finger) => this.drag(finger) }} />;
  private less = (
    <IconButton kind="minus" name="BtnRemove" x={-256} y={-34} onClick={() => this.place(this.amount - 1)} />
  );
  private more = <IconButton kind="plus" name="BtnAdd" x={256} y={-34} onClick={() => this.place(this.amount + 1)} />;
  private amountLabel!: Label;
  private tip!: Label;

  override readonly handlers = { [EventConst.PetPeakDataSync]: this.refresh };

  override render() {
    return (
      <Dialog title="ui_pets479" spacing={22} onClose={() => this.close()}>
        {this.backed}
        <Node size={[540, 140]}>
          <Layout type="row" align="center" spacing={10} height={56} y={40}>
            <Sprite src={betCoin} fit={[54, 54]} />
            <Name name="Amount" ref={(label) => (this.amountLabel = label)} fontSize={44} />
          </Layout>
          <Sprite src="image/kit/progress_track" size={[track + 12, 36]} y={-34} />
          <Node x={-track / 2} y={-34}>
            {this.bar}
            {this.knob}
          </Node>
          {this.less}
          {this.more}
        </Node>
        <Name name="Tip" ref={(label) => (this.tip = label)} fontSize={30} />
        <Line text="ui_pets494" values={{ 1: betLimit }} />
        <TextButton
          name="BtnGuess"
          text="ui_pets479"
          ref={(button) => (button.sound = "normal_close_btn")}
          onClick={() => this.bet()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // Starts with the highest amount allowed. This has to precede draw, which would otherwise
    // place 0.
    this.amount = this.cap;
  }

  override draw() {
    const { guessList, petPeakGuessCoin } = petPeak.Data;
    // The view's data is 1 for the left side, which is the first in guessList.
    const side = guessList[this.data === 1 ? 0 : 1];
    this.backed.removeChildren();
    if (side) this.backed.add(<Entrant player={side.player} x={-130} y={20} />);
    this.backed.add(<Balance coin={betCoin} count={petPeakGuessCoin} x={130} y={10} />);
    // The coins may have become fewer since the last draw: an amount of 800 drops to 500 if only
    // 500 are left.
    this.place(Math.min(this.amount, this.cap));
  }

  /** There is one bet for the fight for which the dialog was opened, and only before its result. */
  private refresh() {
    const { statusInfo, fightId, guess } = petPeak.Data;
    if (statusInfo.status === PeakStatus.betting && fightId === this.fightId && !guess) this.draw();
    else this.close();
  }

  /**
   * Worked out from the current coins at each use: 2500 coins give 1000, and 300 give 300.
   */
  private get cap() {
    return Math.min(petPeak.Data.petPeakGuessCoin, betLimit);
  }

  private place(amount: number) {
    // Without coins the division would be 0 / 0, so the knob is put at the start instead. 250 of
    // 1000 gives x 94.
    this.show(amount, this.cap ? (amount / this.cap) * track : 0);
  }

  private drag(finger: Touch) {
    // Moves the knob by the finger's last step and holds it on the track.
    const x = clamp(this.knob.x + finger.x - finger.last.x, 0, track);
    // The exact x is passed on, not one derived from the rounded amount. With a cap of 4 a coin is
    // 94 wide, and a knob that snapped to whole coins would lose every small step of the finger.
    // The left end still means 1 coin.
    this.show(Math.max(1, Math.round((x / track) * this.cap)), x);
  }

  private show(amount: number, x: number) {
    this.amount = amount;
    // The bar begins where the knob's x is 0, so one number serves as the position of one and the
    // width of the other.
    this.knob.x = this.bar.width = x;
    this.amountLabel.string = String(amount);
    greyAtEnds(this.less, this.more, amount, this.cap);
    // The tip names twice the stake: 500 for a bet of 250.
    this.tip.string = i18n.t("ui_pets493", { 1: 2 * amount });
  }

  /**
   * Nothing is changed until the reply is there, which carries the new state.
   */
  private bet() {
    submit(
      ServerMsg.pet_peak_guess,
      { isLeft: this.data, cnt: this.amount },
      {
        onReply: (reply) => {
          // Stored before the events, as their followers read petPeak.Data: the first refreshes
          // the coin balance on the bets tab, the second the shares and buttons of the fight.
          refreshData(reply);
          EventCenter.dispatchEvent(EventConst.PetPeakRefreshGuessCoins);
          EventCenter.dispatchEvent(EventConst.PetPeakRefreshGuessInfo);
          this.close();
          setDots({ guessDot: reply.guessDot });
        },
      },
    );
  }
}
