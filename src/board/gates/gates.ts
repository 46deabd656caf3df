import { LoginData } from "#core/state/LoginData.ts";
import { isRunning } from "#shop/model/PaidProxy.ts";

/** A button in one of the board's two columns. */
export interface Gate {
  /** The node's name, by which guides and flying icons find it. */
  name: string;
  /** The class name of its component, which may belong to any feature. */
  item: string;
  side: "left" | "right";
  /** Asked when the board opens, on the events of the gates and once a second. */
  isShown?: () => boolean;
}

/** From top to bottom. */
export const gates: Gate[] = [
  { name: "btnDay3Item", item: "BtnDay3Item", side: "right" },
  { name: "ePaidJackpotGate", item: "PaidJackpotGate", side: "left", isShown: () => Boolean(LoginData.paid?.switch) },
  {
    name: "eSuperJackpotGate",
    item: "PaidJackpotGate",
    side: "right",
    isShown: () => isRunning(LoginData.paid?.superJackpot),
  },
  { name: "ePiggyBankGate", item: "PaidPiggyGate", side: "right", isShown: () => isRunning(LoginData.paid?.piggyBank) },
  { name: "eBusinessGate", item: "BusinessGate", side: "right", isShown: () => isRunning(LoginData.passBusiness) },
  {
    name: "eDicePack",
    item: "PaidDicePackGate",
    side: "right",
    isShown: () => isRunning(LoginData.paid?.limitGift?.dicePack),
  },
  { name: "ePetSmashGate", item: "PetSmashGate", side: "left" },
];
