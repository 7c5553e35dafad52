#pragma once

#include "https_server.h"

#include <QHash>

/// Ends an operation whose values are missing or make no sense.
class BadValue : public std::exception {
public:
    const char* what() const noexcept override { return "bad value"; }
};

/// Ends an operation with this code for who asked.
class Refusal : public std::exception {
public:
    explicit Refusal(const char* code) : code_(code) {}
    const char* what() const noexcept override { return code_; }

private:
    const char* code_;
};

/// A request for one of the service's operations. The names of its values may come in any letter case. What
/// is read here and isn't there, or isn't what it should be, throws a BadValue.
class LeagueCall {
public:
    explicit LeagueCall(const HttpRequest& request);

    const QString& operation() const { return operation_; }  ///< empty if the address is no operation's
    const HttpRequest& request() const { return request_; }

    bool has(const char* name) const { return values_.contains(QByteArray(name).toLower()); }
    QString text(const char* name) const;
    int number(const char* name) const;
    int number(const char* name, int least, int most) const;
    /// Whole numbers from `least` to `most`, joined by "!".
    QList<int> numbers(const char* name, int least, int most) const;

    int user = 0;  ///< who asks, for operations that only users may ask for

private:
    const HttpRequest& request_;
    QString operation_;
    QHash<QByteArray, QString> values_;
};
