import { LAB_PICTURES } from '../../ui/science/pictures/catalogue'

/** Each laboratory picture with its names, and as it is printed without names and colour. */
export default LAB_PICTURES.map(({ id, name, draw }) => ({
  caption: `${id}: ${name}`,
  drawings: [
    draw({ c: '#bfdbfe', c2: '#fef08a', lb: true }).svg,
    draw({ c: '#ffffff', c2: '#fef08a', lb: false }).svg,
  ],
}))
