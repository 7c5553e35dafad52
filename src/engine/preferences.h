#pragma once

#include <QJsonObject>
#include <QString>

/// The settings that outlive the game, as keys with a whole number, a real number or a text. "LANG" and
/// "Lang" are two keys, on every system. Each change is on disk when the call returns.
class Preferences {
public:
    /// Reads `file`; without a file name nothing is stored.
    explicit Preferences(const QString& file = {});

    bool has(const QString& key) const { return values_.contains(key); }
    int integer(const QString& key, int otherwise = 0) const;
    double real(const QString& key, double otherwise = 0) const;
    QString text(const QString& key, const QString& otherwise = {}) const;

    void set(const QString& key, int value) { store(key, value); }
    void set(const QString& key, double value) { store(key, value); }
    void set(const QString& key, const QString& value) { store(key, value); }
    void remove(const QString& key);

private:
    void store(const QString& key, const QJsonValue& value);
    void write() const;

    QString file_;
    QJsonObject values_;
};
