#pragma once

#include <QHash>
#include <QString>
#include <QStringList>

#include <vector>

/// A table in a text file, as the sources of the game world and of its words are: UTF-8, one row a line,
/// cells between tabs, the first line names the columns. Empty lines and lines that begin with # don't
/// count. Whatever is wrong throws a Failure that names file and line.
class TableFile {
public:
    explicit TableFile(const QString& path);

    class Row {
    public:
        QString text(const QString& column) const;
        int integer(const QString& column) const;
        double real(const QString& column) const;
        int line() const { return line_; }
        /// A Failure that says where this row stands.
        [[noreturn]] void fail(const QString& why) const;

    private:
        friend class TableFile;
        const TableFile* table_ = nullptr;
        QStringList cells_;
        int line_ = 0;
    };

    const std::vector<Row>& rows() const { return rows_; }
    const QStringList& columns() const { return columns_; }

    TableFile(const TableFile&) = delete;
    TableFile& operator=(const TableFile&) = delete;

private:
    QString path_;
    QStringList columns_;
    QHash<QString, int> positions_;
    std::vector<Row> rows_;
};
