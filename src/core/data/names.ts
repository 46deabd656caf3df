/*
 * Writes a player's name or remark into a label and leaves a component on the label's node, which
 * writes it again at news of remarks while it is enabled.
 */
import { Component, type Label, use } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ReplaceCharEx } from "../utils/texts.ts";

interface Named {
  uid?: number;
  name: string;
}

/**
 * Shows another player's name, or the remark that this player gave them. The label follows a new remark until another
 * text is written there.
 */
export function setName(player: Named, label: Label | null | undefined, maxLength?: number) {
  if (!label) return;
  // The node's component is reused, so a label that goes to another player gains no second
  // listener.
  const name = label.node.getComponent(PlayersName) ?? label.node.addComponent(use(PlayersName, { label }));
  Object.assign(name, { player, maxLength }).write();
}

class PlayersName extends Component {
  label!: Label;
  player!: Named;
  maxLength?: number;
  /**
   * Null equals no label text, so enabling before the first `write` changes nothing.
   */
  private written: string | null = null;

  write() {
    const { player, maxLength } = this;
    const name = LoginData.friendRemarks[player.uid ?? 0] || player.name;
    this.written = maxLength ? ReplaceCharEx(name, maxLength, "...") : name;
    this.label.string = this.written;
  }

  private renew = () => {
    if (this.label.string === this.written) this.write();
  };

  override onEnable() {
    EventCenter.onEvent(EventConst.RefreshPlayerNotes, this.renew, this);
    // Remarks may have changed while nothing was listening.
    this.renew();
  }

  override onDisable() {
    EventCenter.offEvent(EventConst.RefreshPlayerNotes, this.renew, this);
  }
}
