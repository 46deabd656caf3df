let depth = 0;

/** Whether what is sent right now was caused by no tap. */
export const isUnasked = () => depth > 0;

/**
 * For what no tap has caused: news from the server, a count-down's end, a repeated attempt. The requests that `act` sends
 * before it returns raise no mask, show no toast when they fail, and wake none of the player's other devices.
 */
export function unasked<T>(act: () => T): T {
  depth++;
  try {
    return act();
  } finally {
    depth--;
  }
}
