/*
 * Describes as data how to reach the views for mail, news, notices and settings: by taps from the
 * main screen, or by a function that opens the view directly. The tap lists are built in layers,
 * so a changed route to the menu or to the settings is corrected in one place.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Views } from "../driver/ways.ts";

const inMenu = (...taps: string[]) => ({ taps: ["main_btn_menu", ...taps] });
/**
 * `inSettings("musicBtn")` yields the taps main_btn_menu, m_setting, musicBtn, in this order.
 */
const inSettings = (...taps: string[]) => inMenu("m_setting", ...taps);

/**
 * An array describes several states of one view, told apart by `state`.
 */
export const views: Views = {
  MailView: inMenu("m_mails"),
  MailDetailView: inMenu("m_mails", "MailView/BtnAction"),
  NewsView: inMenu("m_news"),
  NoticeView: inMenu("m_notice"),
  SettingView: inSettings(),
  SettingMusic: inSettings("musicBtn"),
  SettingLanguage: inSettings("languageBtn"),
  SettingExChangeGiftView: inSettings("giftBtn"),
  SettingChangeRoleView: inSettings("editorBtn"),
  SettingChangeView: inSettings("signature"),
  SettingHeadView: [inSettings("changeHead"), { state: "frames", ...inSettings("changeHead", "SettingHeadView/Tab") }],
  AccountBindingView: { open: () => openView(ViewType.AccountBindingView) },
  FacebookBindingView: { open: () => openView(ViewType.FacebookBindingView) },
  SurveyView: { open: () => openView(ViewType.SurveyView) },
  FeedbackView: { open: () => openView(ViewType.FeedbackView) },
  DayOpenView: { open: () => UIView._ins.showView(ViewType.DayOpenView, LayerType.highestLayer) },
  UserID: {},
};
