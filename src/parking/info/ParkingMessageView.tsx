/*
 * Lists the messages of the "/park/msg" reply in a dialog, newest first, and closes when a visit
 * to another car park is announced.
 */
import type { Handlers } from "#core/EventCenter.ts";
import { Dialog } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import type { Reply } from "#core/net/wire.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { ParkingMessageItem } from "./ParkingMessageItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    ParkingMessageView: Reply<"/park/msg">;
  }
}

/** What others have done to the player's cars. */
export class ParkingMessageView extends BaseView<"ParkingMessageView"> {
  private list!: BaseList;

  override render() {
    return (
      <Dialog title="park6" width={680} onClose={() => this.close()}>
        <ListField width={620} ref={(list) => (this.list = list)} item={ParkingMessageItem} size={[590, 760]} />
      </Dialog>
    );
  }

  override readonly handlers: Handlers = { CLICK_OTHER_HOME: this.close };

  override draw() {
    // Sorts a copy, because sort works in place and would reorder the reply's own array.
    // Descending by "at", so 200 comes before 100.
    this.list.replaceAll([...this.data.msgs].sort((a, b) => b.at - a.at));
  }
}
