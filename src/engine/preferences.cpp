#include "preferences.h"

#include "log.h"

#include <QFile>
#include <QJsonDocument>
#include <QSaveFile>

Preferences::Preferences(const QString& file) : file_(file) {
    QFile stored(file_);
    if (file_.isEmpty() || !stored.open(QIODevice::ReadOnly)) return;
    const QJsonDocument document = QJsonDocument::fromJson(stored.readAll());
    if (!document.isObject()) {
        const QString aside = file_ + ".damaged";
        QFile::remove(aside);
        stored.rename(aside);
        Log::error("The preferences could not be read; they are kept as " + aside);
        return;
    }
    values_ = document.object();
}

int Preferences::integer(const QString& key, int otherwise) const {
    return values_.value(key).toInt(otherwise);
}

double Preferences::real(const QString& key, double otherwise) const {
    return values_.value(key).toDouble(otherwise);
}

QString Preferences::text(const QString& key, const QString& otherwise) const {
    return values_.value(key).toString(otherwise);
}

void Preferences::remove(const QString& key) {
    if (!has(key)) return;
    values_.remove(key);
    write();
}

void Preferences::store(const QString& key, const QJsonValue& value) {
    if (has(key) && values_.value(key) == value) return;
    values_.insert(key, value);
    write();
}

void Preferences::write() const {
    if (file_.isEmpty()) return;
    QSaveFile stored(file_);
    if (stored.open(QIODevice::WriteOnly)) stored.write(QJsonDocument(values_).toJson());
    if (!stored.isOpen() || !stored.commit())
        Log::error("The preferences could not be written: " + stored.errorString());
}
