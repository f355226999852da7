/** The maker's web address, set when the program is built; empty without one. */
export const WEBSITE: string = import.meta.env.VITE_WEBSITE ?? ''
