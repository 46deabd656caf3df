import { icon, type Pictures } from "../../draw/index.ts";

/** Mail and settings. */
export default {
  "image/mail/mail_1_0": icon("envelope", 96),
  "image/mail/mail_1_1": icon("page-facing-up", 96),
  "image/mail/mail_2_0": icon("wrapped-gift", 96),
  "image/mail/mail_2_1": icon("open-mailbox-with-lowered-flag", 96),
  "image/setting/music": icon("musical-notes", 96),
  "image/setting/sound": icon("speaker-high-volume", 96),
  "image/setting/language": icon("open-book", 64),
  "image/setting/code": icon("wrapped-gift", 64),
  "image/setting/community": icon("speech-balloon", 64),
  "image/setting/account": icon("link", 64),
  "image/setting/edit": icon("pencil", 56),
  "image/setting/lock": icon("locked", 60),
} satisfies Pictures;
