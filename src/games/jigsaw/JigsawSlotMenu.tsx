import { TextButton } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { type Button, Component, clamp, type Label, Node, Sprite, stage, type Vec2 } from "#engine";
import { heldCount, jigsaws } from "./JigsawProxy.ts";

const width = 200;
/** The bubble stands above a row of the list and hangs below a slot, so that its tail points at the piece. */
const layouts = {
  row: { bubble: { x: 30, y: 54 }, tail: { y: -67, angle: 0 } },
  slot: { bubble: { x: 80, y: -40 }, tail: { y: 67, angle: 180 } },
};

/** What can be done about a piece: place it, or ask for it when none is held. */
export class JigsawSlotMenu extends Component {
  onUse = () => {};
  onAsk = () => {};
  private bubble!: Node;
  private tail!: Node;
  private useButton!: Button;
  private askButton!: Button;
  private askLabel!: Label;

  override render() {
    return (
      <Node name="btnGroup" active={false}>
        <Sprite ref={({ node }) => (this.bubble = node)} src="image/kit/info" size={[width, 108]}>
          <Sprite ref={({ node }) => (this.tail = node)} src="image/kit/info_tail" />
          <TextButton
            name="BtnUse"
            text="ui_jigsaw4"
            refusal="ui_jigsaw9"
            isSmall
            y={2}
            ref={(button) => (this.useButton = button)}
            onClick={() => this.onUse()}
          />
          <TextButton
            name="BtnAsk"
            refusal="ui_jigsaw_askLater"
            colour="orange"
            isSmall
            y={2}
            ref={(button) => (this.askButton = button)}
            labelRef={(label) => (this.askLabel = label)}
            onClick={() => this.onAsk()}
          />
        </Sprite>
      </Node>
    );
  }

  /** `pos` is seen from the middle of the screen. */
  show(number: number, pos: Vec2, beside: keyof typeof layouts) {
    const edge = (stage.width - width) / 2;
    this.node.position = { x: clamp(pos.x, -edge, edge) - 30, y: pos.y + 50 };
    this.bubble.position = layouts[beside].bubble;
    Object.assign(this.tail, layouts[beside].tail);
    this.node.active = true;
    this.useButton.node.active = heldCount(number) > 0;
    this.useButton.interactable = !jigsaws.JigsawsData.pieces[number - 1];
    this.askButton.node.active = heldCount(number) < 1;
    this.showCoolDown();
    this.schedule(this.showCoolDown, 0.2);
  }

  private showCoolDown = () => {
    const left = jigsaws.JigsawsData.askJigsawRemain;
    this.askButton.interactable = left <= 0;
    this.askLabel.string = left > 0 ? formatTime(left * 1000) : i18n.t("ui_jigsaw11");
  };
}
