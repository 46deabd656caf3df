import { Global } from "#core/data/Global.ts";
import { Caption } from "#core/kit/index.ts";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { BoatBar } from "./BoatBar.tsx";

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** What the player sees while the game starts: how far it has come, and what the law wants to be told. */
export class LoadingScene extends Component {
  onAgeClick: (() => void) | null = null;
  private statusLabel!: Label;
  private percentLabel!: Label;
  private bar!: BoatBar;

  override render() {
    const age = use(Button, { onClick: () => this.onAgeClick?.() });
    return (
      <Node margins={fill} touch={{}}>
        <Sprite src="image/start/background" margins={{ centerX: 0, centerY: 0 }} />
        <Sprite src={`image/start/logo_${Global.language === "zh" ? "zh" : "tc"}`} margins={{ centerX: 0, top: 130 }} />
        <Node name="Progress" size={[600, 160]} margins={{ centerX: 0, bottom: 190 }}>
          <BoatBar ref={(bar) => (this.bar = bar)} />
          <Caption ref={(label) => (this.percentLabel = label)} string="0%" fontSize={28} />
          <Caption ref={(label) => (this.statusLabel = label)} text="ui_set18" y={-54} fontSize={30} />
        </Node>
        <Caption text="health1" fontSize={24} margins={{ centerX: 0, bottom: 40 }} />
        <Sprite
          name="Age"
          src="image/kit/tile_blue"
          size={[100, 110]}
          margins={{ left: 24, top: 40 }}
          components={[age]}
        >
          <Caption string="12+" y={14} fontSize={40} />
          <Caption text="health2" y={-28} fontSize={20} />
        </Sprite>
      </Node>
    );
  }

  set status(text: string) {
    this.statusLabel.string = text;
  }

  /** From 0 to 100. */
  set percent(value: number) {
    this.percentLabel.string = `${value}%`;
    this.bar.progress = value / 100;
  }
}
