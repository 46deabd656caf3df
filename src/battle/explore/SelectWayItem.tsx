/*
 * Draws one row of the exploration hub from its entry: picture, title, count-down or description,
 * and either a button or a lock. The fixed parts are built once. What can change while the row
 * shows, which is the lock, the dot and the button's text, is set by one function that follows two
 * events and reads the login data afresh.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Caption, colours, Dot, Fit, Follow, TextButton, TimeLabel } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Label, Node, Sprite, use } from "#engine";
import { ExploreActivityType } from "#pets/PetNewM.ts";
import { roadImages } from "../road/model.ts";
import { activities, type HubEntry, isEntryLocked } from "./activities.ts";

/**
 * Shared with the mask, which therefore covers the whole row.
 */
const size: [number, number] = [710, 150];
const words = { x: -186, anchor: [0, 0.5] as [number, number], outlineColor: colours.pillEdge };
/**
 * Used by the count-down and by the description, so whichever is shown has the same place and
 * name.
 */
const smallWords = { ...words, name: "Time", y: -26, fontSize: 24, outlineWidth: 3 };

/** The main scene lowers the red flower's seconds in place; all others are as of their reply. */
export const deadlineOf = (entry: HubEntry) =>
  new Deadline().set(entry.endRemain, entry.key === ExploreActivityType.redFlower ? undefined : entry);

/** An activity in the hub's list. Guides find it by its key. */
export function SelectWayItem({ entry }: { entry: HubEntry }) {
  const { key, title, des = "", endRemain } = entry;
  const activity = activities[key];
  // The refs in the tree below fill these, so the refresh must not run before the tree is made.
  // The description stays undefined in a row with a count-down.
  let dot!: Dot;
  let enter!: Label;
  let button!: Button;
  let mask!: Sprite;
  let about: Label | undefined;
  // Fixed when the row is built. Only a row that began locked hides its description once the lock
  // goes; in one that was open from the start it stays visible.
  const wasLocked = isEntryLocked(entry);
  // A new pet may open the row while it shows. Its text then still names the condition.
  const run = () => {
    // Exactly one of mask and button shows. A tap on the mask tells the condition instead of
    // entering.
    mask.node.active = isEntryLocked(entry);
    button.node.active = !mask.node.active;
    if (about && wasLocked) about.node.active = mask.node.active;
    // Looked up by key and not taken from the entry, as a new reply replaces the entries. A row
    // that is gone counts as 0 and shows no dot.
    dot.count = (LoginData.exploreActivity[key]?.dot ?? 0) > 0;
    // With 5 energy the dice row's button ends in "(5)", which is why the row also follows the
    // energy event.
    enter.string = i18n.t("guildMatch33") + (key === ExploreActivityType.dice ? `(${LoginData.energy})` : "");
  };
  const onClick = () => activity?.enter();
  const events = [EventConst.RefreshSelectWayItemRedPoint, EventConst.RefreshEnergy];
  return (
    <Node
      name={key}
      size={size}
      components={[use(Follow, { events, run }), use(Button, { onClick, pressedScale: 0.98 })]}
    >
      {activity && <Sprite src={roadImages + activity.picture} />}
      <Sprite
        ref={(made) => (mask = made)}
        name="Mask"
        src={`${roadImages}act_mask`}
        size={size}
        components={[use(Button, { onClick: () => TipDefeat.show(des), pressedScale: 1 })]}
      >
        <Sprite src={`${roadImages}select_lock`} x={250} y={4} />
      </Sprite>
      <Caption {...words} name="Name" string={title || i18n.t("ui_entry_activities")} fontSize={38} y={28} />
      {endRemain > 0 ? (
        <TimeLabel {...smallWords} format={formatTimeUnit} deadline={deadlineOf(entry)} />
      ) : (
        <Label {...smallWords} ref={(made) => (about = made)} string={des} components={[use(Fit, { width: 340 })]} />
      )}
      <TextButton
        ref={(made) => (button = made)}
        name="eBtnNode"
        colour="orange"
        labelRef={(label) => (enter = label)}
        isSmall
        size={[170, 72]}
        x={250}
        y={2}
        onClick={onClick}
      />
      <Dot ref={(made) => (dot = made)} x={326} y={36} />
    </Node>
  );
}
