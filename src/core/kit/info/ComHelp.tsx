/*
 * Shows a list of titled texts as a scrolling column in a dialog; `render` stores the title and
 * the column, and `draw` fills both from the data.
 */
import { type Label, Layout, type Node } from "#engine";
import { colours } from "../../utils/colours.ts";
import { BaseView } from "../../view/BaseView.ts";
import { Dialog, Scroll } from "../panels/Dialog.tsx";
import { Line, Name } from "../values/labels.tsx";

export interface HelpEntry {
  title: string;
  desc: string;
}

const width = 520;

declare module "#core/feature.ts" {
  interface Views {
    ComHelp: HelpEntry[];
  }
}

/** Explains something at length, chapter by chapter. */
export class ComHelp extends BaseView<"ComHelp"> {
  private title!: Label;
  private chapters!: Node;

  override render() {
    return (
      <Dialog titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Scroll most={760} spacing={28} ref={(column) => (this.chapters = column)} />
      </Dialog>
    );
  }

  override draw() {
    const [first, ...others] = this.data;
    // Drawing again would otherwise append the chapters a second time.
    this.chapters.removeChildren();
    // A single chapter needs no heading of its own.
    if (others.length === 0) this.title.string = first?.title ?? "";
    else this.title.text = "park5";
    for (const { title, desc } of this.data) {
      this.chapters.add(
        <Layout type="column" align="start" spacing={8} width={width}>
          {others.length > 0 && <Name string={title} maxWidth={width} />}
          <Line string={desc} maxWidth={width} lineHeight={38} color={colours.text} />
        </Layout>,
      );
    }
  }
}
