/*
 * Builds the two bars once and fills them from the shared race state whenever refreshUI is called.
 * A run of 1 shows the grade, emblem, time and standing; other values show the countdown panel
 * instead. A tick each second rewrites the time until the phase is over, then stops itself and
 * dispatches an event. The map view answers that event by reading the race again, and the redraw
 * that follows restarts the clock.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit, Ground, HudButton, IconButton, panelTop, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, fill, type Label, Node, Sprite, use } from "#engine";
import { balloon, openRanking, openTaskBoard, phaseEnd } from "../BalloonGuildProxy.ts";
import { gradeEmblem, gradeName, racePicture } from "../pictures.ts";

const outlined = { outlineColor: colours.pillEdge, outlineWidth: 3 };

/** The bars over the race map: grade and time above, the guild's standing and the buttons below. */
export class BalloonGuildUI extends Component {
  private emblem!: Sprite;
  private grade!: Label;
  private time!: Label;
  private openingTime!: Label;
  private rank!: Label;
  private score!: Label;

  /**
   * Takes the same line as the time caption, so only one of them may be active. The two captions
   * are anchored towards each other at x 42 and 50, which keeps the gap between them at 8 whatever
   * the length of the time.
   */
  private endPanel = (
    <Node name="EndPanel" y={-22}>
      <Caption text="guildMatch13" anchor={[1, 0.5]} x={42} fontSize={26} {...outlined} />
      <Caption ref={(label) => (this.openingTime = label)} anchor={[0, 0.5]} x={50} fontSize={26} {...outlined} />
    </Node>
  );

  /**
   * Open to other classes because the markers of hidden balloons take their upper limit from this
   * bar's lower edge.
   */
  readonly top = (
    <Node name="Top" size={[750, 124]} margins={{ centerX: 0, top: panelTop() - 120 }}>
      <IconButton
        kind="back"
        name="BtnBack"
        x={-318}
        onClick={() => UIView._ins.destroyView(ViewType.BalloonGuildView)}
      />
      <Node size={[480, 108]} x={30}>
        <Ground src={racePicture("ui/plate")} />
        <Node x={36}>
          <Caption name="Grade" ref={(label) => (this.grade = label)} y={22} fontSize={38} {...outlined} />
          <Caption
            name="Time"
            ref={(label) => (this.time = label)}
            text="guildMatch15"
            y={-22}
            fontSize={26}
            {...outlined}
            components={[use(Fit, { width: 360 })]}
          />
          {this.endPanel}
        </Node>
      </Node>
      <Sprite
        name="BtnGrade"
        ref={(sprite) => (this.emblem = sprite)}
        x={-186}
        fit={[128, 128]}
        components={[use(Button, { onClick: () => openView(ViewType.BalloonGuildGradeView) })]}
      />
      <IconButton kind="info" name="BtnRules" x={322} onClick={() => openView(ViewType.BalloonGuildHelpView)} />
    </Node>
  );

  private standing = (
    <Node name="Standing" size={[420, 64]} y={62}>
      <Ground src={racePicture("ui/plate")} />
      <Caption text="guildMatch16" x={-156} fontSize={26} {...outlined} />
      <Caption name="Rank" ref={(label) => (this.rank = label)} x={-68} color={0xffe36b} {...outlined} />
      <Caption text="guildMatch18" x={44} fontSize={26} {...outlined} />
      <Caption name="Score" ref={(label) => (this.score = label)} x={134} color={0xffe36b} {...outlined} />
    </Node>
  );

  /**
   * The upper edge of this bar is the lower limit for the markers.
   */
  readonly bottom = (
    <Node name="Bottom" size={[750, 200]} margins={{ centerX: 0, bottom: 16 }}>
      {this.standing}
      <HudButton
        name="BtnRank"
        icon={racePicture("ui/rank")}
        text="guildMatch9"
        x={-292}
        y={-26}
        onClick={openRanking}
      />
      <TextButton
        name="BtnTasks"
        text="guildMatch14"
        colour="orange"
        size={[320, 104] as [number, number]}
        y={-36}
        dot="raceTask"
        onClick={openTaskBoard}
      />
      <HudButton
        name="BtnRewards"
        icon={racePicture("ui/rewards")}
        text="guildMatch49"
        x={292}
        y={-26}
        dot="raceReward"
        onClick={() => openView(ViewType.BalloonGuildRewardView)}
      />
    </Node>
  );

  override render() {
    return <Node margins={fill}>{[this.top, this.bottom]}</Node>;
  }

  /** Redraws from the race state, and restarts the clock. */
  refreshUI() {
    const { grade, run } = balloon.Data;
    // The own guild may be missing from the group. The standing is then hidden and its labels keep
    // their old texts.
    const own = balloon.DataProxy.getGuildData(LoginData.guild.gid);
    this.grade.text = gradeName(grade);
    this.emblem.src = gradeEmblem(grade);
    this.emblem.node.active = this.time.node.active = run === 1;
    this.endPanel.active = run !== 1;
    this.standing.active = run === 1 && Boolean(own);
    if (own) {
      Object.assign(this.rank, { text: "guildMatch17", values: { 1: own.rank } });
      this.score.string = String(own.score);
    }
    // Shown at once, since the first tick comes a second later.
    this.showTime();
    // Without this, a refresh during a running phase could add a second timer.
    this.unschedule(this.tick);
    this.schedule(this.tick, 1);
  }

  private showTime() {
    const left = formatTimeUnit(phaseEnd.left * 1000);
    this.time.values = { 1: left };
    this.openingTime.string = left;
  }

  /**
   * A field holding an arrow function, so that schedule and unschedule get the same function and
   * it keeps its this.
   */
  private tick = () => {
    this.showTime();
    if (!phaseEnd.isOver) return;
    // Stopped before the event goes out, so that the end of a phase is announced once and not
    // every second.
    this.unschedule(this.tick);
    EventCenter.dispatchEvent(EventConst.BalloonGuildEndOrStart);
  };
}
