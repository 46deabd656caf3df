/*
 * Builds two small displays that keep themselves current: the number of box keys and the pet
 * score. Each keeps its label in a closure and hands `Follow` a `run` function, together with the
 * events it depends on, that writes the label from shared state.
 */
import { Caption, colours, Fit, Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum, sumOf } from "#core/utils/numbers.ts";
import { openWithReply } from "#core/view/openView.ts";
import { Button, type Label, Node, type NodeProps, Sprite, use } from "#engine";
import { pet } from "../model/PetsProxy.ts";
import { PetDot } from "../wire.ts";

/** All box keys, on the box's button. It gives way to the red dot. */
export function KeyCount() {
  // Set by the caption's ref. The caption is a child, so it is made before the node whose `Follow`
  // gets `run`.
  let label!: Label;
  const run = () => {
    // A missing dot counts as 1 and hides the number, as 2 would; 0 shows it. Just the label's
    // node is switched, so the node that carries `Follow` stays active.
    label.node.active = (pet.Data.petDot[PetDot.box] ?? 1) <= 0;
    label.string = formatNum(sumOf(LoginData.petBoxKeys));
  };
  const events = [EventConst.RefreshRedPoint, EventConst.RefreshPetNumTip, EventConst.RefreshPets];
  return (
    <Node components={[use(Follow, { events, run })]}>
      <Caption ref={(made) => (label = made)} name="KeyCount" anchor={[1, 0.5]} x={56} y={44} color={0xffe680} />
    </Node>
  );
}

/** The total pet score; a tap shows how to raise it. */
export function ScorePill(place: NodeProps) {
  let label!: Label;
  const run = () => {
    label.string = formatNum(LoginData.totalPetScore);
  };
  // `place` comes after the name, picture and size, which a caller may thus replace, but before
  // the components, which it can't.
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
