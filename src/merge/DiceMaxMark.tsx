import { Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Label, Node, Sprite, use } from "#engine";

/** The value of `mergeDot` for full merge energy. */
const energyFull = 2;

/** The mark on the main screen's merge button. */
export class DiceMaxMark extends Component {
  override render() {
    const mark = (
      <Sprite name="diceMaxNode" src="image/kit/dot_number" size={[72, 42]} x={26} y={46}>
        <Label text="ui_main53" y={1} font="Title" fontSize={22} />
      </Sprite>
    );
    const run = () => {
      mark.active = LoginData.mergeDot === energyFull;
    };
    return <Node components={[use(Follow, { events: [EventConst.RefreshRedPoint], run })]}>{mark}</Node>;
  }
}
