import { colours, Dialog, Line, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { Label } from "#engine";

/** A long text of the publisher's lawyers. */
export abstract class AgreementText extends BaseView<string> {
  protected abstract title: string;
  private words!: Label;

  override render() {
    return (
      <Dialog title={this.title} onClose={() => this.close()}>
        <Scroll most={860}>
          <Line ref={(label) => (this.words = label)} maxWidth={520} lineHeight={38} color={colours.text} />
        </Scroll>
      </Dialog>
    );
  }

  override onOpen() {
    this.words.string = this.data;
  }
}
