import { PetDot } from "#pets/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import type { Pet } from "../state.ts";
import { book, bookDeeds, bookDot, newBook, tally, tallyPet } from "./book.ts";
import { photoEntry, photos, takePhoto } from "./photos.ts";
import { training, trainingDot } from "./training.ts";
import { tripDot, trips } from "./trips.ts";
import { inviteDot, wheel, wheelDot } from "./wheel.ts";

function welcome(visit: Visit, pet: Pet) {
  takePhoto(visit, pet);
  tallyPet(visit, pet);
}

/** What is done with grown pets: wheel, index, trips, photo wall and training. */
export const petActivities = {
  player: {
    petWheel: () => ({ paidGuests: [], hasSeenInvites: false }),
    petTrips: () => ({}),
    petBook: newBook,
    petPhotos: () => ({ week: 0, wall: [], album: [] }),
    petTraining: () => ({ isUnlocked: false }),
  },

  veteran: (visit) => {
    const { pets, bag, petTraining } = visit.player;
    for (const pet of pets.adults) welcome(visit, pet);
    bag.petCoin = 12;
    petTraining.isUnlocked = true;
  },

  deed: (visit, deed, count) => {
    if (isTownsperson(visit.player.uid)) return;
    if (deed === "getPet") welcome(visit, visit.player.pets.adults.at(-1)!);
    else if (bookDeeds.includes(deed)) tally(visit, [deed], count);
  },

  explore: { petPhoto: photoEntry },

  petDots: {
    [PetDot.training]: trainingDot,
    [PetDot.trips]: tripDot,
    [PetDot.index]: bookDot,
    [PetDot.wheel]: wheelDot,
    [PetDot.wheelInvites]: inviteDot,
    // The photo wall is reached by the exploration hub, whose row has a dot of its own; the pet home has no button for it.
  },

  handlers: { ...wheel, ...trips, ...book, ...photos, ...training },
} satisfies Feature;
