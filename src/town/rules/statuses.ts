export enum ShipStatus {
  away = 1,
  docked = 2,
}

export enum CargoStatus {
  bought = 1,
  onSale = 2,
  needsPrestige = 3,
  needsShop = 4,
}

/** The lost-item quest's states. The last two exist only on the client. */
export enum QuestStatus {
  none = 1,
  offered = 2,
  searching = 3,
  failed = 4,
  found = 5,
}

/** The states of an island's special visitor. */
export enum GuestStatus {
  none = 1,
  announced = 2,
  onTheWay = 3,
  arrived = 4,
}
