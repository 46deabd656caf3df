/** What a post costs, and how often a guild of townspeople posts one. */
export const recruiting = { horns: 1, townMinutes: 25 };
