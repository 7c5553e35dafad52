#include "country_codes.h"

#include "table_file.h"

#include <QHash>

QString isoCode(int country) {
    static const QHash<int, QString> codes = [] {
        QHash<int, QString> read;
        const TableFile countries(":/world-data/countries.tsv");
        for (const TableFile::Row& row : countries.rows()) read[row.text("Code").toInt()] = row.text("Iso");
        return read;
    }();
    return codes.value(country);
}
