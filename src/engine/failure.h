#pragma once

#include <QString>

#include <exception>

/// What an operation throws when it can't do what it was asked. The text is for the log and, where a
/// screen shows it, for the player.
class Failure : public std::exception {
public:
    explicit Failure(QString text) : text_(std::move(text)), bytes_(text_.toUtf8()) {}

    const QString& text() const { return text_; }
    const char* what() const noexcept override { return bytes_.constData(); }

private:
    QString text_;
    QByteArray bytes_;
};
