#include "file_marks.h"

#include "sql_connection.h"

#include <QRandomGenerator>

namespace {

quint32 allMarks(Connection& connection) {
    return static_cast<quint32>(connection.value("PRAGMA application_id").toInt());
}

}  // namespace

quint32 fileMark(Connection& connection, quint32 mark) { return allMarks(connection) & mark; }

void setFileMark(Connection& connection, quint32 mark, quint32 value) {
    const quint32 all = (allMarks(connection) & ~mark) | (value & mark);
    connection.run("PRAGMA application_id = " + QString::number(static_cast<qint32>(all)));
}

void giveOwnNumber(Connection& connection) {
    if (fileMark(connection, ownNumberMark)) return;
    constexpr quint32 one = ownNumberMark & -ownNumberMark;  // its lowest bit
    // Not the game's own source: careers that begin alike would have the same one.
    const quint32 number = QRandomGenerator::global()->bounded(1U, ownNumberMark / one + 1);
    setFileMark(connection, ownNumberMark, number * one);
}
