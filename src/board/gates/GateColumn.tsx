import { Follow } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, Layout, type Node, use } from "#engine";
import { canChooseBet } from "../bet/BetChoice.ts";
import { type Gate, gates } from "./gates.ts";

const events = [
  EventConst.initSuperJackpotGate,
  EventConst.initPiggyBankGate,
  EventConst.initBusinessGate,
  EventConst.RefreshAlertGift,
];

/** The gates of one side of the board, below the buttons that it is given as children. */
export class GateColumn extends Component {
  side: Gate["side"] = "right";
  private nodes = new Map<Gate, Node>();

  override render() {
    return <Layout type="column" align="center" spacing={14} width={124} anchor={[0.5, 1]} />;
  }

  override onLoad() {
    for (const gate of gates.filter(({ side }) => side === this.side)) {
      const node = <Hosted name={gate.name} item={gate.item} active={false} />;
      this.nodes.set(gate, this.node.add(node));
    }
    this.node.addComponent(use(Follow, { events, run: this.refresh }));
    // No event announces that an offer has run out.
    this.schedule(this.refresh, 1);
  }

  /** A gate may be away in its offer's view. */
  override onDestroy() {
    for (const node of this.nodes.values()) node.destroy();
  }

  /** A gate that is shown; it may have been moved out of the column. */
  gate(name: string): Node | undefined {
    return [...this.nodes.values()].find((node) => node.name === name && node.active);
  }

  /** A new player's first rolls have enough to show: the gates come with the first choice of a bet. */
  private refresh = () => {
    for (const [gate, node] of this.nodes) node.active = canChooseBet() && (gate.isShown?.() ?? true);
  };
}
