/*
 * Shows a short dialog with the time left in the new race, read from `QipanInfoData.day3`, and
 * leads on to the rules. Closing it by the dialog's own control skips them.
 */
import { colours, Dialog, Name, TextButton, TimeLabel } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Sprite } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** Announces a race that has begun. */
export class Day3OpenView extends BaseView {
  override render() {
    const showRules = () => {
      // This dialog goes before the rules open, so the two do not lie over each other.
      this.close();
      openView(ViewType.Day3RulesView);
    };
    return (
      <Dialog title="ui_dice48" spacing={24} onClose={() => this.close()}>
        <Sprite src="image/day3/winners" />
        <Name text="ui_dice49" />
        <TimeLabel
          fontSize={26}
          color={colours.soft}
          format={(ms) => i18n.t("ui_dice37", { 1: formatTimeUnit(ms) })}
          remain={() => QipanInfoData.day3.endRemain}
        />
        <TextButton name="BtnGo" text="ui_dice38" colour="orange" onClick={showRules} />
      </Dialog>
    );
  }
}
