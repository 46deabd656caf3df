import { Layout, RichText } from "#engine";
import { colours } from "../colours.ts";
import { Ground } from "../panels/Ground.tsx";

/** What a dialog has to say, on a field of its own that grows with it. */
export function Message({ ref }: { ref: (text: RichText) => void }) {
  return (
    <Layout type="column" align="center" width={560} paddingTop={40} paddingBottom={40}>
      <Ground src="image/kit/dialog_field" />
      <RichText
        ref={ref}
        size={[500, 0]}
        overflow="grow"
        fontSize={32}
        lineHeight={46}
        color={colours.text}
        isOnLight
      />
    </Layout>
  );
}
