import { trademarkOf, type Trademark } from '../data/intellect/trademarks.ts'

/** A text in UTF-16 (big-endian) as hexadecimal digits, which is what the font's encoding expects. */
const hex = (text: string) => Buffer.from(text, 'utf16le').swap16().toString('hex')

const headingOf = (text: string) => `BT /F1 26 Tf 60 760 Td <${hex(text)}> Tj ET`
const bodyOf = (lines: string[]) => `BT /F1 16 Tf 36 TL 60 724 Td ${lines.map(line => `<${hex(line)}> '`).join(' ')} ET`

/**
 * Makes a PDF file. Each page is a list of lines, with the heading first. As in many real files, the Chinese font isn't
 * embedded, so the app needs a font of its own.
 */
export function pdf(pages: string[][]) {
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    'the list of pages',
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UCS2-H /DescendantFonts [4 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 5 0 R /W [1 95 500] /CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 2 >> >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 /Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  ]
  /**
   * Adds an object to the PDF file and returns a reference to it. An object that the file already has isn't added
   * again.
   */
  const refer = (object: string) => `${objects.indexOf(object) + 1 || objects.push(object)} 0 R`
  const stream = (drawn: string) => refer(`<< /Length ${drawn.length} >>\nstream\n${drawn}\nendstream`)
  const kids = pages.map(([heading, ...lines]) => {
    const contents = [headingOf(heading), bodyOf(lines)].map(stream).join(' ')
    return `${objects.push(`<< /Type /Page /Parent 2 0 R /Contents [${contents}] >>`)} 0 R`
  })
  objects[1] = `<< /Type /Pages /Kids [${kids.join(' ')}] /Count ${kids.length} /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> >>`

  let file = '%PDF-1.4\n'
  const starts = objects.map((object, index) => {
    const start = file.length
    file += `${index + 1} 0 obj\n${object}\nendobj\n`
    return `${String(start).padStart(10, '0')} 00000 n \n`
  })
  const size = objects.length + 1
  return `${file}xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer << /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`
}

const announcement = ({ name, applyNo, owner }: Trademark, count: number) =>
  Array.from({ length: count }, (_, index) => [
    `商标公告　第${index + 1}页`,
    `商标：${name}`,
    `注册号：${applyNo}`,
    `注册人：${owner.name}`,
    '上述商标经审查符合有关规定，现予公告。',
    `本公告共${count}页，是示例文件。`,
  ])

/** Makes the PDF file with this name. For a trademark, it is an announcement or a gazette, otherwise a sample page. */
export function documentOf(name: string, markId?: string) {
  const mark = trademarkOf(markId)
  return pdf(mark ? announcement(mark, name === 'gazette.pdf' ? 200 : 12) : [['Veqora 示例文件']])
}
