export function buildExercises(outfile?: string): Promise<void>
