import { useEffect, useRef } from 'react'
import {
  ACESFilmicToneMapping,
  DirectionalLight,
  HemisphereLight,
  PerspectiveCamera,
  Scene,
  Vector3,
  WebGLRenderer,
} from 'three'
import type { TeacherId } from '../../voice/voices'
import type { Acting } from './clips'
import { disposeAll, type Figure, loadFigure } from './figure'
import { makeDesk } from './furniture'

interface Teacher3DProps extends Acting {
  who: TeacherId
  hasMask: boolean
  /** How loud the voice is just now. */
  level: () => number
  /** The computer can't show it. */
  onFail: () => void
}

/** A window that was covered doesn't catch up. */
const LONGEST_STEP_S = 0.05

const LIGHTS = [
  ['#ffffff', 2.2, [120, 260, 260]],
  ['#c4b5fd', 1.6, [-220, 200, -200]],
  ['#ffe4c4', 0.6, [-200, 80, 200]],
] as const

function lightScene(): Scene {
  const scene = new Scene()
  scene.add(new HemisphereLight('#f5f3ff', '#3b2a5a', 1.25))
  for (const [color, intensity, [x, y, z]] of LIGHTS) {
    const light = new DirectionalLight(color, intensity)
    light.position.set(x, y, z)
    scene.add(light)
  }
  return scene
}

/** Puts the figure behind its desk, and answers the camera that has both in view. */
function arrange(scene: Scene, { scene: figure, place, hands }: Figure): PerspectiveCamera {
  const [head, top, hips] = [place('Head'), place('HeadTop_End'), place('Hips')]
  const height = top.y - head.y
  const u = height / 22
  const surface = hands.y - 0.12 * height
  const desk = makeDesk(u, -18 * u)
  desk.position.set(hips.x, surface - 2.5 * u, hands.z - 6 * u)
  scene.add(figure, desk)

  const [upper, lower] = [top.y + 0.35 * height, surface - 0.4 * height]
  const middle = (upper + lower) / 2
  const distance = ((upper - lower) / 2 / Math.tan(Math.PI / 12)) * 1.02
  const camera = new PerspectiveCamera(30, 1, 1, 2000)
  camera.position.set(head.x + 0.06 * distance, middle + 0.12 * distance, head.z + distance)
  camera.lookAt(head.x, middle, head.z)
  return camera
}

/** Without a graphics card it would stutter, and take the time from all else. */
function isDrawnByCard(renderer: WebGLRenderer): boolean {
  const gl = renderer.getContext()
  const info = gl.getExtension('WEBGL_debug_renderer_info')
  const name = info ? String(gl.getParameter(info.UNMASKED_RENDERER_WEBGL)) : ''
  return !/swiftshader|llvmpipe|software|basic render/i.test(name)
}

/** The co-teacher as a figure at a desk. */
export default function Teacher3D(props: Teacher3DProps) {
  const { who } = props
  const box = useRef<HTMLDivElement>(null)
  const now = useRef(props)
  now.current = props

  useEffect(() => {
    const room = box.current!
    let renderer: WebGLRenderer
    try {
      renderer = new WebGLRenderer({ antialias: true, alpha: true, failIfMajorPerformanceCaveat: true })
    } catch {
      now.current.onFail()
      return
    }
    if (!isDrawnByCard(renderer)) {
      renderer.dispose()
      now.current.onFail()
      return
    }
    renderer.toneMapping = ACESFilmicToneMapping
    renderer.toneMappingExposure = 1.05
    room.append(renderer.domElement)

    let frame = 0
    let figure: Figure | undefined
    let isWanted = true
    const scene = lightScene()
    let size = ''

    function show(camera: PerspectiveCamera, { move, mask }: Figure): void {
      const eye = camera.getWorldPosition(new Vector3())
      let before = performance.now()
      frame = requestAnimationFrame(function draw(time) {
        frame = requestAnimationFrame(draw)
        const dt = Math.min(LONGEST_STEP_S, Math.max(0, time - before) / 1000)
        before = time
        const { width, height } = room.getBoundingClientRect()
        if (size !== `${width} ${height}`) {
          size = `${width} ${height}`
          renderer.setPixelRatio(Math.min(2, devicePixelRatio))
          renderer.setSize(width, height, false)
          camera.aspect = width / height
          camera.updateProjectionMatrix()
        }
        const { hasMask, level, isTalking } = now.current
        mask.visible = hasMask
        move(dt, now.current, isTalking ? level() : 0, eye)
        renderer.render(scene, camera)
      })
    }

    loadFigure(who).then(
      (loaded) => {
        if (!isWanted) return loaded.dispose()
        figure = loaded
        show(arrange(scene, loaded), loaded)
      },
      () => isWanted && now.current.onFail(),
    )

    return () => {
      isWanted = false
      cancelAnimationFrame(frame)
      figure?.dispose()
      disposeAll(scene)
      renderer.dispose()
      renderer.domElement.remove()
    }
  }, [who])

  return (
    <div
      ref={box}
      className="teacher-3d"
      role="img"
      aria-label={who === 'co' ? 'Cô Pembra' : 'Thầy Pembra'}
    />
  )
}
