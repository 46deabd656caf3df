/*
 * Hosts the tournament's four tabs and keeps them in step with the server. When a phase runs out,
 * the deadline calls `syncData`; its reply dispatches `PetPeakDataSync`, and the handler sets the
 * deadline for the next phase, which closes the loop. While bets are open, a timer also polls
 * their shares. Replies of the served record take another way in, through `draw`, which merges
 * those it has not seen.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Ground, IconButton, Panel, Tabs } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { ask } from "#core/net/ask.ts";
import { unasked } from "#core/net/unasked.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Node, type ToggleGroup, use } from "#engine";
import { PetPeakBaseGuess } from "./PetPeakBaseGuess.tsx";
import { PetPeakBaseMatch } from "./PetPeakBaseMatch.tsx";
import { PetPeakBaseReward } from "./PetPeakBaseReward.tsx";
import { PetPeakBaseShop } from "./PetPeakBaseShop.tsx";
import { PeakStatus, peakImages, petPeak, syncData, takeTournament, tournament } from "./PetPeakProxy.ts";

/** The peak tournament: bets, brackets, shop and rewards. It follows the phases while it is open. */
export class PetPeakView extends BaseView {
  /**
   * Both this and `tabs` are filled by refs in `render`, so they can't be used before it has run.
   */
  private pages!: TabPages;
  private tabs!: ToggleGroup;
  private isPolling = false;
  /** The entrants are known once the qualification has closed, so only then are they fetched again. */
  private phaseEnd = new Deadline({
    owner: this,
    // The status is read when the phase runs out, while `Data` still holds the phase that is
    // ending: status 1 sends `getPlayers` 1, status 3 sends 0.
    reread: (ended) => syncData(petPeak.Data.statusInfo.status === PeakStatus.waiting ? 1 : 0, ended),
  });

  override readonly record = tournament;
  override readonly handlers = { [EventConst.PetPeakDataSync]: this.awaitPhaseEnd };
  /** The reply that the tabs show already, or a later phase's. */
  private taken = tournament.value;

  override render() {
    const help = <IconButton kind="info" name="BtnHelp" onClick={() => openView(ViewType.PetPeakHelpView)} />;
    return (
      <Panel title="ui_pets358" corner={help} onBack={() => this.close()}>
        <Ground src={`${peakImages}stadium`} margins={{ left: 0, right: 0, top: -30, bottom: 0 }} />
        <TabPages ref={(pages) => (this.pages = pages)} y={108}>
          <PetPeakBaseGuess />
          <PetPeakBaseMatch />
          <PetPeakBaseShop />
          <PetPeakBaseReward />
        </TabPages>
        <Node margins={{ centerX: 0, bottom: 144 }} components={[use(Hosted, { item: "ChatGate" })]} />
        <Tabs
          name="Tabs"
          ref={(tabs) => (this.tabs = tabs)}
          names={["ui_pets479", "ui_pets480", "ui_main2", "lottery7"]}
          dots={["petPeakGuess", undefined, "petPeakShop"]}
          width={710}
          margins={{ centerX: 0, bottom: 18 }}
        />
      </Panel>
    );
  }

  override onOpen() {
    this.pages.tabs = this.tabs;
    this.pages.select(0);
    // `enterAct` dispatches `PetPeakDataSync` before it opens this view, so the first deadline has
    // to be set here.
    this.awaitPhaseEnd();
    this.schedule(this.pollShares, 2);
    hold(this, SoundManager._ins.playBackground(SoundType.petPeak_bgm));
  }

  override draw() {
    const reply = tournament.value;
    // Replies are compared by identity. `taken` starts as the value found at construction, so the
    // first draw merges nothing unless the record has been replaced since.
    if (reply && reply !== this.taken) takeTournament(reply);
    this.taken = reply;
  }

  private awaitPhaseEnd() {
    const { statusInfo } = petPeak.Data;
    this.phaseEnd.set(statusInfo.remain, statusInfo);
  }

  private pollShares = async () => {
    // A tick that falls while an earlier request is still out is dropped, so polls never overlap.
    // Ticks outside the betting phase, or after its time is up, ask nothing either.
    if (this.isPolling || petPeak.Data.statusInfo.status !== PeakStatus.betting || this.phaseEnd.isOver) return;
    this.isPolling = true;
    try {
      // Sets the list directly, which leaves the deadline and the payout alone, and the event
      // below tells of the shares without a full redraw.
      petPeak.Data.guessList = (await unasked(() => ask("/pet-peak/get-guess-info", {}))).guessList;
      EventCenter.dispatchEvent(EventConst.PetPeakRefreshGuessInfo);
    } finally {
      // Runs after a failed request as well; otherwise the flag would stay up and end the polling
      // for as long as the view lives.
      this.isPolling = false;
    }
  };
}
