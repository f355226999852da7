import { platformApi } from './platformApi'

/** In the browser that the system uses. */
export async function openAddress(url: string): Promise<void> {
  if (platformApi.openLink) await platformApi.openLink(url)
  else window.open(url, '_blank', 'noopener')
}
