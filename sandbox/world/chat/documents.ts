/** A picture as members send them. It is drawn once, when it is first needed. */
export function pictureOf(svg: string): () => Promise<Buffer> {
  let drawn: Promise<Buffer> | undefined;
  const draw = async () => {
    const { Resvg } = await import('@resvg/resvg-js');
    return new Resvg(svg, { fitTo: { mode: 'width', value: 640 } }).render().asPng();
  };
  return () => {
    drawn ??= draw();
    return drawn;
  };
}

/** A PDF with one page of plain text. */
export function pdfOf(lines: string[]): Buffer {
  const shown = lines.map((line) => `(${line.replace(/[\\()]/g, '\\$&')}) Tj T*`).join('\n');
  const content = `BT /F1 13 Tf 22 TL 60 720 Td\n${shown}\nET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let pdf = '%PDF-1.4\n';
  const starts = objects.map((object, index) => {
    const start = pdf.length;
    pdf += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const size = objects.length + 1;
  const table = `xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer\n<< /Size ${size} /Root 1 0 R >>\n`;
  return Buffer.from(`${pdf}${table}startxref\n${pdf.length}\n%%EOF\n`, 'latin1');
}

const calendarTime = (time: number) => new Date(time).toISOString().replace(/[-:]|\.\d+/g, '');

/** An event that phones and computers can add to their calendar. */
export function calendarLink(title: string, start: number, end: number): string {
  const lines = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Tessarin//Sandbox//EN',
    'BEGIN:VEVENT',
    `UID:${start}@tessarin.example`,
    `DTSTAMP:${calendarTime(start)}`,
    `DTSTART:${calendarTime(start)}`,
    `DTEND:${calendarTime(end)}`,
    `SUMMARY:${title.replace(/[\\;,]/g, '\\$&')}`,
    'END:VEVENT',
    'END:VCALENDAR',
  ];
  // encodeURI keeps "#", which would end the data URL.
  return `data:text/calendar;charset=utf8,${encodeURI(lines.join('\r\n')).replace(/#/g, '%23')}`;
}
