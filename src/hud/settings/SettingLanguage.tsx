/*
 * Lists the languages and switches between them without a restart. A tap on a row runs
 * changeLanguage, which loads the texts, refreshes what is on screen, stores the choice on the
 * device and then tells the server. The list itself is redrawn by an event, so the check mark
 * follows the new language.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Field, ItemRow, Name } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { type Language, languages } from "#core/tables/languages.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { host, type Node, Sprite } from "#engine";

/** The choice of language; the running game changes at once. */
export class SettingLanguage extends BaseView {
  private rows!: Node;

  override readonly handlers = { [EventConst.RefreshSettingLanguageItem]: this.draw };

  override render() {
    return (
      <Dialog title="ui_set6" onClose={() => this.close()}>
        <Field ref={(rows) => (this.rows = rows)} />
      </Dialog>
    );
  }

  override draw() {
    // This also runs after a change of language; without the clearing, the rows would be added a
    // second time.
    this.rows.removeChildren();
    for (const language of languages) this.rows.add(<SettingLanguageItem language={language} />);
  }
}

function SettingLanguageItem({ language }: { language: Language }) {
  const isCurrent = language === Global.language;
  return (
    <ItemRow
      name={language}
      size={[540, 112]}
      colour={isCurrent ? "green" : undefined}
      action={<Sprite name="select" src="image/kit/check" active={isCurrent} />}
      onClick={() => changeLanguage(language)}
    >
      <Name text={`ui_language_${language}`} />
    </ItemRow>
  );
}

async function changeLanguage(language: string) {
  // A tap on the current language loads and sends nothing.
  if (language === Global.language) return;
  try {
    // The steps below need the new texts, so they wait for the load. If it fails, neither the
    // stored choice nor the server is touched.
    await i18n.init(language);
  } catch {
    return TipDefeat.show(i18n.t("ui_set35"));
  }
  i18n.updateSceneRenderers();
  host.storage.setItem("language", language);
  const { RefreshSettingLanguageItem, changeImgForLanguage, RefreshPetMark, RefreshCoins } = EventConst;
  // The first event reaches this dialog's own handler; the others are for listeners elsewhere.
  for (const event of [RefreshSettingLanguageItem, changeImgForLanguage, RefreshPetMark, RefreshCoins])
    EventCenter.dispatchEvent(event);
  const onReply = () => {
    // The server's own texts come in the new language with the next state.
    DataProxy.player_reEnter();
    EventCenter.dispatchEvent(EventConst.UpdateNewGoalItem);
  };
  // Sent last: the screen has already changed by now and doesn't wait for the reply.
  submit(ServerMsg.player_change_language, { language }, { onReply });
}
