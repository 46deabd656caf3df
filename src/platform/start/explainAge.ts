import { i18n } from "#core/text/i18n.ts";
import { platform } from "../platform.ts";

/** Explains the age rating and the rules for minors. */
export const explainAge = () =>
  platform.api.showModal({ title: i18n.t("health2"), content: i18n.t("health3"), confirmText: i18n.t("health4") });
