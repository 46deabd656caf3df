/*
 * Shows a titled list of links that the opener passes in as data, and sends a tapped row's code to
 * `DataProxy.gotoAimNew`. Unlike `GetResourceView` it reads nothing from `LoginData` and filters
 * nothing: each entry becomes a row, with no lock and no advert.
 */
import type { Label, Node } from "#engine";
import type { ResourceOffer, ResourcePop } from "../../data/wire.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Dialog, Scroll } from "../../kit/panels/Dialog.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Line, Name } from "../../kit/values/labels.tsx";
import { BaseView } from "../../view/BaseView.ts";
import { DataProxy } from "../DataProxy.ts";

declare module "#core/feature.ts" {
  interface Views {
    ComGotoView: Partial<ResourcePop> | undefined;
  }
}

/** The ways to get something. The list stays open behind the screen that a row opens. */
export class ComGotoView extends BaseView<"ComGotoView"> {
  private title!: Label;
  private rows!: Node;

  override render() {
    return (
      <Dialog width={690} titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Scroll width={630} most={740} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override draw() {
    // The view may be opened without data; it then has an empty title and no rows.
    const { title = "", list = [] } = this.data ?? {};
    this.title.string = title;
    // A second `draw` would otherwise add its rows below the old ones.
    this.rows.removeChildren();
    for (const way of list) this.rows.add(<ComGotoItem way={way} />);
  }
}

function ComGotoItem({ way: { icon, title, des, btnName = "", goto = "" } }: { way: Partial<ResourceOffer> }) {
  // Shared by the row and its button. There is no call back to the view here, which is why the
  // list is not closed by a tap.
  const onClick = () => DataProxy.gotoAimNew(goto);
  const go = <TextButton name="BtnGo" string={String(btnName)} isSmall colour="orange" onClick={onClick} />;
  return (
    <ItemRow size={[590, 158]} tile={<Tile src={`image/${icon}`} />} action={go} onClick={onClick}>
      <Name string={title} />
      <Line string={des} />
    </ItemRow>
  );
}
