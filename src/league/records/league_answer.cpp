/*
 * Writes the service's answers and reads them back. An AnswerRecord collects fields as JSON, and
 * the static functions of LeagueAnswer wrap such records as text within JSON, with their quotes
 * escaped. The constructor undoes each of these wrappings by plain text replacement, which works
 * only because plain() has kept quotes, backslashes and brackets out of the values.
 */
#include "league_answer.h"

#include "direction_marks.h"
#include "numbers.h"

#include <QJsonDocument>

namespace {

/// The text as it stands within another text.
QByteArray escaped(QByteArray json) { return json.replace('"', "\\\""); }

QByteArray joined(const QList<AnswerRecord>& records) {
    QByteArray list = "[";
    for (const AnswerRecord& record : records) {
        if (list.size() > 1) list += ',';
        list += record.json();
    }
    return list + ']';
}

}  // namespace

// The name goes in as it is, so it must not need any escaping.
void AnswerRecord::begin(const char* name) {
    if (!fields_.isEmpty()) fields_ += ',';
    fields_ += '"';
    fields_ += name;
    fields_ += "\":";
}

AnswerRecord& AnswerRecord::add(const char* name, int value) {
    begin(name);
    fields_ += QByteArray::number(value);
    return *this;
}

// A string literal given as the value would end up here, since C++ prefers turning a pointer into
// a bool to making a QString. Texts have to be passed as QString.
AnswerRecord& AnswerRecord::add(const char* name, bool value) {
    begin(name);
    fields_ += value ? "true" : "false";
    return *this;
}

AnswerRecord& AnswerRecord::add(const char* name, double value) {
    begin(name);
    fields_ += Numbers::shortest(value).toLatin1();
    return *this;
}

AnswerRecord& AnswerRecord::add(const char* name, const QString& value) {
    begin(name);
    fields_ += '"' + LeagueAnswer::plain(value).toUtf8() + '"';
    return *this;
}

QByteArray LeagueAnswer::listOfOne(const AnswerRecord& record) {
    return "\"[" + escaped(record.json()) + "]\"";
}

QByteArray LeagueAnswer::record(const AnswerRecord& record) { return '"' + escaped(record.json()) + '"'; }

QByteArray LeagueAnswer::list(const char* name, const QList<AnswerRecord>& records) {
    return "\"{\\\"" + QByteArray(name) + "\\\":" + escaped(joined(records)) + "}\"";
}

QByteArray LeagueAnswer::runnerList(const QList<AnswerRecord>& records) {
    return R"({"d":")" + escaped(joined(records)) + R"("})";
}

QByteArray LeagueAnswer::pieces(const QList<QStringList>& pieces) {
    QByteArray text;
    // Two teams with 1, 0 and 2, 5 give `1!0$2!5$`. plain() lets both separators through, so the
    // fields must not contain them.
    for (const QStringList& piece : pieces) text += plain(piece.join('!')).toUtf8() + '$';
    return R"({"d":")" + text + R"("})";
}

QByteArray LeagueAnswer::text(const QString& text) { return '"' + plain(text).toUtf8() + '"'; }

QString LeagueAnswer::plain(QString text) {
    const auto breaks = [](QChar letter) {
        return letter == '"' || letter == '\\' || letter == '[' || letter == ']' ||
               letter.category() == QChar::Other_Control || isDirectionMark(letter);
    };
    text.removeIf(breaks);
    return text;
}

LeagueAnswer::LeagueAnswer(const QByteArray& body) : text_(QString::fromUtf8(body)) {
    // `{"d":"[{\"Codigo\":1}]"}` loses its backslashes, then the quotes around the brackets, and
    // is left as `{"d":[{"Codigo":1}]}`. A text that began with a bracket would lose its quote
    // here too.
    text_.remove('\\').replace("\"[", "[").replace("]\"", "]");
    if (text_.size() > 1 && text_.startsWith('"') && text_.endsWith('"'))
        text_ = text_.mid(1, text_.size() - 2);
    const QJsonDocument json = QJsonDocument::fromJson(text_.toUtf8());
    // A bare code such as NU is no JSON, which leaves the record empty, so that record() gives
    // nothing. Of an array only the first record is kept.
    record_ = json.isArray() ? json.array().first().toObject() : json.object();
}

QList<QStringList> LeagueAnswer::pieces() const {
    QList<QStringList> pieces;
    // Decimal commas become points, so 12,5 can be read as a number.
    const QString all = record_.value("d").toString().replace(',', '.').remove(' ');
    // The end of the text after the last `$` is no piece, but empty fields within a piece stay, so
    // that the others keep their places.
    for (const QString& piece : all.split('$', Qt::SkipEmptyParts)) pieces.append(piece.split('!'));
    return pieces;
}
