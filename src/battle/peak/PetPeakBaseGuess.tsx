/*
 * Shows what the tournament's status calls for: the qualification panel while waiting or
 * preparing, the featured fight while betting or when its result is out, and neither for another
 * status. showPhase throws the old contents away and builds the new ones, both when the tab is
 * enabled and after a PetPeakDataSync. Between these, a timer rewrites only the countdown, and an
 * event of its own refreshes the coin balance.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Follow, Ground, Name, TextButton } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatClock } from "#core/utils/times.ts";
import { openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Node, RichText, Sprite, use } from "#engine";
import { FeaturedFight } from "./FeaturedFight.tsx";
import { PetPeakBaseNode } from "./PetPeakBaseNode.ts";
import { PeakStatus, peakImages, petPeak } from "./PetPeakProxy.ts";
import { Balance, betCoin, CornerButton, inks, PhaseClock } from "./pieces.tsx";

/**
 * A function, so that each text gets the rank of the moment. A rank of 0 counts as none and reads
 * 1000+.
 */
const ownPlace = () => ({ 1: petPeak.Data.nowRank || "1000+" });
const notice = { isOnLight: true, color: colours.text, fontSize: 28, lineHeight: 42, maxWidth: 560 };

const openLog = () => openWithReply(ServerMsg.pet_peak_show_guess_history, ViewType.PetPeakGuessLogView);

function goToLeague() {
  UIView._ins.destroyView(ViewType.PetPeakView);
  DataProxy.gotoAimNew("petFight");
}

/** The bets tab: how to qualify before the rounds, then each round's featured fight. */
export class PetPeakBaseGuess extends PetPeakBaseNode {
  /**
   * This node and the next stay in the tree as holders, while showPhase and showBalance exchange
   * their children.
   */
  private phase = <Node name="Phase" />;
  private balance = <Node x={-250} y={455} />;
  /**
   * Set only while the qualification panel is shown; otherwise null, which makes showCountdown do
   * nothing.
   */
  private countdown: RichText | null = null;

  override render() {
    const follow = use(Follow, { events: [EventConst.PetPeakRefreshGuessCoins], run: () => this.showBalance() });
    return (
      <Node name="PetPeakBaseGuess" components={[follow]}>
        {this.phase}
        {this.balance}
        <CornerButton name="BtnLog" text="ui_pets478" onClick={openLog} />
      </Node>
    );
  }

  override onEnable() {
    // The listener takes hasEntrance from the event, whereas the call below passes false: just
    // opening the tab does not make the players slide in.
    EventCenter.onEvent(EventConst.PetPeakDataSync, this.showPhase, this);
    this.showPhase(false);
    // The timer runs on through every phase, since showCountdown checks for itself whether there
    // is a text to write.
    this.schedule(this.showCountdown, 0.5);
  }

  override onDisable() {
    EventCenter.offEvent(EventConst.PetPeakDataSync, this.showPhase, this);
  }

  private showBalance() {
    this.balance.removeChildren();
    this.balance.add(<Balance coin={betCoin} count={petPeak.Data.petPeakGuessCoin} />);
  }

  private showPhase(hasEntrance: boolean) {
    const { status } = petPeak.Data.statusInfo;
    this.phase.removeChildren();
    // The text has left with the removed children, so the timer must no longer write to it.
    this.countdown = null;
    if (status === PeakStatus.waiting || status === PeakStatus.preparing) {
      this.phase.add(this.qualification(status === PeakStatus.waiting));
      // Writes the time at once; the new text would otherwise stay blank until the next tick, up
      // to half a second later.
      this.showCountdown();
    } else if (status === PeakStatus.betting || status === PeakStatus.result) {
      this.phase.add(this.round(status === PeakStatus.result, hasEntrance));
    }
  }

  /**
   * While qualification is open, the panel tells the rank limit and the player's own place, with a
   * button to refresh it. Afterwards it tells by join whether the player got in. Both forms share
   * the title, the countdown and the way to the league.
   */
  private qualification(isOpen: boolean) {
    const { joinRankLimit, join } = petPeak.Data;
    // Set only in the open form, which is also the only one with the button that calls
    // refreshRank.
    let place!: RichText;
    const refreshRank = async () => {
      // The rank is stored before the text is written, because ownPlace reads it from there. This
      // also keeps it for the next time the panel is built.
      petPeak.Data.nowRank = (await place.until(ask("/pet-peak/get-my-rank", {}))).rank;
      place.string = i18n.t("ui_pets501", ownPlace());
    };
    const lines = isOpen ? (
      <Node name="Notice">
        <RichText {...notice} text="ui_pets467" values={{ 1: joinRankLimit }} y={-20} />
        <RichText
          {...notice}
          name="Place"
          ref={(text) => (place = text)}
          string={i18n.t("ui_pets468", ownPlace())}
          x={-30}
          y={-104}
        />
        <Sprite
          name="BtnRefresh"
          src={`${peakImages}refresh`}
          x={140}
          y={-104}
          components={[use(Button, { onClick: refreshRank })]}
        />
      </Node>
    ) : (
      <RichText {...notice} name="Verdict" text={join > 0 ? "ui_pets471" : "ui_pets472"} values={ownPlace()} y={-50} />
    );
    return (
      <Node name="Qualification">
        <Sprite src={`${peakImages}podium`} y={240} />
        <Node size={[640, 330]} y={-150}>
          <Ground src="image/kit/row" />
          <Name
            color={colours.purpleEdge}
            name="Title"
            text={isOpen ? "ui_pets465" : "ui_pets469"}
            fontSize={44}
            y={112}
          />
          <RichText {...notice} name="Countdown" ref={(text) => (this.countdown = text)} y={52} />
          {lines}
        </Node>
        <TextButton name="BtnLeague" text="ui_pets504" colour="orange" size={[340, 96]} y={-400} onClick={goToLeague} />
      </Node>
    );
  }

  /**
   * An arrow function, as schedule receives it without its object.
   */
  private showCountdown = () => {
    // Only waiting and preparing have a countdown text, so the second key is in effect that of
    // preparing.
    const key = petPeak.Data.statusInfo.status === PeakStatus.waiting ? "ui_pets466" : "ui_pets470";
    // The remaining time is multiplied by 1000 for formatClock: 90 goes in as 90000.
    if (this.countdown) this.countdown.string = i18n.t(key, { 1: formatClock(1000 * petPeak.phaseEnd.left) });
  };

  private round(isDecided: boolean, hasEntrance: boolean) {
    const { levelName, level, levelLimit } = petPeak.Data;
    // The level is named only when there is more than one: level 2 of 3 fills in both numbers, and
    // a limit of 1 leaves just levelName.
    const number = levelLimit > 1 ? i18n.t("ui_pets473", { 1: level, 2: levelLimit }) : "";
    return (
      <Node name="Round">
        <Caption {...inks.won} name="RoundLine" string={levelName + number} fontSize={40} y={378} />
        <PhaseClock text={isDecided ? "ui_pets474" : "ui_pets464"} y={324} />
        <FeaturedFight isDecided={isDecided} hasEntrance={hasEntrance} y={120} />
      </Node>
    );
  }
}
