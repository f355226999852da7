import { test } from 'vitest'
import { startProgram, temporaryFolder } from './harness'
import { startAsTeacher } from './mainRoad'
import { letRobotWork } from './robot'
import { withScreen } from './screen'

withScreen()

// Among these are the two large pastes that once killed the page.
const { ROBOT_SEED = '504', ROBOT_ACTIONS = '90' } = process.env

test('whatever is made of a document, its file opens as it stood', {
  timeout: 60_000 + 2000 * Number(ROBOT_ACTIONS),
}, async () => {
  const started = await startProgram('dist/web')
  await startAsTeacher(started.page)
  const folder = await temporaryFolder('tesselo-robot-')
  await letRobotWork(started, folder, Number(ROBOT_SEED), Number(ROBOT_ACTIONS))
})
