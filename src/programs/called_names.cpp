// Checks that what QML calls and names exists. QML itself finds out only when somebody presses the button, or
// never: called_names PROJECT

#include "source_texts.h"

#include <QSet>

#include <cstdio>

namespace {

/// What QML calls that isn't the game's own: of JavaScript's numbers, lists and texts, of Qt, its vectors,
/// items and canvas.
const QStringList brought = QString(R"(
    abs asin atan2 ceil cos floor max min pow random round sin
    concat every filter find findIndex from get includes indexOf join map reduce reverse slice some values
    padStart replace split startsWith toFixed toLowerCase toString trim
    alpha binding callLater color createComponent darker lighter point quit rect resolvedUrl rgba size vector3d vector4d
    length minus plus times
    decrementCurrentIndex forceActiveFocus forceLayout incrementCurrentIndex index itemAt mapToItem
    positionViewAtBeginning positionViewAtIndex restart rowCount setSource
    arc beginPath clip fill fillRect lineTo moveTo reset restore roundedRect save scale stroke translate)")
                                .simplified()
                                .split(' ');

/// Where the game's own types are: QML files, and classes that QML can see.
QMap<QString, QString> homesOf(const QMap<QString, QString>& texts) {
    QMap<QString, QString> homes;
    for (auto file = texts.cbegin(); file != texts.cend(); ++file) {
        if (file.key().endsWith(".qml")) homes[file.key().section('/', -1).chopped(4)] = file.key();
        if (!file.key().endsWith(".h") ||
            !file->contains(QRegularExpression("Q_OBJECT|Q_GADGET|Q_NAMESPACE")))
            continue;
        for (const QString& type : found("^(?:class|struct|namespace) (\\w+)[^;]*$", *file))
            homes[type] = file.key();
    }
    homes.remove("Component");  // in QML, that is Qt's
    return homes;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) return 2;
    QMap<QString, QString> texts = sourcesOf(QString::fromLocal8Bit(argv[1]));
    QSet<QString> operations;
    for (auto file = texts.begin(); file != texts.end(); ++file) {
        *file = withoutComments(*file);
        const char* theirs = file.key().endsWith(".qml")
                                 ? "(?|\\b(?:function|signal) (\\w+)|\\bproperty var (\\w+): \\()"
                                 : "(?|Q_INVOKABLE[^;{(]*?(\\w+)\\(|Q_PROPERTY\\(QJSValue (\\w+))";
        for (const QString& name : found(theirs, *file)) operations.insert(name);
    }
    const QMap<QString, QString> homes = homesOf(texts);

    int faults = 0;
    const auto complain = [&](const QString& path, const QString& fault) {
        ++faults;
        std::fprintf(stderr, "%s %s\n", qPrintable(path), qPrintable(fault));
    };
    for (auto file = texts.cbegin(); file != texts.cend(); ++file) {
        // The ways to the club's rooms are named in texts.
        for (const QString& name : found("(?|screenWith\\(\"(\\w+)|\"(Open[A-Z]\\w+)\")", *file)) {
            if (file.key().startsWith("src/management/") && !operations.contains(name))
                complain(file.key(), "names the operation " + name + ", which no screen has");
        }
        if (!file.key().endsWith(".qml")) continue;
        for (const QString& name : found("\\.(\\w+)\\(", *file)) {
            if (!operations.contains(name) && !brought.contains(name))
                complain(
                    file.key(),
                    "calls " + name + ", which the game doesn't have; if Qt has it, tell called_names.cpp");
        }
        const QString code = QString(*file).remove(QRegularExpression("\"[^\"\n]*\""));
        for (const QString& name : found("(?<![\\w.])([A-Z]\\w+\\.\\w+)", code)) {
            const QString home = homes.value(name.section('.', 0, 0));
            const QString member = name.section('.', 1);
            if (!home.isEmpty() && !texts[home].contains(QRegularExpression("\\b" + member + "\\b")))
                complain(file.key(), "names " + name + ", which " + home + " doesn't have");
        }
    }
    return faults == 0 ? 0 : 1;
}
