import { colours, Dialog, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, RichText } from "#engine";

const textWidth = 570;

/** The rules of the race. */
export class BalloonGuildHelpView extends BaseView {
  override render() {
    const look = { fontSize: 26, lineHeight: 40, maxWidth: textWidth, color: colours.text };
    return (
      <Dialog title="guildMatch8" width={690} onClose={() => this.close()}>
        <Scroll width={620} most={800}>
          <Layout type="column" align="start" spacing={28} width={textWidth}>
            {[1, 2, 3, 4, 5].map((section) => (
              <RichText text={`guildMatchOrder${section}`} align="left" isOnLight {...look} />
            ))}
          </Layout>
        </Scroll>
      </Dialog>
    );
  }
}
