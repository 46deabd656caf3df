/*
 * Shows the count of double gold cards from LoginData and hides itself when there are none. Follow
 * calls refresh on RefreshDGoldCard, and a tap on the icon opens its bubble.
 */
import { Caption, ComIconBubbleClick, Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, type Label, Node, Sprite, use } from "#engine";

/** Tells how many cards the player has that double the gold of a cell. */
export class DiceBuffItem extends Component {
  private icon!: Node;
  private count!: Label;

  override render() {
    const follow = use(Follow, { events: [EventConst.RefreshDGoldCard], run: () => this.refresh() });
    return (
      <Node name="diceBuffItem" size={[96, 96]} components={[follow]}>
        <Sprite
          name="IconImage"
          ref={({ node }) => (this.icon = node)}
          src="image/comIcon/comIcon_doublegold"
          components={[use(ComIconBubbleClick, { data: "doubleGoldCard" })]}
        >
          <Caption name="CountLabel" ref={(count) => (this.count = count)} y={-58} fontSize={28} />
        </Sprite>
      </Node>
    );
  }

  private refresh() {
    const { doubleGoldCard } = LoginData;
    this.count.string = `x${doubleGoldCard}`;
    // Only the icon, with the label inside it, is switched off. The outer node that carries Follow
    // stays active, so a later event can bring the icon back.
    this.icon.active = doubleGoldCard > 0;
  }
}
