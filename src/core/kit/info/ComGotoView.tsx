import type { Label, Node } from "#engine";
import { DataProxy } from "../../data/DataProxy.ts";
import type { ResourceOffer, ResourcePop } from "../../data/wire.ts";
import { BaseView } from "../../view/BaseView.ts";
import { Dialog, Scroll } from "../Dialog.tsx";
import { Line, Name } from "../labels.tsx";
import { ItemRow, Tile } from "../rows.tsx";
import { TextButton } from "../TextButton.tsx";

/** The ways to get something. It stays open behind what they lead to. */
export class ComGotoView extends BaseView<Partial<ResourcePop> | undefined> {
  private title!: Label;
  private rows!: Node;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Scroll most={740} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override onOpen() {
    const { title = "", list = [] } = this.data ?? {};
    this.title.string = title;
    this.rows.removeChildren();
    for (const offer of list) this.rows.add(<ComGotoItem offer={offer} />);
  }
}

function ComGotoItem({ offer }: { offer: Partial<ResourceOffer> }) {
  const { icon, title, des, btnName, goto = "" } = offer;
  const go = () => DataProxy.gotoAimNew(goto);
  return (
    <ItemRow
      tile={<Tile src={`image/${icon}`} />}
      action={<TextButton string={String(btnName ?? "")} isSmall colour="orange" onClick={go} />}
    >
      <Name string={title} />
      <Line string={des} />
    </ItemRow>
  );
}
