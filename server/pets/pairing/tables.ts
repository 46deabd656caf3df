export const pairingTimes = {
  /** How long parents rest. */
  restMinutes: 120,
  /** Between two posts of a player in the world chat. */
  postMinutes: 10,
  /** How long a post is left to other players before a townsperson answers it. */
  answerMinutes: 3,
  /** Between two posts of townspeople. */
  townPostMinutes: 30,
};

/** A post is answered by one of this many townspeople, those closest in pet score, if any of them has a free pet. */
export const peersWhoAnswer = 20;

export const longestSlogan = 32;
