/*
 * Passes a fixed table of four chapters, each a heading with its text keys, to the shared rules
 * dialog, whose close callback closes this window.
 */
import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

const chapters = [
  { heading: "park100", texts: ["slingshot45"] },
  { heading: "slingshot42", texts: ["slingshot46"] },
  { heading: "slingshot43", texts: ["slingshot47"] },
  { heading: "slingshot44", texts: ["slingshot48", "slingshot49"] },
] as const;

/** The rules of the treasure hunt. */
export class SlingshotHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={chapters} onClose={() => this.close()} />;
  }
}
