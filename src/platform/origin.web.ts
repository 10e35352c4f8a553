/** The page and the stand-in platform come from one server. */
export const origin = location.origin;
