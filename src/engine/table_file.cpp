#include "table_file.h"

#include "failure.h"

#include <QFile>

TableFile::TableFile(const QString& path) : path_(path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Failure(path + ": " + file.errorString());
    const QStringList lines = QString::fromUtf8(file.readAll()).split('\n');
    for (int i = 0; i < lines.size(); ++i) {
        if (lines[i].isEmpty() || lines[i].startsWith('#')) continue;
        Row row;
        row.table_ = this;
        row.cells_ = lines[i].split('\t');
        row.line_ = i + 1;
        if (columns_.isEmpty()) {
            columns_ = row.cells_;
            for (int column = 0; column < columns_.size(); ++column) positions_[columns_[column]] = column;
            continue;
        }
        if (row.cells_.size() != columns_.size()) {
            row.fail(QString("%1 cells instead of %2").arg(row.cells_.size()).arg(columns_.size()));
        }
        rows_.push_back(std::move(row));
    }
}

QString TableFile::Row::text(const QString& column) const {
    const auto position = table_->positions_.constFind(column);
    if (position == table_->positions_.constEnd()) fail("no column " + column);
    return cells_[*position];
}

int TableFile::Row::integer(const QString& column) const {
    bool valid = false;
    const int value = text(column).toInt(&valid);
    if (!valid) fail('"' + text(column) + "\" is no whole number");
    return value;
}

double TableFile::Row::real(const QString& column) const {
    bool valid = false;
    const double value = text(column).toDouble(&valid);
    if (!valid) fail('"' + text(column) + "\" is no number");
    return value;
}

void TableFile::Row::fail(const QString& why) const {
    throw Failure(QString("%1:%2: %3").arg(table_->path_).arg(line_).arg(why));
}
