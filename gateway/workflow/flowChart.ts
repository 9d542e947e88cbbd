/*
 * Draws a process as an SVG string: one column of boxes, from the applicant's start through the
 * steps to the end. Each node first gets its place and a state; the drawing then picks its colours
 * by that state.
 */
import type { Process } from './process'

const [width, height, gap] = [180, 56, 44]

/** Where each node stands in the chart. */
export function positions(process: Process) {
  // The start node shifts the steps by one: step 1 is node 2. So with `at` 1, nodes 0 and 1 are
  // done and node 2 is waiting.
  return [{ key: 'start', name: '发起申请' }, ...process.steps, { key: 'end', name: '结束' }].map((node, index) => ({
    id: node.key,
    name: node.name,
    x: 40,
    y: 30 + index * (height + gap),
    width,
    height,
    state:
      index <= process.at || process.state === 'finished' ? 'done' : index === process.at + 1 ? 'waiting' : 'ahead',
  }))
}

const colours = {
  done: { fill: '#e8f1ff', line: '#1e6fff' },
  waiting: { fill: '#fff4e5', line: '#ff9500' },
  ahead: { fill: '#f5f6f8', line: '#b9bfca' },
}

export function flowChart(process: Process) {
  const nodes = positions(process)
  const boxes = nodes.map(({ name, x, y, state }, index) => {
    const { fill, line } = colours[state as keyof typeof colours]
    // From the lower edge of the box above, 36 down and then a tip of 8: together the gap of 44.
    const arrow = index
      ? `<path d="M${x + width / 2} ${y - gap}v${gap - 8}m-5 0h10l-5 8z" fill="${line}" stroke="${line}"/>`
      : ''
    return `${arrow}<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="8" fill="${fill}" stroke="${line}" stroke-width="1.5"/>
<text x="${x + width / 2}" y="${y + height / 2 + 5}">${name}</text>`
  })
  const size = nodes.length * (height + gap) + 30
  return `<svg xmlns="http://www.w3.org/2000/svg" width="260" height="${size}" viewBox="0 0 260 ${size}">
<rect width="100%" height="100%" fill="#fff"/>
<g font-family="sans-serif" font-size="14" text-anchor="middle" fill="#303133">${boxes.join('\n')}</g></svg>`
}
