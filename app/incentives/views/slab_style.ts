/** The style of a slab's colour, from "0", which stands for none yet, to "3". */
export const slabStyle = (slab: string | number | null | undefined): string => `s${slab || 0}`;
