/*
 * Shows the event's rules in a dialog, as two titled sections whose lines are built from text
 * numbers.
 */
import { colours, Dialog, Field, Line, SectionTitle } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout } from "#engine";

/**
 * Each number completes a key, so 205 becomes `ui_pets205`; the cast keeps the compiler from
 * checking that such a text exists.
 */
const rules = (...numbers: number[]) => (
  <Layout type="column" align="start" spacing={12} width={520}>
    {numbers.map((number) => (
      <Line text={`ui_pets${number}` as TextKey} color={colours.text} maxWidth={520} />
    ))}
  </Layout>
);

/** The rules of the photo event. */
export class PetsActivityPhotoHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_pets223" onClose={() => this.hide()}>
        <Field>
          <SectionTitle text="ui_pets204" />
          {rules(205, 206, 207)}
          <SectionTitle text="ui_pets208" />
          {rules(209, 210)}
        </Field>
      </Dialog>
    );
  }
}
