import { colours, Dialog, Line, Name, Scroll } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout } from "#engine";

const width = 520;
const sections = [
  { heading: "park100", texts: ["slingshot45"] },
  { heading: "slingshot42", texts: ["slingshot46"] },
  { heading: "slingshot43", texts: ["slingshot47"] },
  { heading: "slingshot44", texts: ["slingshot48", "slingshot49"] },
];

/** The rules of the treasure hunt. */
export class SlingshotHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="park5" onClose={() => this.close()}>
        <Scroll most={800} spacing={24}>
          {sections.map(({ heading, texts }) => (
            <Layout type="column" align="start" spacing={8} width={width}>
              <Name text={heading} />
              {texts.map((text) => (
                <Line text={text} maxWidth={width} lineHeight={38} color={colours.text} />
              ))}
            </Layout>
          ))}
        </Scroll>
      </Dialog>
    );
  }
}
