import { createRoot } from 'react-dom/client'
import { recorderBar } from '../../../bridge/recorder'
import '../../common/theme.css'
import { connect } from '../../shell/door'
import { Bar } from './Bar'
import { createRecording } from './recording'

/** The page that records a job, and at the same time the bar that the teacher sees. */

const { api } = connect(recorderBar)!
const info = await api.barInfo()
const recording = createRecording(api, info)
api.onCmd((command) => (command === 'stop' ? recording.stop(false) : recording.togglePause()))
const root = document.createElement('div')
document.body.append(root)
createRoot(root).render(<Bar shell={api} info={info} recording={recording} />)
void recording.start()
