#pragma once

#include <QString>

#include <concepts>
#include <variant>

/// A value as SQLite holds it: what a statement is given, and the answer to a question for one value.
class SqlValue {
public:
    struct Nothing {};  ///< the query gave no row
    struct Null {};
    struct Failed {};  ///< the query could not be run

    SqlValue() = default;
    SqlValue(Null null) : value_(null) {}
    SqlValue(Failed failed) : value_(failed) {}
    SqlValue(std::integral auto value) : value_(static_cast<qint64>(value)) {}
    template <class Code>
    requires std::is_enum_v<Code> SqlValue(Code code) : value_(static_cast<qint64>(code)) {}
    SqlValue(double value) : value_(value) {}
    /// Stores the decimal number that the game shows: 73.7, not 73.69999694824219.
    SqlValue(float value);
    SqlValue(QString value) : value_(std::move(value)) {}
    SqlValue(const char* value) : value_(QString::fromUtf8(value)) {}
    SqlValue(QByteArray blob) : value_(std::move(blob)) {}

    template <class Kind>
    bool is() const {
        return std::holds_alternative<Kind>(value_);
    }
    template <class Kind>
    const Kind& as() const {
        return std::get<Kind>(value_);
    }

    /// Nothing gives 0, a real is rounded (a half to the even neighbour), a text is read as a decimal
    /// number. Throws for everything else, and for what doesn't fit 32 bits.
    int toInt() const;
    /// Nothing and null give the empty text.
    QString toText() const;

private:
    std::variant<Nothing, Null, Failed, qint64, double, QString, QByteArray> value_;
};
