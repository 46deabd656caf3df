/**
 * The views and items that show together with the town. The build puts them into one file, so that no button of the
 * main screen brings all views of its feature along.
 */
export const mainScreenViews = [
  ...["MainButton", "MenuTop", "UserID", "DayOpenView", "AttackNoticeBanner"],
  // On the island.
  ...["ParkingEntrance", "FreighterBoatItem", "EventsLookingItem", "RedbagHead"],
  // The items and decorations of the entries.
  ...["MenuShortcut", "MapPoint", "AdServerProgress", "DiceMaxMark", "NewGoalMainItem", "ChatGate", "RaceTaskGate"],
  ...["VideoGateItem", "EventsLookingGate", "InvestItem", "OnlineItem", "ShareToFriendGate", "RecordGate"],
  ...["SelectionIcon", "ComparisonGate", "LimitRankBtn", "PaidCoolGiftGate", "PaidVipExperienceGate"],
  ...["PaidSpecialOfferGate", "PaidBoostCompetitionGiftGate", "PaidComeonGiftGate", "PaidSupermarketGiftGate"],
];
