// Checks the ways to the club's rooms: operations that sources name in texts, which no other check reads:
// called_names PROJECT

#include "source_texts.h"

#include <QSet>

#include <cstdio>

int main(int argc, char** argv) {
    if (argc != 2) return 2;
    QMap<QString, QString> texts = sourcesOf(QString::fromLocal8Bit(argv[1]));
    QSet<QString> operations;
    for (QString& text : texts) {
        text = withoutComments(text);
        for (const QString& name : found("Q_INVOKABLE[^;{(]*?(\\w+)\\(", text)) operations.insert(name);
    }
    int faults = 0;
    for (auto file = texts.cbegin(); file != texts.cend(); ++file) {
        if (!file.key().startsWith("src/management/")) continue;
        for (const QString& name : found("(?|screenWith\\(\"(\\w+)|\"(Open[A-Z]\\w+)\")", *file)) {
            if (operations.contains(name)) continue;
            ++faults;
            std::fprintf(stderr, "%s names the operation %s, which no screen has\n", qPrintable(file.key()),
                         qPrintable(name));
        }
    }
    return faults == 0 ? 0 : 1;
}
