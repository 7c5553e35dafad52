#include "race_file.h"

#include "failure.h"
#include "league_answer.h"
#include "whole_file.h"

// The race's record, a line with start, seed and users, and then the runner's journal. Its lines begin with
// the second to which they belong; one without anything else tells how far the race has come.

std::optional<RiddenRace> RaceFile::read(const QString& path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Failure(path + ": " + file.errorString());
    const auto race = LeagueAnswer(file.readLine().trimmed()).record<LeagueRace>();
    const QStringList start = QString::fromUtf8(file.readLine()).trimmed().split(' ');
    if (!race || race->Code == 0 || start.size() < 2) return {};
    RiddenRace ridden{.race = *race,
                      .start = start[0].toLongLong(),
                      .seed = start[1].toULongLong(),
                      .users = start.value(2)};
    while (!file.atEnd()) {
        const QString line = QString::fromUtf8(file.readLine());
        if (!line.endsWith('\n')) break;  // the host was killed while it wrote this
        ridden.seconds = line.section(' ', 0, 0).toInt();
        if (line.contains(' ')) ridden.journal.append(line.trimmed());
    }
    return ridden;
}

void RaceFile::begin(const RiddenRace& race) {
    QByteArray text = AnswerRecord::of(race.race).json() + '\n';
    text += QString("%1 %2 %3\n").arg(race.start).arg(race.seed).arg(race.users).toUtf8();
    for (const QString& line : race.journal) text += line.toUtf8() + '\n';
    text += QByteArray::number(race.seconds) + '\n';
    file_.close();
    replaceFile(file_.fileName(), text);
    if (!file_.open(QIODevice::Append)) throw Failure(file_.fileName() + ": " + file_.errorString());
    written_ = race.journal.size();
}

void RaceFile::write(const QStringList& journal, int seconds) {
    QByteArray lines;
    for (; written_ < journal.size(); ++written_) lines += journal[written_].toUtf8() + '\n';
    lines += QByteArray::number(seconds) + '\n';
    if (file_.write(lines) < 0 || !file_.flush()) {
        throw Failure(file_.fileName() + ": " + file_.errorString());
    }
}
