import { Layout, RichText, Sprite } from "#engine";
import { colours } from "./colours.ts";

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** What a dialog has to say, on a field of its own that grows with it. */
export function Message({ ref }: { ref: (text: RichText) => void }) {
  return (
    <Layout type="column" align="center" width={560} paddingTop={40} paddingBottom={40}>
      <Sprite src="image/kit/dialog_field" size={[1, 1]} margins={fill} />
      <RichText ref={ref} size={[500, 0]} overflow="grow" fontSize={32} lineHeight={46} color={colours.text} />
    </Layout>
  );
}
