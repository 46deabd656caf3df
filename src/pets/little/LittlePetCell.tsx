/*
 * Draws little pets as icons, progress bars and grid cells. The model, read through
 * littlePetState, supplies what changes, while the config in the cell's data supplies the
 * identity. A cell keeps a fixed outer node with its button and info icon, and swaps the face
 * inside it whenever data arrives. A tap changes nothing here: it dispatches an event, and the
 * cell shows the outcome once it is given data again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { bob } from "#core/kit/effects/bob.ts";
import { Bar, Caption, colours, IconButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, type NodeProps, Sprite, use } from "#engine";
import { getIconBgPath, LittlePetPath, littlePetItem, littlePetState } from "./LittlePetCtl.ts";
import type { LittlePetConfig } from "./wire.ts";

/** A little pet on the background of its quality. */
export function LittlePetIcon({ id, children, ...place }: NodeProps & { id: number }) {
  const { icon, quality } = littlePetItem(id);
  return (
    <Sprite src={getIconBgPath(quality)} {...place}>
      <Sprite name="Icon" src={icon} y={6} />
      {children}
    </Sprite>
  );
}

/** The pieces that a little pet has towards its next level. */
export function PiecesBar({ id, ...place }: NodeProps & { id: number }) {
  const { pieces, needed } = littlePetState(id);
  return <Bar name="Pieces" max={needed} value={pieces} {...place} />;
}

function UpArrow() {
  const arrow = <Sprite name="UpArrow" src="image/kit/arrow_up" fit={[38, 38]} x={64} y={-80} />;
  bob(arrow, 6);
  return arrow;
}

/** A little pet in the grid. A tap puts it into the team or takes it out. */
export class LittlePetCell extends BaseItem<LittlePetConfig> {
  /**
   * Holds what depends on the pet's state, so that onData can replace it without touching the tap
   * handler or the info button.
   */
  private face!: Node;

  override render() {
    // The id is read at the tap, not at render, so a cell that has since received another pet
    // sends the current one.
    const onClick = () => EventCenter.dispatchEvent(EventConst.RefreshLittlePetTeam, this.data.id);
    this.face = <Node />;
    return (
      <Node name="LittlePetCell" size={[164, 204]} components={[use(Button, { onClick, pressedScale: 0.96 })]}>
        {this.face}
        <IconButton
          kind="info"
          name="BtnInfo"
          x={-58}
          y={78}
          scale={0.72}
          onClick={() => openView(ViewType.LittlePetInfoView, this.data)}
        />
      </Node>
    );
  }

  override onData() {
    const { id } = this.data;
    this.node.subject = id;
    // A pet without an entry gives 0 pieces of 1 needed and is not owned: it appears dimmed,
    // locked and at LV.0. An owned pet with 12 pieces of 10 needed gets the arrow.
    const { level, pieces, needed, isOwned, isOnTeam } = littlePetState(id);
    // Without this, a second call would stack the new face on the old one.
    this.face.removeChildren();
    this.face.add(
      <Node>
        <LittlePetIcon id={id} y={18} opacity={isOwned ? 255 : 120} />
        <Caption name="Level" string={`LV.${isOwned ? level : 0}`} y={-42} fontSize={26} />
        {!isOwned && <Sprite name="Lock" src={`${LittlePetPath}lock`} x={54} y={74} />}
        {isOwned && <PiecesBar id={id} size={[146, 32]} y={-82} />}
        {isOwned && <Sprite name="Mark" src={`image/kit/btn_${isOnTeam ? "minus" : "plus"}`} x={58} y={78} />}
        {isOwned && isOnTeam && (
          <Sprite name="OnTeam" src="image/kit/pill" size={[112, 38]} y={-4}>
            <Caption text="littlePet02" fontSize={24} outlineColor={colours.pillEdge} />
          </Sprite>
        )}
        {isOwned && pieces >= needed && <UpArrow />}
      </Node>,
    );
  }
}
