/*
 * Provides the common dialog, opening sound and navigation for views shown after a defeat. A
 * subclass calls `dialog` with its own title; the rows come from `LoginData.failPops`, and a tap
 * on one closes the view and then navigates by that entry's code.
 */
import { Sprite } from "#engine";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Dialog, Scroll } from "../../kit/panels/Dialog.tsx";
import { ItemRow, Tile } from "../../kit/panels/rows.tsx";
import { Line } from "../../kit/values/labels.tsx";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";
import { LoginData } from "../../state/LoginData.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { BaseView } from "../../view/BaseView.ts";
import { DataProxy } from "../DataProxy.ts";

/**
 * Taken from the element type of `failPops`, so the rows follow a change of that data at compile
 * time.
 */
type Remedy = (typeof LoginData.failPops)[number];

const PetChallengeItem = ({ remedy: { icon, des }, onGo }: { remedy: Remedy; onGo: () => void }) => (
  <ItemRow
    tile={<Tile src={`image/${icon}`} size={[110, 110]} />}
    action={<TextButton name="BtnGo" text="ui_main42" colour="orange" isSmall size={[130, 72]} onClick={onGo} />}
    onClick={onGo}
  >
    <Line string={des} />
  </ItemRow>
);

/** The base of the dialogs after a lost pet fight, which list the ways to stronger pets. */
export abstract class DefeatView extends BaseView {
  /**
   * The rows are made once, when this is called, and there is no `draw` here to renew them.
   * `failPops` must therefore be filled before the subclass builds its dialog; an empty list
   * leaves the scroll area blank.
   */
  protected dialog(title: TextKey) {
    return (
      <Dialog title={title} onClose={() => this.close()}>
        <Sprite src="image/dialogs/defeat" />
        <Line text="ui_pets395" align="center" maxWidth={560} />
        <Scroll most={420}>
          {LoginData.failPops.map((remedy) => (
            <PetChallengeItem remedy={remedy} onGo={() => this.go(remedy)} />
          ))}
        </Scroll>
        <TextButton name="BtnAgain" text="ui_pets396" colour="blue" onClick={() => this.close()} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_level_down);
  }

  /**
   * Closes first, so the dialog is already dismissed when the way opens its own screen.
   */
  private go({ goto }: Remedy) {
    this.close();
    DataProxy.gotoAimNew(goto);
  }
}
