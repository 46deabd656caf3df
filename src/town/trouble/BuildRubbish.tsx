import type { Rubbish } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ComHead } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Button, Component, Node, Skeleton, use } from "#engine";

/** A heap of rubbish in front of a shop, with the head of the player who left it. A tap opens the clean-up. */
export class BuildRubbish extends Component {
  private head!: ComHead;

  override render() {
    const button = use(Button, { onClick: () => EventCenter.dispatchEvent(EventConst.IslandOpenBuilds) });
    return (
      <Node name="BuildRubbish">
        <Node size={[120, 90]} anchor={[0.5, 0.1]} components={[button]}>
          <Skeleton src="spine/builds/trash" animation="idle" />
        </Node>
        <ComHead ref={(head) => (this.head = head)} y={112} scale={0.5} />
      </Node>
    );
  }

  initItem(rubbish: Rubbish) {
    this.head.initItem(rubbish);
  }
}
