/*
 * Draws the card of one special visitor as locked, open, expected or arrived, from the town's
 * satisfaction and the island's record. These are read when the card is made, so a later change
 * needs a new card. A click sends the visitor's details and the card's place on screen as an
 * event.
 */
import type { IslandBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Fit, Ground, Name } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Button, Node, Sprite, use, type Vec2 } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import { GuestStatus } from "../rules/statuses.ts";
import { satisfactionPercent } from "./ratio.ts";

type SpecialVisitor = IslandBlock["specialVisitor"]["list"][number];
/**
 * `pos` is optional, so a choice can also be sent without a card to point at.
 */
export type RoleChoice = Pick<SpecialVisitor, "des" | "bet" | "addHappy"> & { pos?: Vec2 };

declare module "#core/feature.ts" {
  interface Events {
    SatisfactionRoleItemClick: RoleChoice;
  }
}

export const roleSize: [number, number] = [132, 220];

/** A special visitor, and the satisfaction that attracts them. */
export function SatisfactionRoleItem({ id, name, need, des, bet, addHappy }: SpecialVisitor) {
  // An unknown percentage counts as 0, which locks visitors with a `need` above 0. At exactly the
  // needed value the card is open.
  const isLocked = (satisfactionPercent() ?? 0) < need;
  const { arriveId, status } = islandData.specialVisitor;
  const isExpected = id === arriveId;
  // The status belongs to the expected visitor alone, so the id has to match too.
  const hasCome = isExpected && status === GuestStatus.arrived;
  // `card` is assigned below, before a click can run this. Its position is taken at the click, so
  // it holds even if the card has moved.
  const onClick = () =>
    EventCenter.dispatchEvent(EventConst.SatisfactionRoleItemClick, { des, bet, addHappy, pos: card.toWorld() });
  const card: Node = (
    <Node name={`Role${id}`} size={roleSize} components={[use(Button, { onClick })]}>
      <Ground src={`image/common/com_listbg_tourists${isExpected ? "_select" : ""}`} />
      <Sprite src={`image/satisfaction/sat_role${id}`} y={isLocked ? 56 : 44} />
      <Name text={name} y={-34} fontSize={26} components={[use(Fit, { width: 112 })]} />
      <Name string={`${need}%`} y={-74} fontSize={30} color={colours.greenEdge} />
      {hasCome && <Caption text="ui_satisfy12" y={4} fontSize={26} outlineColor={colours.greenEdge} />}
      {isLocked && (
        <Node name="Lock">
          <Sprite src="image/kit/lock" fit={[40, 40]} x={44} y={88} />
          <Name
            text="ui_satisfy13"
            y={2}
            fontSize={22}
            color={colours.redEdge}
            components={[use(Fit, { width: 112 })]}
          />
        </Node>
      )}
    </Node>
  );
  return card;
}
