/** The gifts that have a face, "spine/gift/<name>", and the colour of the stage on which it stands. */
export const faceColours = {
  petGift: "pink",
  petRollerGift: "purple",
  trainingPetGift: "green",
  specialDiamond: "purple",
  piggyBank: "yellow",
  shopHotGift2: "blue",
  shopHotGift3: "pink",
  shopHotGift4: "green",
  comeOnGift: "yellow",
  boostCompetition: "blue",
  supermarket: "green",
  newGift: "pink",
  dicePack: "purple",
  parkGift: "blue",
} as const;

export type Face = keyof typeof faceColours;

/** The stages of the cool gift's themes, from theme 1 on. Their faces are "spine/gift/cool<theme>". */
export const themeColours = ["blue", "pink", "green", "blue", "pink", "purple", "blue", "yellow"] as const;
