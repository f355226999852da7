import type { Course } from './courses'

interface CourseSelectProps {
  course: Course
  courses: readonly Course[]
  onChange: (course: Course) => void
}

export const CourseSelect = ({ course, courses, onChange }: CourseSelectProps) => (
  <label className="field">
    Môn, lớp
    <select
      value={course.id}
      onChange={(event) => onChange(courses.find(({ id }) => id === event.target.value)!)}
    >
      {courses.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
    </select>
  </label>
)
