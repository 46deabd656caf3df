import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { Dialog, ItemRow, Line, Scroll, TextButton, Tile } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** The shop's holders were stronger: here is what makes the player's pets grow. */
export class BuildLockDefeatedView extends BaseView {
  override render() {
    const go = (way: string) => {
      this.close();
      DataProxy.gotoAimNew(way);
    };
    return (
      <Dialog title="ui_pets435" onClose={() => this.close()}>
        <Line text="ui_pets395" align="center" maxWidth={560} />
        <Scroll most={560}>
          {LoginData.failPops.map(({ icon, goto, des }) => (
            <ItemRow tile={<Tile src={`image/${icon}`} />} onClick={() => go(goto)}>
              <Line string={des} />
            </ItemRow>
          ))}
        </Scroll>
        <TextButton name="BtnAgain" text="ui_pets396" colour="orange" onClick={() => this.close()} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.balloon_level_down);
  }
}
