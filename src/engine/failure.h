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

/// The disk is full, can't be written, or another program keeps a file for itself: nothing is wrong with what
/// was asked, and it may work when it is tried again.
class StorageFailure : public Failure {
public:
    explicit StorageFailure(QString text) : Failure(std::move(text)) { ++count(); }

    /// How many this thread has had, also those that somebody caught and went on from.
    static int& count() {
        thread_local int all = 0;
        return all;
    }
};
