/*
 * Lays a dialog's text over a ground picture; the caller gets the `RichText` through `ref` and
 * sets its words.
 */
import { Layout, RichText } from "#engine";
import { colours } from "../../utils/colours.ts";
import { Ground } from "../panels/Ground.tsx";

/** A dialog's message, on a field that grows with the text. */
export function Message({ ref }: { ref: (text: RichText) => void }) {
  // The text starts with height 0 and grows, which stretches the column with it.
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
