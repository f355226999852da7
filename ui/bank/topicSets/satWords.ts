/**
 * What English questions of mathematics speak of, by the topics that the College Board names: the beginning of a
 * topic's name, and below it how much each pattern in a question tells. Earlier topics win ties.
 */
export const SAT_WORDS: readonly { topic: string; signs: readonly [weight: number, pattern: RegExp][] }[] = [
  {
    topic: 'circles',
    signs: [
      [3, /\bcircles?\b/g],
      [
        2,
        /\b(?:radius|radii|diameters?|arcs?|circumference|sectors?|chords?|(?:inscribed|central) angle)\b/g,
      ],
      [2, /\(x\s*[-+−]\s*\d+\)\^?\{?2\}?\s*\+\s*\(y/g],
    ],
  },
  {
    topic: 'area and volume',
    signs: [
      [3, /\bvolume\b/g],
      [2, /\b(?:area|cubes?|spheres?|cylinders?|pyramids?|prisms?|cones?|box|hemisphere\w*)\b/g],
      [1, /\b(?:cubic|square (?:units|inches|feet|meters|centimeters|yards)|perimeter)\b/g],
    ],
  },
  {
    topic: 'lines, angles, and triangles',
    signs: [
      [5, /\b(?:triangle inequality|similar|congruent)\b/g],
      [3, /\b(?:triangles?|parallel|transversal\w*)\b/g],
      [2, /\b(?:angles?|polygons?|isosceles|equilateral|sides)\b/g],
      [1, /°|\\circ|\bdegrees?\b/g],
    ],
  },
  {
    topic: 'right triangles and trigonometry',
    signs: [
      [3, /\b(?:right triangles?|hypotenuse|pythagorean|sin|cos|tan|sine|cosine|tangent of|radians?)\b/g],
      [2, /\bright angle\b|\b(?:45|30)°?\s*[-–]\s*(?:45|60)/g],
    ],
  },
  {
    topic: 'percentages',
    signs: [
      [3, /\d\s*\\?%/g],
      [3, /\bpercent(?:s|ages?)?\b/g],
    ],
  },
  {
    topic: 'ratios, rates',
    signs: [
      [3, /\b(?:ratios?|rates?|proportion(?:al)?)\b/g],
      [
        1,
        /\b(?:per|each hour|speed|density|convert\w*)\b|=\s*\d+\s*(?:(?:centi|milli|kilo)?meters?|units?)\b/g,
      ],
    ],
  },
  {
    topic: 'one-variable data',
    signs: [
      [3, /\b(?:mean|median|mode|standard deviation|range|average)\b/g],
      [2, /\b(?:data sets?|dot plot\w*|histogram\w*|box plot\w*|outliers?|frequency)\b/g],
    ],
  },
  {
    topic: 'two-variable data',
    signs: [
      [4, /\b(?:scatter ?plots?|(?:line of )?best[- ]fit)\b/g],
      [1, /\b(?:model(?:s|ed)?|predict\w*)\b/g],
    ],
  },
  {
    topic: 'probability',
    signs: [
      [4, /\bprobability\b/g],
      [2, /\b(?:at random|given that|two-way table|table summarizes)\b/g],
    ],
  },
  {
    topic: 'inference from sample',
    signs: [
      [4, /\bmargin of error\b/g],
      [2, /\b(?:sample|population|estimate\w*|confidence)\b/g],
    ],
  },
  {
    topic: 'evaluating statistical claims',
    signs: [
      [3, /\b(?:experiment\w*|observational|random(?:ly assigned| assignment)|study|causal\w*|cause)\b/g],
      [1, /\b(?:survey\w*|conclusion\w*|generaliz\w*)\b/g],
    ],
  },
  {
    topic: 'systems of two linear equations',
    signs: [
      [4, /\bsystems?(?: of (?:linear )?equations)?\b/g],
      [2, /\b(?:solution \(x, ?y\)|infinitely many solutions|no solution|intersect\w*)/g],
    ],
  },
  {
    topic: 'linear inequalities',
    signs: [
      [4, /\binequalit\w*/g],
      [2, /\b(?:at least|at most|no more than|no less than)\b|[<>≤≥]|\\[lg]eq?\b/g],
    ],
  },
  {
    topic: 'linear functions',
    signs: [
      [3, /\b(?:linear function|slope|[xy]-intercept)\b/g],
      [2, /\b(?:increases? by|decreases? by|for each (?:increase|additional))\b/g],
      [1, /f\(x\)/g],
    ],
  },
  {
    topic: 'linear equations in two variables',
    signs: [
      [3, /\d*x\s*\+\s*\d*y\s*=/g],
      [1, /\b(?:xy-plane|line)\b/g],
    ],
  },
  { topic: 'linear equations in one variable', signs: [[1, /\b(?:value of x|solve|equation)\b/g]] },
  {
    topic: 'nonlinear functions',
    signs: [
      [3, /\b(?:quadratic|exponential|parabola|vertex|polynomial|decay|growth|zeros?|maximum|minimum)\b/g],
      [1, /x\^\{?[2-9]|x²|\^\{?x/g],
    ],
  },
  {
    topic: 'nonlinear equations',
    signs: [
      [2, /\b(?:discriminant|roots?|radical|absolute value)\b|\\sqrt/g],
      [2, /\b(?:solutions? to the (?:given )?equation|(?:positive|negative) solution)\b/g],
    ],
  },
  {
    topic: 'equivalent expressions',
    signs: [[3, /\b(?:equivalent|expression|simplif\w*|factor\w*|rewrit\w*)\b/g]],
  },
]
