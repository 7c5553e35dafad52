#pragma once

#include "league_records.h"

#include <QJsonArray>
#include <QJsonObject>
#include <QStringList>

#include <algorithm>
#include <initializer_list>
#include <optional>
#include <string_view>

/// The fields of one record as JSON, in the order in which they are added. What would break the answer for
/// its readers, who remove backslashes and brackets before they read, never gets into a text.
class AnswerRecord {
public:
    AnswerRecord& add(const char* name, int value);
    AnswerRecord& add(const char* name, bool value);
    AnswerRecord& add(const char* name, double value);
    AnswerRecord& add(const char* name, const QString& value);

    /// All fields of the record but those left out.
    template <class Record>
    static AnswerRecord of(const Record& record, std::initializer_list<std::string_view> leftOut = {}) {
        AnswerRecord made;
        const auto add = [&](const auto& field) {
            if (std::find(leftOut.begin(), leftOut.end(), field.name) != leftOut.end()) return;
            made.add(field.name, record.*field.value);
        };
        std::apply([&](const auto&... field) { (add(field), ...); }, Record::fields());
        return made;
    }

    QByteArray json() const { return '{' + fields_ + '}'; }

private:
    void begin(const char* name);

    QByteArray fields_;
};

/// The service's answers, as bytes to send, and the reader for all of them.
///
///     const LeagueAnswer answer(request->body);
///     if (answer.is("NF")) …
///     if (const auto races = answer.list<LeagueRace>("races")) …
class LeagueAnswer {
public:
    // Each operation has its form.

    static QByteArray listOfOne(const AnswerRecord& record);  ///< `"[{\"UserCode\":101}]"`
    static QByteArray record(const AnswerRecord& record);     ///< `"{\"ClanCode\":12}"`
    /// `"{\"races\":[{\"Code\":7}]}"`
    static QByteArray list(const char* name, const QList<AnswerRecord>& records);
    static QByteArray runnerList(const QList<AnswerRecord>& records);  ///< `{"d":"[{\"Codigo\":1}]"}`
    /// `{"d":"1!1!1!0!0!1$"}`, a piece for each team
    static QByteArray pieces(const QList<QStringList>& pieces);
    static QByteArray text(const QString& text);  ///< `"NU"`: a code, or a number

    /// What a text in an answer, or in the service's tables, may hold: no quotes, backslashes, brackets,
    /// control characters or marks of text direction.
    static QString plain(QString text);

    explicit LeagueAnswer(const QByteArray& body = {});

    bool is(const char* code) const { return text_ == QLatin1String(code); }
    const QString& text() const { return text_; }
    /// Nothing if the answer is no record.
    template <class Record>
    std::optional<Record> record() const {
        if (record_.isEmpty()) return {};
        return read<Record>(record_);
    }
    /// Nothing if the answer has no list of this name. Those for the race runners are called "d".
    template <class Record>
    std::optional<QList<Record>> list(const char* name) const {
        const QJsonValue found = record_.value(QLatin1String(name));
        if (!found.isArray()) return {};
        QList<Record> records;
        for (const QJsonValue& item : found.toArray()) records.append(read<Record>(item.toObject()));
        return records;
    }
    QList<QStringList> pieces() const;

private:
    /// A field that is missing, or of another type, stays as a new record has it.
    template <class Record>
    static Record read(const QJsonObject& json) {
        Record record;
        const auto take = [&](const auto& field) {
            readValue(json.value(QString::fromUtf8(field.name)), record.*field.value);
        };
        std::apply([&](const auto&... field) { (take(field), ...); }, Record::fields());
        return record;
    }
    static void readValue(const QJsonValue& json, int& value) { value = json.toInt(value); }
    static void readValue(const QJsonValue& json, bool& value) { value = json.toBool(value); }
    static void readValue(const QJsonValue& json, QString& value) { value = json.toString(value); }
    static void readValue(const QJsonValue& json, double& value) { value = json.toDouble(value); }
    static void readValue(const QJsonValue& json, float& value) {
        value = static_cast<float>(json.toDouble(static_cast<double>(value)));
    }

    QString text_;  ///< without the quotes around it
    QJsonObject record_;
};
