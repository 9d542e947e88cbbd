/*
 * Draws pictures and a sample document in memory: SVG text for icons, avatars and banners, PNG
 * bytes for photos, and a PDF as text. Colours and a photo's tone come from a hash of the name, so
 * a name gives the same picture each time. The PNG is framed chunk by chunk with lengths and
 * checksums, and the PDF ends in a table of offsets that must agree with the text before it.
 */
import { deflateSync } from 'node:zlib'
import { hash } from './hash'

const colours = ['#1e6fff', '#12b3a6', '#ff8a1f', '#7a5cff', '#f2526b', '#2fa84f', '#0f9bd7', '#c98a12']
/**
 * The hash is unsigned, so the remainder is a valid index. Adding or moving a colour repaints most
 * names.
 */
const colourOf = (name: string) => colours[hash(name) % colours.length]

/** Strokes of 24 by 24. */
const glyphs: Record<string, string> = {
  money: 'M12 3v18M17 7H9.5a3 3 0 0 0 0 6h5a3 3 0 0 1 0 6H6',
  contract: 'M6 3h9l4 4v14H6zM14 3v5h5M9 12h7M9 16h7',
  project: 'M3 7h7l2 2h9v11H3zM3 7V4h6l2 3',
  tender: 'M14 4l6 6M11 7l6 6M12.5 5.5l6 6M13 11l-8 8M4 21h9',
  task: 'M5 4h14v17H5zM9 2.5h6v3H9zM8.5 13l2.5 2.5 5-5',
  report: 'M4 20V10M10 20V4M16 20v-7M21 20H3',
  purchase: 'M3 4h3l2.5 11h9l2.5-8H7M10 20h.01M17 20h.01',
  personnel: 'M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8zM4 21c0-4 3.5-6 8-6s8 2 8 6',
  car: 'M3 16v-4l2.5-6h13l2.5 6v4zM6 16v3M18 16v3M3 12h18',
  seal: 'M9 13c0-3-2-4-2-6a5 5 0 0 1 10 0c0 2-2 3-2 6M5 13h14v4H5zM5 20.5h14',
  meeting: 'M3 5h18v12H3zM8 21h8M12 17v4',
  archive: 'M3 4h18v5H3zM5 9v11h14V9M10 13h4',
  notice: 'M4 10v4h4l8 5V5l-8 5zM19 9.5a4 4 0 0 1 0 5',
  clock: 'M12 21a9 9 0 1 0 0-18 9 9 0 0 0 0 18zM12 7v5l3.5 2',
  scan: 'M4 8V4h4M16 4h4v4M20 16v4h-4M8 20H4v-4M4 12h16',
  book: 'M5 4h14v17H7a2 2 0 0 1-2-2zM9 4v17M12.5 9h3',
  audit: 'M10.5 17a6.5 6.5 0 1 0 0-13 6.5 6.5 0 0 0 0 13zM15.5 15.5L21 21',
  tool: 'M14 6a4.5 4.5 0 0 0 6 6l-9 9-4-4 9-9a4.5 4.5 0 0 0-2-2zM5 5l5 5',
}

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`

export function icon(name: string) {
  // Shifting by 12 centres a 24-wide glyph on the 48-wide tile. An unknown name gets the contract
  // glyph but keeps the colour of its own name.
  const stroke = `<g transform="translate(12 12)" fill="none" stroke="#fff" stroke-width="2" stroke-linecap="round" stroke-linejoin="round"><path d="${glyphs[name] ?? glyphs.contract}"/></g>`
  return svg(48, 48, `<rect width="48" height="48" rx="13" fill="${colourOf(name)}"/>${stroke}`)
}

export function avatar(name: string) {
  // The last two characters: a name of three loses its first, a name of two stays whole.
  const text = `<text x="60" y="74" font-size="40" text-anchor="middle" fill="#fff" font-family="sans-serif">${name.slice(-2)}</text>`
  return svg(120, 120, `<rect width="120" height="120" fill="${colourOf(name)}"/>${text}`)
}

export function banner(title: string) {
  const colour = colourOf(title)
  const hills = `<path d="M0 300c140-90 220-20 340-70s190-60 360 20v110H0z" fill="#fff" opacity=".14"/><path d="M0 330c180-60 300-10 420-40s200-20 280 10v60H0z" fill="#fff" opacity=".18"/>`
  return svg(
    700,
    360,
    `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${colour}"/><stop offset="1" stop-color="${colour}" stop-opacity=".65"/></linearGradient></defs>
<rect width="700" height="360" fill="#0b3a8c"/><rect width="700" height="360" fill="url(#g)"/><circle cx="590" cy="90" r="52" fill="#fff" opacity=".22"/>${hills}
<g fill="#fff" font-family="sans-serif"><text x="48" y="150" font-size="44" font-weight="700">${title}</text><text x="48" y="200" font-size="22" opacity=".85">柯湾集团 · 协同办公</text></g>`,
  )
}

/** A picture of real pixels, for files that end in .png and .jpg. */
export function photo(name: string) {
  const [width, height] = [480, 320]
  const tone = hash(name) % 160
  // Each line of pixels is led by one filter byte, left at 0 for "no filter": 480 * 3 + 1 = 1441
  // bytes a line.
  const rows = Buffer.alloc((width * 3 + 1) * height)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const at = y * (width * 3 + 1) + 1 + x * 3
      // The horizon waves between y 170 and 230; the tone shifts the wave sideways.
      const ground = y > 200 + 30 * Math.sin(x / 60 + tone)
      // The sums stay below 256, since a Buffer would wrap larger ones round; fractions are cut
      // off on storing.
      rows[at] = ground ? 60 + tone / 3 : 150 + y / 4
      rows[at + 1] = ground ? 120 + x / 12 : 190 + y / 6
      rows[at + 2] = ground ? 70 : 240
    }
  const size = Buffer.alloc(13)
  size.writeUInt32BE(width)
  size.writeUInt32BE(height, 4)
  // Eight bits a channel and plain RGB, which is why the pixel loop writes three bytes each.
  size.set([8, 2, 0, 0, 0], 8)
  const signature = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10])
  return Buffer.concat([
    signature,
    chunk('IHDR', size),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ])
}

/**
 * The length counts the data alone, while the checksum covers the type as well. Both numbers share
 * one buffer, which is then split around the body.
 */
function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data])
  const frame = Buffer.alloc(8)
  frame.writeUInt32BE(data.length)
  frame.writeUInt32BE(crc(body), 4)
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)])
}

/**
 * The CRC-32 that PNG asks for, worked out bit by bit without a table.
 */
function crc(data: Buffer) {
  let value = ~0
  for (const byte of data) {
    value ^= byte
    for (let bit = 0; bit < 8; bit++) value = (value >>> 1) ^ (value & 1 ? 0xedb88320 : 0)
  }
  // `~` gives a signed number, and `writeUInt32BE` throws on a negative one.
  return ~value >>> 0
}

/** The smallest document that viewers open. */
export function pdf() {
  const text =
    'BT /F1 24 Tf 60 760 Td (Kovan Group) Tj 0 -40 Td /F1 12 Tf (Sample document of the stand-in gateway) Tj ET'
  // The order matters: an object's number is its index plus one, and references such as "4 0 R"
  // rely on it.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ]
  let body = '%PDF-1.4\n'
  const starts = objects.map((object, index) => {
    // Characters count as bytes here, which holds only while the whole text is ASCII. The first
    // object starts at 9, just after the header line.
    const start = body.length
    body += `${index + 1} 0 obj${object}endobj\n`
    return String(start).padStart(10, '0')
  })
  // An entry must be exactly 20 bytes, hence the space before the line break.
  const table = starts.map(start => `${start} 00000 n \n`).join('')
  // The 6 stands for five objects and the free entry 0, so another object changes it in both
  // places. `body.length` is where "xref" begins.
  return `${body}xref\n0 6\n0000000000 65535 f \n${table}trailer<</Size 6/Root 1 0 R>>\nstartxref\n${body.length}\n%%EOF`
}
