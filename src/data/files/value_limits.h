#pragma once

#include "sql_value.h"

#include <QRegularExpression>

// Characters for which every screen has room
constexpr int longestPersonName = 20;  ///< first name or surname
constexpr int longestTeamName = 30;

/// What the game's rules and screens can do with a column: other values would be read as nothing, point at
/// nothing, or keep a race going for ever.
class ValueLimits {
public:
    /// `type` is INTEGER, REAL or TEXT; columns of one name have the same limits in most tables.
    ValueLimits(const QString& table, const QString& column, const QString& type);

    /// The value, cut if it is a text that is too long. Throws if it is of the wrong type or out of bounds.
    SqlValue fit(const SqlValue& value) const;
    /// What stands for a value that an older file lacks.
    SqlValue usual() const { return isText_ ? SqlValue("") : SqlValue(0); }

private:
    SqlValue fitText(QString text) const;

    QString name_;
    bool isText_;
    bool isWhole_;
    double least_;
    double most_;
    qsizetype longest_;
    QRegularExpression pattern_;
};
