#pragma once

#include <QStringList>

/// Collects what Qt complains about: a binding that fails leaves a hole in the screen.
class Complaints {
public:
    Complaints() { lines_.clear(), before_ = qInstallMessageHandler(&Complaints::take); }
    ~Complaints() { qInstallMessageHandler(before_); }
    QStringList lines() const { return lines_; }

private:
    static void take(QtMsgType type, const QMessageLogContext&, const QString& line) {
        if (type != QtDebugMsg && type != QtInfoMsg) lines_.append(line);
    }
    static inline QStringList lines_;
    QtMessageHandler before_;
};
