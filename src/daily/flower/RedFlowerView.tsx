import { Caption, colours, Line } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { RichText, Sprite } from "#engine";
import { TaskEventView } from "./TaskEventView.tsx";

/** The task event as the dumpling festival, reached from the main screen. */
export class RedFlowerView extends TaskEventView {
  protected override fillHeader() {
    this.title.text = "redFlower_1";
    this.header.add(
      <Sprite src="image/activity/flower/header">
        <RichText
          text="redFlower_2"
          anchor={[0, 0.5]}
          x={-286}
          y={26}
          font="Title"
          fontSize={36}
          color={colours.greenEdge}
        />
        <Line text="redFlower_4" anchor={[0, 0.5]} x={-286} y={-30} fontSize={23} color={colours.text} />
        <Sprite src={this.coinIcon} fit={[112, 112]} x={230} />
        <Caption text="redFlower_3" x={270} y={-48} fontSize={26} outlineColor={colours.redEdge} angle={10} />
      </Sprite>,
    );
  }

  protected override refuseDay() {
    TipSuccess.show(i18n.t("tips21"));
  }
}
