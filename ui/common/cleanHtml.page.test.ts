/*
 * Checks in a real page what `cleanHtml` lets through and what it takes away. The two tables at
 * the start compare texts: one set must come back letter for letter, the other must lose its
 * telltale words. The test of poses puts the result into the document and asks for computed
 * styles, since the layout counts there and not the spelling. The rest covers large pictures, long
 * blanks, and signs in data attributes that get another spelling.
 */
import { expect, test } from 'vitest'
import { cleanHtml } from './cleanHtml'

const SVG = 'data:image/svg+xml;base64,PHN2Zz48L3N2Zz4='

// Compared as text, so each case is spelled as the browser writes it back: `tbody` is there, and
// no style ends in a semicolon, which splitting and joining would drop.
test.each([
  '<p style="text-align:center" data-ans="Đ">a</p>',
  '<span data-type="mathInline" data-latex="a&lt;b"></span>',
  `<img src="${SVG}" data-mathtype="1" data-alt="x^2" style="width:5mm;height:4mm;vertical-align:-1mm">`,
  '<div data-type="graph" data-model="{&quot;a&quot;:1}" data-source=""></div>',
  '<table class="plain" data-choices="4"><tbody><tr><td colspan="2" rowspan="2"><p>A</p></td></tr></tbody></table>',
  '<p><mark data-color="yellow">a</mark><a href="https://example.org">b</a></p>',
  '<svg viewBox="0 0 1 1"><defs><marker id="m"></marker></defs><path d="M0 0" marker-end="url(#m)"></path></svg>',
])('what documents are made of stays: %s', (html) => {
  expect(cleanHtml(html)).toBe(html)
})

// Each case has "evil" or "alert" in the part that must go, so one pattern serves them all. Nine
// attributes with four values each add 36 drawings. A value with two references keeps its second
// one when `#a` is taken off, and so loses the attribute.
test.each([
  '<script>alert(1)</script>',
  '<p onclick="alert(1)">a</p>',
  '<img src="https://evil.example/a.png">',
  '<img src=x onerror="alert(1)">',
  '<img srcset="//evil.example/a.png 2x">',
  '<iframe src="https://evil.example"></iframe>',
  '<iframe srcdoc="<script>alert(1)</script>"></iframe>',
  '<object data="https://evil.example"></object><embed src="https://evil.example">',
  '<a href="javascript:alert(1)">a</a>',
  '<p style="color:red;background:url(https://evil.example/a)">a</p>',
  '<p style="background:u\\72l(//evil.example/a)">a</p>',
  '<p style="background-image:image-set(&quot;//evil.example/a&quot; 1x)">a</p>',
  '<style>@import "https://evil.example"</style>',
  '<table background="https://evil.example/a"><tr><td>a</td></tr></table>',
  '<link rel="stylesheet" href="https://evil.example"><meta http-equiv="refresh" content="0;url=https://evil.example">',
  '<form action="https://evil.example"><button>a</button></form>',
  '<video src="https://evil.example" poster="https://evil.example"></video>',
  '<svg><image href="https://evil.example/a"></image><use xlink:href="https://evil.example/a#b"></use></svg>',
  '<svg><rect fill="url(https://evil.example/a)"></rect><script>alert(1)</script></svg>',
  '<svg><style>*{background:url(https://evil.example)}</style></svg>',
  ...[
    'fill',
    'stroke',
    'mask',
    'clip-path',
    'marker-start',
    'marker-mid',
    'marker-end',
    'cursor',
    'filter',
  ].flatMap((name) =>
    [
      'u\\72l(//evil.example/a)',
      'URL( "//evil.example/a")',
      'url(#a) url(//evil.example/a)',
      'src("//evil.example/a")',
    ].map((value) => `<svg><path ${name}='${value}'></path></svg>`),
  ),
  '<svg><a xlink:href="javascript:alert(1)"><text>a</text></a><animate attributeName="href" to="javascript:alert(1)"></animate></svg>',
  '<math><mtext><table><mglyph><style><img src onerror=alert(1)></style></mglyph></table></mtext></math>',
])('nothing runs or is fetched: %s', (html) => {
  expect(cleanHtml(html)).not.toMatch(/evil|alert|<(script|iframe|object|embed|form|video|style|link|meta)/i)
})

/** What a page can do to lie over others: each is written as a stranger could. */
const LOOKS = [
  ...['position:fixed', 'POSITION : fixed', 'color:red{}position:fixed', 'color:red;position:fixed;inset:0'],
  ...[
    '/**/position:fixed',
    'color:red/*;*/;position:fixed',
    '@media all{}position:fixed',
    'content:"";position:fixed',
  ],
  ...['z-index:9', 'transform:scale(9)', 'translate:-9px', 'filter:blur(9px)', '-webkit-filter:blur(9px)'],
  ...[
    'backdrop-filter:blur(9px)',
    'will-change:transform',
    'mix-blend-mode:multiply',
    'inset:0',
    'all:unset',
  ],
]
/**
 * One attribute each: 18 looks, 5 classes and 3 others make 26 poses. `&#32;` is a blank once
 * parsed, so that class holds two names, of which `PAPER_CLASS` knows just the first.
 */
const POSES = [
  ...LOOKS.map((look) => ({ style: look })),
  ...['modal-backdrop', 'dialog', 'plain modal-backdrop', 'ui\tpanel', 'language-a&#32;dialog'].map(
    (name) => ({
      class: name,
    }),
  ),
  { id: 'root' },
  { popover: 'manual' },
  { role: 'dialog' },
]

test('nothing poses as the program: no place, no layer and no class of its own', () => {
  const tags = ['p', 'a', 'span', 'table', 'img', 'svg', 'section']
  const html = tags.flatMap((tag) =>
    POSES.map((pose) => {
      const [[name, value]] = Object.entries(pose)
      // In single quotes, since one of the looks contains double ones.
      return `<${tag} ${name}='${value}'></${tag}>`
    }),
  )
  // Has to hang in the document: elements outside it have no computed style to compare.
  const box = document.body.appendChild(document.createElement('div'))
  box.innerHTML = cleanHtml(`${html.join('')}<dialog open>a</dialog>`)
  for (const element of box.querySelectorAll('*')) {
    const look = getComputedStyle(element)
    // These are the initial values, in the order of the list above; the second argument names the
    // element that fails.
    expect(
      [
        look.position,
        look.zIndex,
        look.transform,
        look.translate,
        look.filter,
        look.backdropFilter,
        look.willChange,
      ],
      element.outerHTML,
    ).toEqual(['static', 'auto', 'none', 'none', 'none', 'none', 'auto'])
    expect(element.outerHTML).not.toMatch(/dialog|panel|backdrop|popover|role|root/)
  }
  // The elements themselves must survive; with an empty box the loop above would pass without
  // checking anything.
  expect(box.querySelectorAll('p')).toHaveLength(POSES.length)
  box.remove()
})

test('a moving picture of millions of letters stays whole', () => {
  const html = `<p>a</p><img src="data:image/gif;base64,${'R0lG'.repeat(2_500_000)}">`
  // Ten million letters: compared first, so that a failure doesn't print them.
  expect(cleanHtml(html) === html).toBe(true)
})

test('blanks that line up a text stay, endless ones don’t', () => {
  // 120 blanks are under the limit of 300 and stay, written back as 60 × 7 = 420 letters. The run
  // of 12,000 is cut to 300, which makes 1050.
  const blanks = '&nbsp; '.repeat(60)
  expect(cleanHtml(`<p>a${blanks}b${blanks.repeat(100)}c</p>`)).toMatch(/^<p>a.{420}b.{900,2000}c<\/p>$/)
})

test('formulas and figures keep signs that could end a comment', () => {
  // Reads the value after parsing, as the program would get it, so entities don't matter.
  const data = (html: string) => {
    const tree = document.createElement('template')
    tree.innerHTML = cleanHtml(html)
    return (tree.content.firstElementChild as HTMLElement).dataset
  }
  // A blank parts `]>` and `-->`, while `->` with its single dash stays as it is.
  expect(data('<span data-latex="x\\in[1;2]&gt;0, A--&gt;B, \\ce{A -&gt; B}"></span>').latex).toBe(
    'x\\in[1;2] >0, A-- >B, \\ce{A -> B}',
  )
  expect(
    JSON.parse(data('<div data-model="{&quot;a&quot;:[&quot;[1]&gt;&lt;/b&quot;]}"></div>').model!),
  ).toEqual({
    a: ['[1]></b'],
  })
})
