import { Caption, colours, Fit, Line, Name } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { RichText, Sprite, use } from "#engine";
import { TaskEventView } from "./TaskEventView.tsx";

/** The task event as the dumpling festival, reached from the main screen. */
export class RedFlowerView extends TaskEventView {
  protected override fillHeader() {
    // Who has won the frame in an earlier week gets something else.
    const hasFrame = this.data.bigRewards?.type.startsWith("avatarFrame");
    this.title.text = "redFlower_1";
    this.header.add(
      <Sprite src="image/activity/flower/header">
        {hasFrame ? (
          <RichText text="redFlower_2" x={-90} y={56} font="Title" fontSize={34} color={colours.greenEdge} />
        ) : (
          <Name text="redFlower_collect" x={-90} y={56} fontSize={28} components={[use(Fit, { width: 376 })]} />
        )}
        <Line text="redFlower_4" x={-90} y={14} fontSize={23} color={colours.text} />
        {hasFrame && (
          <Caption text="redFlower_3" x={270} y={-22} fontSize={26} outlineColor={colours.redEdge} angle={10} />
        )}
      </Sprite>,
    );
  }

  protected override refuseDay() {
    TipSuccess.show(i18n.t("tips21"));
  }
}
