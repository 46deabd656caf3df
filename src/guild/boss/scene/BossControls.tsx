/*
 * Draws the help, ranking, start and stop buttons and the energy counter below the ring. Rendering
 * stores references to the nodes, and the show methods then write into them from the guild record,
 * so nothing here updates by itself: whoever changes the record calls the matching method. Start
 * and stop share one place, and the roll state together with the boss's health decides which is
 * visible.
 */
import { Caption, colours, Dot, HudButton, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, type Label, Node, Sprite, tween, use } from "#engine";
import { guild } from "../../guild.ts";
import { bossPicture } from "../items.ts";
import { guildOctopusData, isBossDefeated } from "../record.ts";
import { showOctopusRanking, showOctopusTasks } from "../requests.ts";

export enum OctopusButtonState {
  CanStart = 1,
  CanStop = 3,
  Moving = 4,
}

/**
 * The colour completes the image name `btn_…`, so a new one needs a picture of that name.
 * `showButtons` compares these objects by identity.
 */
const stopLooks = {
  stop: { text: "guildOctopus20", colour: "red", outline: 0xa64b30 },
  moving: { text: "guildOctopus21", colour: "blue", outline: 0x0880b0 },
  defeated: { text: "guildOctopus34", colour: "grey", outline: colours.greyEdge },
};

const energyX = 268;

/** The buttons below the ring, and the player's energy. */
export class BossControls extends Component {
  /**
   * Both handlers are looked up at the tap, so they may be set after construction but must be
   * there before the first tap.
   */
  onStart!: () => unknown;
  onStop!: () => unknown;
  state = OctopusButtonState.CanStart;
  /**
   * The number last drawn, which can differ from the record; `BossScene.isAimedWell` compares the
   * two.
   */
  shownEnergy = 0;
  private startButton!: Button;
  private stopButton!: Button;
  private stopLabel!: Label;
  private energyPanel!: Node;
  private energy!: Label;
  private dot!: Dot;

  override render() {
    const showHelp = () => openView(ViewType.GuildOctopusHelpView);
    return (
      <Node name="Controls" y={-452}>
        <HudButton name="BtnHelp" icon={bossPicture("main/help")} text="park5" x={-308} onClick={showHelp} />
        <HudButton
          name="BtnRank"
          icon={bossPicture("main/rank")}
          text="guildMatch9"
          x={-198}
          onClick={showOctopusRanking}
        />
        <TextButton
          name="BtnStart"
          ref={(button) => (this.startButton = button)}
          text="guildOctopus_start"
          onClick={() => this.onStart()}
        />
        <TextButton
          name="BtnStop"
          ref={(button) => (this.stopButton = button)}
          labelRef={(label) => (this.stopLabel = label)}
          onClick={() => this.onStop()}
        />
        <Node
          name="SpiritNode"
          ref={(node) => (this.energyPanel = node)}
          size={[190, 96]}
          x={energyX}
          components={[use(Button, { onClick: showOctopusTasks })]}
        >
          <Sprite src="image/kit/pill" size={[170, 58]} x={4} />
          <Sprite name="SpiritIcon" src={bossPicture("main/icon_spirit")} x={-66} y={2} />
          <Caption
            name="SpiritLabel"
            ref={(label) => (this.energy = label)}
            x={8}
            fontSize={38}
            outlineColor={colours.pillEdge}
          />
          <Sprite src="image/kit/btn_plus" x={66} />
          <Dot name="SpiritDot" ref={(dot) => (this.dot = dot)} x={82} y={32} />
        </Node>
      </Node>
    );
  }

  /** On the screen. */
  get energyPlace() {
    return this.energyPanel.toWorld();
  }

  /**
   * Without an argument it redraws the current state, which is enough after a change of the
   * record. While `remain` is above 0 neither button shows.
   */
  showButtons(state = this.state) {
    this.state = state;
    const isHere = guildOctopusData.remain <= 0;
    const canStart = state === OctopusButtonState.CanStart && !isBossDefeated();
    // Defeat outranks the state: with `CanStart` and a defeated boss, `canStart` is false, so the
    // stop button takes the place, grey and disabled.
    const look = isBossDefeated()
      ? stopLooks.defeated
      : state === OctopusButtonState.CanStop
        ? stopLooks.stop
        : stopLooks.moving;
    this.startButton.node.active = isHere && canStart;
    this.stopButton.node.active = isHere && !canStart;
    this.stopButton.enabled = look === stopLooks.stop;
    this.stopButton.getComponent(Sprite)!.src = `image/kit/btn_${look.colour}`;
    Object.assign(this.stopLabel, { text: look.text, outlineColor: look.outline });
  }

  showEnergy(energy = guildOctopusData.guildOctopusSpirit) {
    this.shownEnergy = energy;
    this.energy.string = String(energy);
  }

  showDot() {
    this.dot.count = Boolean(guild.guildData.guildOctopusDot);
  }

  /** For the intro. The start button stays away until `popStart`. */
  slideIn() {
    // From here the start button has no size until `popStart` runs, even if `showButtons` makes it
    // active.
    this.startButton.node.scale = 0;
    // The panel starts at 268 + 220 = 488 and returns to 268 after a delay of 1.1 seconds.
    this.energyPanel.x = energyX + 220;
    tween(this.energyPanel).delay(1.1).to(0.3, { x: energyX }, "backIn").start();
  }

  popStart() {
    tween(this.startButton.node).to(0.3, { scale: 1 }, "backOut").start();
  }
}
