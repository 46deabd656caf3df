/*
 * Draws a dot with the picture of the most urgent menu entry and opens that entry on a tap.
 * `Follow` runs `refresh` on red-point and button events. Picture and tap each ask
 * `pendingInMenu`, so a tap goes by the state at that moment, not by the picture drawn last.
 */
import { Follow } from "#core/kit/index.ts";
import { isDotLit, mainEntries } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Button, Component, Node, Sprite, use } from "#engine";
import { pendingInMenu } from "./menuDot.ts";
import { tapEntry } from "./tapEntry.ts";

/** The menu button's dot: it shows which entry has news, and a tap goes straight there. */
export class MenuShortcut extends Component {
  private mark!: Node;
  private icon!: Sprite;

  override render() {
    const events = [EventConst.RefreshRedPoint, EventConst.RefreshMainButtonBtns];
    return (
      <Node x={36} y={46} components={[use(Follow, { events, run: () => this.refresh() })]}>
        <Sprite
          name="menuBtnRed"
          ref={({ node }) => (this.mark = node)}
          src="image/main/menu_dot"
          components={[use(Button, { onClick: onClickBtnMenuRed })]}
        >
          <Sprite name="menuBtnRedIcon" ref={(icon) => (this.icon = icon)} fit={[34, 34]} />
        </Sprite>
      </Node>
    );
  }

  private refresh() {
    this.mark.active = isDotLit("menu");
    this.icon.src = `image/main/main_icon_menu_${pendingInMenu().picture}`;
  }
}

/**
 * The hall leaves the menu open, as it does in `PopupGroup`. An entry without an `icon`, such as a
 * hosted item, is not opened from here.
 */
function onClickBtnMenuRed() {
  const entry = mainEntries("menu").find(({ name }) => name === pendingInMenu().entry);
  if (entry?.name !== "m_hall") ComponentManager._ins.MainButton?.menuGroup.close();
  if (entry && "icon" in entry) return tapEntry(entry);
}
