/*
 * Shows a long text in a dialog as a scrolling list of paragraphs. On opening, the view's data is
 * split at line breaks, and each piece becomes the data of one list item, which copies it into its
 * label. Subclasses supply the title.
 */
import { colours, Dialog, Field, Line } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ExBaseList } from "#core/view/ExBaseList.tsx";
import { clamp, type Label, Layout } from "#engine";

const [width, height] = [540, 780];

/**
 * Merging these entries into `Views` makes the data of both views a string, which `onOpen` relies
 * on when it splits it.
 */
declare module "#core/feature.ts" {
  interface Views {
    QQAgreementPrivacy: string;
    QQAgreementUser: string;
  }
}

/** A long legal text, split into several labels: one would be too large a texture to stay sharp. */
export abstract class AgreementText extends BaseView<"QQAgreementPrivacy" | "QQAgreementUser"> {
  protected abstract title: TextKey;
  private list!: ExBaseList;

  override render() {
    return (
      <Dialog title={this.title} onClose={() => this.close()}>
        <Field>
          <ExBaseList ref={(list) => (this.list = list)} item={Paragraph} size={[width, height]} spacing={16} />
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    // A run of line breaks counts as one, so "A\r\n\r\nB" gives two paragraphs and no empty one
    // between them.
    this.list.setDataProvider(this.data.split(/[\r\n]+/));
    // The content is measured only after the paragraphs are set. A height of 200 becomes 320, and
    // 1000 becomes 780, with the rest reached by scrolling.
    this.list.node.height = clamp(this.list.content.height, 320, height);
  }
}

class Paragraph extends BaseItem<string> {
  private words!: Label;

  override render() {
    return (
      <Layout type="column" align="start" width={width}>
        <Line ref={(label) => (this.words = label)} maxWidth={width} lineHeight={38} color={colours.text} />
      </Layout>
    );
  }

  override onData() {
    this.words.string = this.data;
  }
}
