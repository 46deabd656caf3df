import type { LittlePetData, PetsState, PetTrainData } from "../wire.ts";

interface PetModel {
  Data: PetsState;
  trainData: PetTrainData;
  littlePetData: LittlePetData;
  /** True while a feed request is under way. */
  IsClickFeedPet: boolean;
  /** The scores that the pet index and the photo wall showed last. */
  PetBookScore: number;
  PetPhotoScore: number;
  /** Whether the achievement whose tasks are on show is a hidden one. */
  isTouchHidden: boolean;
}

const emptyModel = (): PetModel => ({
  Data: {
    adultList: [],
    childList: [],
    trashCanList: [],
    samePetLimit: 1,
    petLimitDes: "",
    matingWorld: { petId: 0, msg: "", remain: 0 },
    isInit: 1,
    outings: [],
    outingConfig: [],
    gotCnt: 0,
    speedUpSecond: 60,
    speedUpDiamond: 1,
    childPedigreeConfig: [
      { avgScore: 0, range: [0.5, 1] },
      { avgScore: 0.6, range: [0.56, 1] },
      { avgScore: 0.7, range: [0.61, 1] },
    ],
    petDot: [0, 0],
    unlockTrain: 1,
    unlockTrainNeedSSR: 6,
    canTrainLimit: 0,
    sellRewards: {},
    petBusiness: null,
  },
  trainData: { unlockTrain: 0, trainDot: 0, advancedDot: 0, canTrainLimit: 0, trainList: [], advancedList: [] },
  littlePetData: { littlePetDot: 0, hasAddScorePer: 0, onBattleList: [], littlePets: {} },
  IsClickFeedPet: false,
  PetBookScore: 0,
  PetPhotoScore: 0,
  isTouchHidden: false,
});

/** Its records are replaced whole, so read them through `pet` and keep no reference. */
export const pet = emptyModel();

export function resetPets() {
  Object.assign(pet, emptyModel());
}
