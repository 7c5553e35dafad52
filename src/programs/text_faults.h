#pragma once

#include <QSet>
#include <QStringList>

#include <vector>

class QQuickWindow;

/// A text that a player can't read well, and where it stands.
struct TextFault {
    QString what;  ///< "cut off", "over" and the text below it, "leaves the window" …
    QString text;
    QString place;  ///< the QML file that holds it

    bool operator==(const TextFault&) const = default;
};

/// Whatever is written in a window, and what is wrong with it. What a dialog covers doesn't count.
struct WindowTexts {
    QSet<QString> all;
    std::vector<TextFault> faults;
};

WindowTexts textsOf(const QQuickWindow& window);
