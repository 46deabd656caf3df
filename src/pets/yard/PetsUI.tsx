/*
 * Lays the yard's totals and activity buttons over the scene. `ActivityButton` turns an entry of
 * `activities.ts` into a HUD button, and `PetsUI` arranges these in two columns at the top and a
 * row at the bottom. The refs fill `gates` and `staff` during `render`, so that the view can
 * refresh both from its own event handlers.
 */
import { FoodPill, ToyPill } from "#core/flows/more/pills.tsx";
import { Dot, Follow, HudButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { isMiniGame } from "#core/utils/channel.ts";
import { endFinger } from "#core/view/hands.ts";
import { Component, fill, Layout, Node, use } from "#engine";
import { OfferGates } from "../home/OfferGates.tsx";
import { KeyCount, ScorePill } from "../home/pills.tsx";
import { StaffBadge } from "../home/StaffBadge.ts";
import { Path, pet } from "../model/PetsProxy.ts";
import { type Activity, boost, box, care, contests, treats } from "./activities.ts";

/**
 * Returns the button's node, so a caller can add to it. An entry without `dots` has just the badge
 * that goes to `HudButton`; one with `dots` also gets a `Dot`, lit when at least one of the listed
 * entries of `petDot` is truthy.
 */
function ActivityButton({ name, text, open, dots, badge }: Activity) {
  const button = <HudButton name={name} icon={`${Path}main/${name}`} text={text} dot={badge} onClick={open} />;
  if (!dots) return button;
  let dot!: Dot;
  // Reads `pet.Data` afresh at every run, so a replaced object is picked up too.
  const run = () => {
    dot.count = dots.some((index) => pet.Data.petDot[index]);
  };
  const events = [EventConst.RefreshRedPoint, EventConst.RefreshPets];
  button.add(<Dot ref={(made) => (dot = made)} x={34} y={44} components={[use(Follow, { events, run })]} />);
  return button;
}

/** The yard's totals and buttons. Each of them follows its own events. */
export class PetsUI extends Component {
  gates!: OfferGates;
  staff!: StaffBadge;

  override render() {
    // Built ahead of the tree, because the key count is added to it before it joins the right
    // column.
    const boxButton = ActivityButton(box);
    boxButton.add(<KeyCount />);
    const column = { type: "column", align: "center", spacing: 6, y: -76, scale: 0.9 } as const;
    return (
      <Node name="PetsUI" margins={fill} touch={{ end: endFinger, swallow: false }}>
        <Node name="Top" margins={{ centerX: 0, top: 0 }}>
          <FoodPill x={-250} y={-36} />
          <ToyPill x={-20} y={-36} />
          <ScorePill x={230} y={-36} />
          <StaffBadge ref={(made) => (this.staff = made)} x={-196} y={-136} />
          <Layout {...column} anchor={[0.5, 1]} x={-312}>
            {contests.map(ActivityButton)}
            <OfferGates ref={(made) => (this.gates = made)} />
          </Layout>
          <Layout {...column} anchor={[0.5, 1]} x={312}>
            {boxButton}
            {treats.map(ActivityButton)}
            {isMiniGame() && ActivityButton(boost)}
          </Layout>
        </Node>
        <Node name="Bottom" margins={{ centerX: 0, bottom: 0 }}>
          <Hosted item="ChatGate" y={200} />
          <Layout type="row" align="center" spacing={22} y={84} scale={1.08}>
            {care.map(ActivityButton)}
          </Layout>
        </Node>
      </Node>
    );
  }
}
