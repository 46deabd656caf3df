import { colours, Dialog, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, RichText } from "#engine";

const chapters = ["guildOctopusOrder1", "guildOctopusOrder2", "guildOctopusOrder3"];

/** The boss's rules, items and daily rewards. */
export class GuildOctopusHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="park5" onClose={() => this.close()}>
        <Scroll most={800}>
          <Layout type="column" align="start" spacing={28} width={530}>
            {chapters.map((text) => (
              <RichText
                text={text}
                align="left"
                isOnLight
                fontSize={26}
                lineHeight={40}
                maxWidth={530}
                width={530}
                color={colours.text}
              />
            ))}
          </Layout>
        </Scroll>
      </Dialog>
    );
  }
}
