import { Dialog, Line, Name, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Sprite } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** Announces a race that has begun. */
export class Day3OpenView extends BaseView {
  override render() {
    const showRules = () => {
      this.close();
      openView(ViewType.Day3RulesView);
    };
    return (
      <Dialog title="ui_dice48" spacing={24} onClose={() => this.close()}>
        <Sprite src="image/day3/winners" />
        <Name text="ui_dice49" />
        <Line text="ui_dice37" values={{ 1: formatTimeUnit(QipanInfoData.day3.endRemain * 1000) }} />
        <TextButton name="BtnGo" text="ui_dice38" colour="orange" onClick={showRules} />
      </Dialog>
    );
  }
}
