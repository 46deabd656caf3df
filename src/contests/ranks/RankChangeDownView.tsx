/*
 * Shows a dialog built from the decline record in the login data: its title, a falling figure, the
 * present place and the places lost. Its button leads to the ranking concerned.
 */
import { colours, Dialog, Field, Line, Name, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Skeleton, Sprite } from "#engine";
import { RankZoneCtl } from "./RankZoneCtl.ts";

/** Tells at login how many places the player has lost. */
export class RankChangeDownView extends BaseView {
  /**
   * Taken once when the view is created, so `render` and `look` use the same record even if the
   * login data gets another.
   */
  private decline = LoginData.rankZoneDecline;

  override render() {
    const { title, now, declineVal } = this.decline;
    // Any value but 1 becomes 0, so only `decline_0` and `decline_1` are ever loaded.
    const gender = LoginData.gender === 1 ? 1 : 0;
    return (
      <Dialog titleRef={(label: Label) => (label.string = title)} spacing={24} onClose={() => this.close()}>
        <Sprite src="image/rankZone/decline">
          <Skeleton ref={(fall) => fall.play("fall", { next: "idle" })} src={`spine/rankZone/decline_${gender}`} />
        </Sprite>
        <Field spacing={8}>
          <Layout type="row" align="center" spacing={12} height={60}>
            <Line text="speed14" fontSize={30} color={colours.text} />
            <Name name="Rank" string={String(now)} fontSize={48} />
          </Layout>
          <Layout type="row" align="center" spacing={12} height={60}>
            <Line text="rankzonechange01" fontSize={30} color={colours.text} />
            <Name name="Lost" string={String(Math.abs(declineVal))} fontSize={48} color={colours.short} />
          </Layout>
        </Field>
        <TextButton name="BtnLook" text="rankzonechange02" colour="orange" onClick={() => this.look()} />
      </Dialog>
    );
  }

  /**
   * The record's `type` selects which ranking opens.
   */
  private look() {
    RankZoneCtl.showRankView(this.decline.type);
    this.close();
  }
}
