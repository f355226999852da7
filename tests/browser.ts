import { findEngine } from '../shell/host/findEngine.ts'

/** What playwright turns off in every browser: a second list takes the place of the first. */
const AS_PLAYWRIGHT = [
  'AimEnabled',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsFirstBalancedModeAutoEnable',
  'HttpsUpgrades',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
  'PreconnectToSearch',
  'SuppressFullscreenFromUnfocusedView',
  'ThirdPartyStoragePartitioning',
]
/** The suggestions of an address bar that nobody sees: a process and three seconds of computing for each page. */
const SUGGESTIONS = ['WebUIOmniboxPopup', 'WebUIOmniboxAimPopup']
/** A process made ready for a page that never comes. */
const SPARE = 'SpareRendererForSitePerProcess'

/** How the tests start a browser that isn't the program's own. */
export const BROWSER = {
  executablePath: findEngine(),
  args: [`--disable-features=${[...AS_PLAYWRIGHT, ...SUGGESTIONS, SPARE]}`],
}
