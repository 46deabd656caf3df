/*
 * Announces the month's season over a celebration screen, with a button to the mayor pass; a tap
 * on the screen closes it.
 */
import { Caption, Celebration, colours, Headline, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { host, Skeleton } from "#engine";
import { showBestMayorView } from "./BestMayorProxy.ts";

/** Advertises a new season, and notes on the device that the player has seen it. */
export class BestMayorLeaflet extends BaseView {
  override render() {
    return (
      <Celebration onTap={() => this.close()}>
        <Headline text="ui_battle_pass1" y={300} />
        <Caption
          text="ui_battle_pass7"
          values={{ 1: LoginData.battlePassMonth }}
          y={180}
          fontSize={44}
          outlineColor={colours.purpleEdge}
        />
        <Skeleton src="spine/bestMayor/mayor" animation="idle" y={-30} scale={1.4} />
        <TextButton name="BtnGo" text="ui_battle_pass14" colour="orange" y={-270} onClick={() => this.go()} />
        <Caption text="ui_main6" y={-380} fontSize={26} />
      </Celebration>
    );
  }

  override onOpen() {
    // Player and month are both part of the key, so another account on the device, or the next
    // season, starts without the note.
    const key = `openBestMayor${LoginData.uid}${LoginData.battlePassMonth}`;
    // Written on opening, so the leaflet counts as seen however it is closed.
    if (!host.storage.getItem(key)) host.storage.setItem(key, "1");
  }

  private go() {
    // Not awaited: the leaflet closes at once, while the pass opens when its data has arrived.
    showBestMayorView();
    this.close();
  }
}
