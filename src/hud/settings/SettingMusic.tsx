/*
 * Shows one row with a toggle for music and one for sound effects. A tap sends the opposite of the
 * stored value; the reply replaces LoginData.setting, configures SoundManager and redraws the
 * toggles from the stored values.
 */
import { submit } from "#core/flows/claim.ts";
import { Dialog, Field, ItemRow, Name, Tile } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";

/**
 * The type serves as node name, as key into LoginData.setting and as the request's parameter, so
 * it must match the server's field names.
 */
const rows = [
  { type: "beijing", text: "ui_set2", icon: "image/setting/music" },
  { type: "sound", text: "ui_set3", icon: "image/setting/sound" },
] as const;

/** The switches for music and sound effects. The server keeps them, so a switch moves only with its reply. */
export class SettingMusic extends BaseView {
  /**
   * Filled by the refs in render under the index of the row, the same index that draw uses to find
   * a row's mark.
   */
  private marks: Sprite[] = [];

  override render() {
    return (
      <Dialog title="ui_set5" onClose={() => this.close()}>
        <Field>
          {rows.map(({ type, text, icon }, index) => (
            <ItemRow
              name={type}
              size={[540, 136]}
              tile={<Tile src={icon} colour="blue" size={[104, 104]} />}
              action={<Sprite ref={(mark) => (this.marks[index] = mark)} src="image/kit/toggle_on" />}
              onClick={() => this.changeClick(type)}
            >
              <Name text={text} />
            </ItemRow>
          ))}
        </Field>
      </Dialog>
    );
  }

  override draw() {
    const { setting } = LoginData;
    for (const [index, { type }] of rows.entries())
      this.marks[index]!.src = `image/kit/toggle_${setting[type] ? "on" : "off"}`;
  }

  private changeClick(type: (typeof rows)[number]["type"]) {
    // A stored 1 sends 0, and a stored 0 sends 1.
    submit(
      ServerMsg.player_setting,
      { type, isOn: LoginData.setting[type] ? 0 : 1 },
      {
        onReply: ({ setting }) => {
          LoginData.setting = setting;
          SoundManager._ins.refreshMusicConfig(setting.beijing, setting.sound);
          // The dialog may be closed before the reply comes; the setting and the sound are still
          // updated then, and just the drawing is left out.
          if (this.isValid) this.draw();
        },
      },
    );
  }
}
