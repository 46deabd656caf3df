import type { Views } from "../driver/ways.ts";

const card = ["FriendView/Friends/Head"];
const picker = [...card, "PlayerInfoView/BtnChat", "ChatView/BtnGive"];

export const views: Views = {
  FriendView: { goto: "friend" },
  PlayerInfoView: { goto: "friend", taps: card },
  ChangeNotesView: { goto: "friend", taps: [...card, "PlayerInfoView/BtnNotes"] },
  ChatJigsawView: { goto: "friend", taps: picker },
  ChatMoreJigsawView: { goto: "friend", taps: [...picker, "ChatJigsawView/Pieces/Gift1"] },
};
