/**
 * What the engine is told so that its pages reach nothing but these places and names, by whatever road: other names lead
 * nowhere, and so does the proxy through which addresses would go, also those of calls between browsers.
 */
export const reachingOnly = (places: Record<string, string> = {}, names: string[] = []): string[] => {
  const rules = [
    ...Object.entries(places).map(([host, place]) => `MAP ${host}:80 ${place}`),
    ...names.map((name) => `EXCLUDE ${name}`),
    'MAP * ~NOTFOUND',
  ]
  return [
    `--host-resolver-rules=${rules}`,
    '--proxy-server=http://sealed.invalid',
    `--proxy-bypass-list=${['<-loopback>', ...Object.keys(places), ...names].join(';')}`,
    '--webrtc-ip-handling-policy=disable_non_proxied_udp',
  ]
}
