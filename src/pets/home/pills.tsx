import { LoginData } from "#core/data/LoginData.ts";
import { Caption, colours, Fit, Follow } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { openWithReply } from "#core/view/ways.ts";
import { Button, type Label, type NodeProps, Sprite, use } from "#engine";

/** The total pet score; a tap shows how to raise it. */
export function ScorePill(place: NodeProps) {
  let label!: Label;
  const run = () => {
    label.string = formatNum(LoginData.totalPetScore);
  };
  return (
    <Sprite
      name="BtnScore"
      src="image/kit/pill"
      size={[200, 50]}
      {...place}
      components={[
        use(Button, { onClick: showPetScoreUpView }),
        use(Follow, { events: [EventConst.RefreshPetMark], run }),
      ]}
    >
      <Sprite src="image/main/pet_Icon" fit={[54, 54]} x={-82} />
      <Caption
        ref={(made) => (label = made)}
        name="Score"
        x={14}
        fontSize={28}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 130 })]}
      />
    </Sprite>
  );
}

export const showPetScoreUpView = () => openWithReply(ServerMsg.pet_show_total_score_po, ViewType.PetScoreUpView);
