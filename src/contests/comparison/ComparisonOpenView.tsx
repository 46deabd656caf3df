/*
 * Presents the stage before the track: locked, open to join, waiting for the start, or already
 * running. draw rebuilds the content from LoginData.selectionNew, also whenever InitComparisonGate
 * is dispatched. Between redraws a tick every half second updates the remaining time and starts to
 * reread the race when the wait runs out. The button joins the race or, once it is running, leads
 * on to the track.
 */
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Line, Name, TextButton } from "#core/kit/index.ts";
import { Retry } from "#core/net/Retry.ts";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Skeleton, Sprite } from "#engine";
import { fetchRace, isRacing, openRace, RaceStatus, raceImages, raceStatus, rereadRace, storeRace } from "./state.ts";

const guide = GuideEventType.GuideComparison;
/**
 * The guide step that belongs to this dialog.
 */
const joinStep = 2;

const tipLook = { fontSize: 28, color: colours.text, align: "center", maxWidth: 540 } as const;

/** The entry to the prestige race: what it takes, the wait for the start, and the way onto the track. */
export class ComparisonOpenView extends BaseView {
  private content = <Node size={[560, 210]} />;
  /**
   * Set only while the waiting content is shown; tick skips the text when it is null.
   */
  private remain: Label | null = null;
  /**
   * Not reset once set, so the tick starts the rereading at most once for this view, however long
   * the count stays at 0.
   */
  private isWaitOver = false;
  private reread = new Retry(
    rereadRace(
      () => ({ pop: 1 }),
      () => {},
    ),
    this,
  );

  override readonly handlers = { [EventConst.InitComparisonGate]: this.draw };

  override render() {
    return (
      <Dialog title="ui_selectionNew1" spacing={16} onClose={() => this.close()}>
        <Sprite src={`${raceImages}poster`}>
          <Skeleton src="spine/comparison/duck_1" animation="swim" x={10} y={-146} scale={1.7} />
          <Skeleton src="spine/comparison/duck_2" animation="swim" x={-180} y={-110} />
        </Sprite>
        {this.content}
      </Dialog>
    );
  }

  override onOpen() {
    this.schedule(this.tick, 0.5);
  }

  /**
   * With hasGuide set, a step below joinStep is raised to it, so 0 becomes 2, while a step that is
   * already further on is kept. Without hasGuide no guide is shown from here.
   */
  override onEffectComplete() {
    if (!LoginData.selectionNew?.hasGuide) {
      // A lesson that was cut short in the first race does not go on in a later one.
      if (raceStatus() === RaceStatus.open) services.setGuideStep?.(guide, services.getGuideDataStepCnt?.(guide) ?? 0);
      return;
    }
    // Who has come here alone needs only the rest of the guide.
    if ((services.getGuideStep?.(guide) ?? 0) < joinStep) services.setGuideStep?.(guide, joinStep);
    services.showGuide?.(guide, joinStep);
  }

  override draw() {
    const race = LoginData.selectionNew;
    this.content.removeChildren();
    // The old label has just been removed with the content. The reference must not outlive it,
    // since not every status creates a new one.
    this.remain = null;
    if (!race) return;
    const { status, startPrestige, needPrestige } = race;
    const isLocked = status === RaceStatus.needsPrestige;
    const isOpen = status === RaceStatus.open;
    const isWaiting = status === RaceStatus.waiting;
    // The locked line names the prestige still missing: with a start at 50 and 42 reached it says
    // 8. The button is visible but disabled while locked, absent while waiting, and enabled when
    // the race is open or running. The fixed size keeps the dialog's height the same for all of
    // them.
    this.content.add(
      <Layout type="column" align="center" justify="center" fit={false} spacing={14} size={[560, 210]}>
        {isLocked && <Line {...tipLook} text="ui_selectionNew4" values={{ 1: startPrestige - LoginData.prestige }} />}
        {isOpen && <Line {...tipLook} text="ui_selectionNew3" values={{ 1: needPrestige }} />}
        {isWaiting && <Line {...tipLook} text="ui_selectionNew5" />}
        {isLocked && (
          <Layout name="LockNode" type="row" align="center" spacing={8} height={44}>
            <Sprite src="image/kit/lock" fit={[40, 40]} />
            <Name string={`${i18n.t("ui_main21")} ${startPrestige}`} fontSize={30} />
          </Layout>
        )}
        {isWaiting && <Name name="RemainLabel" ref={(label) => (this.remain = label)} fontSize={38} />}
        {(isLocked || isOpen || isRacing()) && (
          <TextButton
            name="JoinBtn"
            ref={(button) => (button.interactable = !isLocked)}
            text={isRacing() ? "ui_selectionNew24" : "guildMatch40"}
            onClick={() => this.join()}
          />
        )}
      </Layout>,
    );
    // Gives a newly made label its text at once instead of leaving it empty until the next tick.
    this.tick();
  }

  private tick = () => {
    // A missing race counts as 0 seconds, but the status check below returns before that could
    // start a request.
    const seconds = LoginData.selectionNew?.startRemain ?? 0;
    if (this.remain) this.remain.string = `${i18n.t("ui_selectionNew2")} ${formatTime(1000 * seconds)}`;
    // The gate may have brought the new state first.
    if (raceStatus() !== RaceStatus.waiting) return this.reread.stop();
    // Reached only while the status is still waiting, so a count of 0 here means that the start is
    // due and the new state has not arrived.
    if (seconds > 0 || this.isWaitOver) return;
    this.isWaitOver = true;
    unasked(() => this.reread.start());
  };

  private join() {
    // Joining leaves the dialog open and hands the reply to storeRace.
    if (!isRacing()) return void submit(ServerMsg.selection_new_join, {}, { onReply: storeRace });
    fetchRace({ click: 1 }, (reply) => {
      // Closes this dialog first, so that the track does not open on top of it.
      this.close();
      openRace(reply, true);
    });
  }
}
