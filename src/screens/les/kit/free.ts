/** For operations that no permission of their own guards: the server looks after itself who may do what. */
export const free = { point: [], needed: 'never' } as const;
