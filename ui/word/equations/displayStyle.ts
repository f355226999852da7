/** The paragraph style that the equation editor gives to equations on lines of their own. */
export const DISPLAY_STYLE = 'MTDisplayEquation'
