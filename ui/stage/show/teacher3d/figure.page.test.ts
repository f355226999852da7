import { type Mesh, Quaternion, Vector3 } from 'three'
import { expect, test } from 'vitest'
import type { Acting } from './clips'
import { loadFigure } from './figure'

const CAMERA = new Vector3(0, 140, 200)
const FRAME_S = 1 / 60

test.each(['thay', 'co'] as const)(
  'the lips of "%s" follow the voice, and the head stays on the class',
  async (who) => {
    const figure = await loadFigure(who)
    let face: Mesh | undefined
    figure.scene.traverse((one) => {
      if ((one as Mesh).morphTargetDictionary) face = one as Mesh
    })
    const lips = () => face!.morphTargetInfluences![face!.morphTargetDictionary!.mouthOpen]
    const play = (seconds: number, level: number, acting: Partial<Acting> = {}) => {
      for (let t = 0; t < seconds; t += FRAME_S)
        figure.move(FRAME_S, { act: 'talk', emo: 'normal', isTalking: true, ...acting }, level, CAMERA)
    }
    play(1, 0)
    const quiet = lips()
    play(0.1, 0.3)
    expect(lips()).toBeGreaterThan(quiet + 0.6)
    play(0.1, 0)
    expect(lips()).toBeLessThan(quiet + 0.2)

    // What is moved beside the clips doesn't add up.
    play(60, 0.2, { emo: 'think' })
    figure.scene.updateMatrixWorld(true)
    const turned = figure.scene.getObjectByName('Head')!.getWorldQuaternion(new Quaternion())
    expect(turned.angleTo(new Quaternion())).toBeLessThan(0.6)
    figure.dispose()
  },
)
