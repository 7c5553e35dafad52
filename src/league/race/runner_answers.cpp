/*
 * Turns texts from the league's service into numbers and records. Each number goes through
 * wholeNumber or decimalNumber, which throw a Failure with the start of the text, so a caller gets
 * a complete value or none.
 */
#include "runner_answers.h"

namespace {

Failure noNumber(const QString& text) {
    return Failure("The league's service sent no number: " + text.left(40));
}

int wholeNumber(const QString& text) {
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (!isNumber) throw noNumber(text);
    return number;
}

float decimalNumber(const QString& text) {
    bool isNumber = false;
    const float number = text.toFloat(&isNumber);
    if (!isNumber) throw noNumber(text);
    return number;
}

}  // namespace

QList<Multiplicador> readMultipliers(const QByteArray& body) {
    QList<Multiplicador> teams;
    for (const QStringList& team : LeagueAnswer(body).pieces()) {
        // Fields after the sixth are ignored.
        if (team.size() < 6) throw Failure("The league's service sent an incomplete team: " + team.join('!'));
        teams.append({.CodigoEquipo = wholeNumber(team[0]),
                      .multMaterial = decimalNumber(team[1]),
                      .multMecanica = decimalNumber(team[2]),
                      .multFrente = decimalNumber(team[3]),
                      .multViaje = decimalNumber(team[4]),
                      .multRecuperacion = decimalNumber(team[5])});
    }
    return teams;
}

QList<int> ridersOut(const QString& classification) {
    QList<int> riders;
    for (const QString& entry : classification.split('!', Qt::SkipEmptyParts)) {
        const QStringList fields = entry.split('-');
        if (fields.size() < 2) throw Failure("A classified rider has no time: " + entry.left(40));
        // A rider who was taken out after 14,400 s was posted with 10,014,400, and so is found
        // here.
        if (wholeNumber(fields[1]) >= outOfTheRace) riders.append(wholeNumber(fields[0]));
    }
    return riders;
}

int valueOfDay(const QString& blocks, int dia) {
    // Days up to 11 read the first value, 12 to 16 the second, 17 to 21 the third. A day past the
    // end of the text throws instead of using the last value.
    const int block = std::max(0, (dia - 2) / 5 - 1);
    const QStringList values = blocks.split('!');
    if (block >= values.size())
        throw Failure("The league's service sent no value for day " + QString::number(dia));
    return wholeNumber(values[block]);
}
