import { ComHead, Follow, Pill } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { Component, Node } from "#engine";

/** The board's resource bar. Winnings fly to its icons, and are counted when they land. */
export class Purse extends Component {
  private counters: Follow[] = [];

  override render() {
    const pill = (type: string, x: number) => (
      <Pill type={type} x={x} ref={({ node }) => this.counters.push(node.getComponent(Follow)!)} />
    );
    const { headImg, nowAvatarFrame } = LoginData;
    return (
      <Node name="eTopNode" size={[750, 130]}>
        <ComHead x={-309} data={{ uid: 0, headImg, nowAvatarFrame }} />
        {pill("gold", -138)}
        {pill("wood", 62)}
        {pill("diamond", 262)}
      </Node>
    );
  }

  /** Freezes the amounts until `show`. */
  keep() {
    for (const counter of this.counters) counter.enabled = false;
  }

  show() {
    for (const counter of this.counters) counter.enabled = true;
  }
}
