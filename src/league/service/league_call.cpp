/*
 * Splits a request's address into the operation's name and its decoded values, and hands these out
 * by name with checks. A malformed address raises no error in the constructor: the operation stays
 * empty or the pair is skipped, and a BadValue comes only when something reads the value.
 */
#include "league_call.h"

namespace {

int wholeNumber(const QString& text, int least, int most) {
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (!isNumber || number < least || number > most) throw BadValue();
    return number;
}

}  // namespace

LeagueCall::LeagueCall(const HttpRequest& request) : request_(request) {
    static const QByteArray base = "/PNX/PNX-Online/Main.svc/";
    if (!request.target.startsWith(base)) return;
    const qsizetype question = request.target.indexOf('?');
    // The base has 25 bytes, so with the question mark at 29 the name is the 4 bytes between; -1
    // takes all the rest.
    operation_ =
        QString::fromLatin1(request.target.mid(base.size(), question < 0 ? -1 : question - base.size()));
    if (question < 0) return;
    for (const QByteArray& pair : request.target.mid(question + 1).split('&')) {
        const qsizetype equals = pair.indexOf('=');
        // Pairs are split before they are decoded, so an encoded "&" or "=" stays part of its
        // value.
        if (equals < 1) continue;
        // A "+" is one: no caller writes blanks that way.
        values_.insert(pair.left(equals).toLower(),
                       QString::fromUtf8(QByteArray::fromPercentEncoding(pair.mid(equals + 1))));
    }
}

QString LeagueCall::text(const char* name) const {
    const auto found = values_.find(QByteArray(name).toLower());
    if (found == values_.end() || found->contains(QChar::Null)) throw BadValue();
    return *found;
}

int LeagueCall::number(const char* name) const {
    return number(name, std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
}

int LeagueCall::number(const char* name, int least, int most) const {
    return wholeNumber(text(name), least, most);
}

QList<int> LeagueCall::numbers(const char* name, int least, int most) const {
    QList<int> numbers;
    // "3!5" gives 3 and 5; an empty text or "3!" has an empty part, which is no number and throws.
    for (const QString& number : text(name).split('!')) numbers.append(wholeNumber(number, least, most));
    return numbers;
}
