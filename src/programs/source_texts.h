#pragma once

#include <QDirIterator>
#include <QFile>
#include <QMap>
#include <QRegularExpression>

// How the checks of the house read the sources

inline QString textOf(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QString();
}

inline QString withoutComments(QString text) { return text.remove(QRegularExpression("//.*")); }

/// What the pattern's group holds in each of its matches, once. ^ and $ are the ends of a line.
inline QStringList found(const QString& pattern, const QString& text) {
    const QRegularExpression expression(pattern, QRegularExpression::MultilineOption);
    QStringList all;
    for (auto match = expression.globalMatch(text); match.hasNext();) all += match.next().captured(1);
    all.removeDuplicates();
    return all;
}

/// The sources below src/ by their path, which begins with "src/".
inline QMap<QString, QString> sourcesOf(const QString& project) {
    QMap<QString, QString> texts;
    for (QDirIterator files(project + "/src", {"*.h", "*.cpp", "*.qml"}, QDir::Files,
                            QDirIterator::Subdirectories);
         files.hasNext();) {
        const QString path = files.next();
        texts[path.mid(project.size() + 1)] = textOf(path);
    }
    return texts;
}
