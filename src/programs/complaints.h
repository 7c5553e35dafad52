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
        // Qt's own: a list got shorter while a row below its edge was still being made
        const bool isHarmless = line.startsWith("DelegateModel::cancel: index out range");
        if (type != QtDebugMsg && type != QtInfoMsg && !isHarmless) lines_.append(line);
    }
    static inline QStringList lines_;
    QtMessageHandler before_;
};
