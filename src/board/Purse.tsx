/*
 * Draws a strip with the player's head and three resource pills. As each pill is created, its ref
 * hands over the Follow component that runs its amount, and `keep` and `show` switch these
 * components off and on together. The head is filled separately, from the login data, and a tap on
 * it leads to the settings.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComHead, Follow, Pill } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, Node, use } from "#engine";

/** As the head does in the town. */
function openSettings() {
  // A tap does nothing during a guide or while the dice are rolling.
  if (!DataProxy.isGuide() && !Global.diceRuning) openView(ViewType.SettingView);
}

/** The board's resource bar. Winnings fly to its icons, and are counted when they land. */
export class Purse extends Component {
  /**
   * Filled during render, so `keep` and `show` have nothing to switch before that.
   */
  private counters: Follow[] = [];
  private head!: ComHead;

  override render() {
    const pill = (type: string, x: number) => (
      <Pill type={type} x={x} ref={({ node }) => this.counters.push(node.getComponent(Follow)!)} />
    );
    const showHead = use(Follow, {
      events: [EventConst.onChangeHead, EventConst.RefreshVip],
      run: () => this.showHead(),
    });
    return (
      <Node name="eTopNode" size={[750, 130]} touch={{}}>
        <Node
          name="headNode"
          x={-309}
          size={[116, 116]}
          components={[use(Button, { onClick: openSettings }), showHead]}
        >
          <ComHead ref={(head) => (this.head = head)} />
        </Node>
        {pill("gold", -138)}
        {pill("wood", 62)}
        {pill("diamond", 262)}
      </Node>
    );
  }

  private showHead() {
    const { headImg, nowAvatarFrame } = LoginData;
    this.head.data = { uid: 0, headImg, nowAvatarFrame };
  }

  /** Freezes the amounts until `show`. */
  keep() {
    for (const counter of this.counters) counter.enabled = false;
  }

  show() {
    // This sets a flag and counts no calls, so one `show` undoes several `keep` calls.
    for (const counter of this.counters) counter.enabled = true;
  }
}
