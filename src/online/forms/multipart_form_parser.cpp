/*
 * Turns the bytes of a multipart form into fields and back. Parse takes the first line as
 * Boundary, then alternates between readHeader for the lines above a blank one and a search for
 * the next boundary, which ends the content below it. GetMultipartFormData writes the same layout
 * with the stored Boundary, so that must be set, by Parse or by the caller, beforehand. Incomplete
 * forms and names that can't be quoted end in a Failure.
 */
#include "multipart_form_parser.h"

#include "failure.h"

#include <QRegularExpression>

namespace {

constexpr QByteArrayView disposition = "Content-Disposition: form-data;";
constexpr QByteArrayView type = "Content-Type: ";
constexpr QByteArrayView transferEncoding = "Content-Transfer-Encoding: ";
constexpr auto lineEnd = "\r\n";

QString quoted(const QString& header, const char* key) {
    // The word boundary keeps the key "name" from matching inside "filename=", where a letter
    // stands before it. Without a match the result is empty.
    const QRegularExpression value(QString(R"re(\b%1="([^"]*)")re").arg(key));
    return value.match(header, disposition.size()).captured(1);
}

/// The line from `place` on, which goes to the next one.
QByteArray readLine(const QByteArray& body, qsizetype& place) {
    const qsizetype found = body.indexOf('\n', place);
    const qsizetype end = found < 0 ? body.size() : found;
    QByteArray line = body.mid(place, end - place);
    // A last line without a line feed ends with the body, and `place` stops there too, which ends
    // the loops in Parse.
    place = std::min(end + 1, body.size());
    return line.replace('\r', "");
}

void readHeader(const QByteArray& line, MultipartFormParser::Field& field) {
    const QString text = QString::fromUtf8(line);
    if (line.startsWith(disposition)) {
        field.Name = quoted(text, "name");
        field.Filename = quoted(text, "filename");
    } else if (line.startsWith(type)) {
        field.ContentType = text.mid(type.size());
    } else if (line.startsWith(transferEncoding)) {
        field.ContentTransferEncoding = text.mid(transferEncoding.size());
    }
}

QByteArray quotable(const QString& name) {
    // quoted reads up to the next quotation mark and readLine up to a line feed, so such a name
    // wouldn't come back whole.
    if (name.contains('"') || name.contains('\r') || name.contains('\n')) {
        throw Failure("No form takes this name: " + name);
    }
    return '"' + name.toUtf8() + '"';
}

}  // namespace

QMap<QString, MultipartFormParser::Field> MultipartFormParser::Parse(const QByteArray& body,
                                                                     QStringConverter::Encoding encoding) {
    QMap<QString, Field> fields;
    qsizetype place = 0;
    Boundary = readLine(body, place);
    while (place < body.size()) {
        Field field;
        while (place < body.size()) {
            const QByteArray line = readLine(body, place);
            // The closing line has two more dashes and so differs from Boundary: readHeader
            // ignores it, and the last field ends because the body does.
            if (line == Boundary) break;
            readHeader(line, field);
            if (!line.isEmpty()) continue;
            // Content may itself hold line breaks and blank lines; it ends where a line end is
            // followed by Boundary.
            const qsizetype end = body.indexOf(lineEnd + Boundary, place);
            if (end < 0) throw Failure("The form ends within the field " + field.Name);
            const QByteArray content = body.mid(place, end - place);
            if (field.Filename.isEmpty()) {
                field.Value = QStringDecoder(encoding)(content);
            } else {
                field.Bytes = content;
            }
            // Skips just the line end, so that the next readLine returns the boundary. Left in
            // place, it would read as a blank line and start another content.
            place = end + 2;
        }
        if (field.Name.isEmpty()) throw Failure("The form has a field without a name");
        if (fields.contains(field.Name)) throw Failure("The form has two fields " + field.Name);
        fields.insert(field.Name, field);
    }
    return fields;
}

QByteArray MultipartFormParser::GetMultipartFormData(const QMap<QString, Field>& fields) const {
    QByteArray body;
    for (const Field& field : fields) {
        body += Boundary + lineEnd;
        body += disposition.toByteArray() + " name=" + quotable(field.Name);
        if (!field.Filename.isEmpty()) body += "; filename=" + quotable(field.Filename);
        body += lineEnd;
        if (!field.ContentType.isEmpty()) body += type.toByteArray() + field.ContentType.toUtf8() + lineEnd;
        if (!field.ContentTransferEncoding.isEmpty()) {
            body += transferEncoding.toByteArray() + field.ContentTransferEncoding.toUtf8() + lineEnd;
        }
        body += lineEnd;
        // A field that has both is written by its Value.
        body += field.Value.isEmpty() ? field.Bytes : field.Value.toUtf8();
        body += lineEnd;
    }
    return body + Boundary + "--" + lineEnd;
}
