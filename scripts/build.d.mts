export function buildExercises(outfile?: string): Promise<void>
export function buildTex(folder?: string): Promise<void>
