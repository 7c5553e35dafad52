#pragma once

#include <QJsonObject>

/// A record in an answer of the web service. Fields have exact names. One that is missing, or of another
/// type, leaves what the record held; unknown ones don't matter.
///
///     const ServiceAnswer answer(text);
///     answer.read("Code", item.Code);
class ServiceAnswer {
public:
    /// Throws unless `json` is one object.
    explicit ServiceAnswer(const QString& json);

    /// The service sends records as JSON within a JSON text, some of them as a list of one. This takes the
    /// list's brackets and all backslashes away; the quotes around a record without a list stay.
    static QString cleaned(QString answer);

    void read(const QString& name, int& field) const { field = record_.value(name).toInt(field); }
    void read(const QString& name, QString& field) const { field = record_.value(name).toString(field); }

private:
    QJsonObject record_;
};
