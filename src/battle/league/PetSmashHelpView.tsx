import { colours, Dialog, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, RichText } from "#engine";

const width = 520;

/** The league's rules: seasons, fights, grades and rewards. */
export class PetSmashHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="park5" onClose={() => this.close()}>
        <Scroll most={800}>
          <Layout type="column" align="start" spacing={28} width={width}>
            {[1, 2, 3, 4].map((chapter) => (
              <RichText
                text={`PetBattleOrder${chapter}`}
                isOnLight
                color={colours.text}
                align="left"
                fontSize={26}
                lineHeight={38}
                maxWidth={width}
              />
            ))}
          </Layout>
        </Scroll>
      </Dialog>
    );
  }
}
