/*
 * Shows log entries in a dialog that shrinks when there are few of them. The refs collect the
 * parts while the dialog is built, and opening fills them from the view's data.
 */
import { clamp, type Label, Node } from "#engine";
import { BaseView } from "../../view/BaseView.ts";
import { ExBaseList } from "../../view/ExBaseList.tsx";
import { Dialog, Field } from "../panels/Dialog.tsx";
import { Empty } from "../panels/rows.tsx";
import { ComLogItem, type LogEntry } from "./ComLogItem.tsx";

export interface LogListData {
  title: string;
  list: LogEntry[];
}

declare module "#core/feature.ts" {
  interface Views {
    ComLogView: LogListData;
  }
}

/** A titled list of time-stamped lines, in the order given. */
export class ComLogView extends BaseView<"ComLogView"> {
  private title!: Label;
  private list!: ExBaseList<LogEntry>;
  /**
   * Holds both the list and the text for an empty log, and gets the same height as the list.
   */
  private window!: Node;
  private empty!: Node;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Field>
          <Node ref={(node) => (this.window = node)} size={[540, 740]}>
            <ExBaseList<LogEntry> ref={(list) => (this.list = list)} item={ComLogItem} spacing={12} size={[540, 740]} />
            {(this.empty = <Empty text="ui_log_empty" />)}
          </Node>
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    const { title, list } = this.data;
    this.title.string = title;
    this.list.setDataProvider(list);
    this.empty.active = list.length === 0;
    // Needs the list to have its data already, as the content's height is read here. Content 200
    // high gives 320, 500 stays 500, and 1000 is cut to 740.
    this.window.height = this.list.node.height = clamp(this.list.content.height, 320, 740);
  }
}
