// Checks that what QML names exists, as far as its types are known, with Qt's own check:
// qml_names PROJECT MODULE FOREIGN_TYPES METATYPES…

#include "source_texts.h"

#include <QDir>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QLibraryInfo>
#include <QProcess>
#include <QThread>

#include <cstdio>
#include <memory>
#include <vector>

namespace {

void write(const QString& path, const QByteArray& text) {
    QDir().mkpath(path.section('/', 0, -2));
    QFile file(path);
    if (!file.open(QIODevice::WriteOnly) || file.write(text) != text.size())
        qFatal("%s can't be written", qPrintable(path));
}

/// Everything that moc has read, with all classes for QML to see: the game registers only those that QML
/// names.
QByteArray allClasses(const QStringList& metatypes) {
    QJsonArray files;
    for (const QString& path : metatypes) {
        for (const QJsonValue& value : QJsonDocument::fromJson(textOf(path).toUtf8()).array()) {
            QJsonObject file = value.toObject();
            QJsonArray classes;
            for (const QJsonValue& entry : file["classes"].toArray()) {
                QJsonObject type = entry.toObject();
                QJsonArray infos = type["classInfos"].toArray(), methods, properties;
                bool isNamed = false;
                for (const QJsonValue& info : infos) isNamed |= info["name"] == "QML.Element";
                if (!isNamed) infos.append(QJsonObject{{"name", "QML.Element"}, {"value", "anonymous"}});
                // Who gets no more than a QObject may call what he likes.
                for (const QJsonValue& method : type["methods"].toArray()) {
                    QJsonObject known = method.toObject();
                    if (known["returnType"] == "QObject*") known["returnType"] = "QVariant";
                    methods.append(known);
                }
                // A property that holds a function, as in `Words`, is called like one.
                for (const QJsonValue& property : type["properties"].toArray()) {
                    const QJsonArray any = {QJsonObject{{"type", "QQmlV4Function*"}}};
                    if (property["type"] != "QJSValue")
                        properties.append(property);
                    else
                        methods.append(QJsonObject{{"name", property["name"]},
                                                   {"access", "public"},
                                                   {"returnType", "QString"},
                                                   {"arguments", any}});
                }
                type["classInfos"] = infos;
                type["methods"] = methods;
                type["properties"] = properties;
                classes.append(type);
            }
            file["classes"] = classes;
            files.append(file);
        }
    }
    return QJsonDocument(files).toJson();
}

/// Qt 6.4 doesn't look into components, such as what a Repeater repeats: it can't tell there what the page's
/// `id` means. So here, nothing is a component.
void copyQtTypes(const QString& to) {
    const QString from = QLibraryInfo::path(QLibraryInfo::QmlImportsPath);
    for (QDirIterator files(from, {"qmldir", "*.qmltypes", "*.qml"}, QDir::Files,
                            QDirIterator::Subdirectories);
         files.hasNext();) {
        const QString path = files.next();
        QString text = textOf(path);
        text.replace("type: \"QQmlComponent\"", "type: \"QObject\"");
        text.replace("name: \"QQmlComponent\"",
                     "name: \"Made\"; defaultProperty: \"made\"; "
                     "Property { name: \"made\"; type: \"QObject\"; isPointer: true }");
        text.replace("type: \"QSize\"", "type: \"QSizeF\"");
        text.replace(QRegularExpression("Property (\\{ name: \"callLater\"; ).*\\}"),
                     "Method \\1isJavaScriptFunction: true }");
        write(to + path.mid(from.size()), text.toUtf8());
    }
}

/// Nor does it look into arrow functions. So a handler becomes a function on the same line.
QString checkable(QString qml) {
    static const QRegularExpression arrow("\\b(on[A-Z]\\w*: )\\(?([\\w, ]*)\\)? => (\\{)?");
    for (auto match = arrow.match(qml); match.hasMatch(); match = arrow.match(qml, match.capturedEnd(1))) {
        const bool isBlock = match.hasCaptured(3);
        qsizetype end = match.capturedEnd();
        for (int depth = 0; !isBlock && (depth > 0 || !QString("\n;}").contains(qml[end])); ++end)
            depth += QString("([{").contains(qml[end]) - QString(")]}").contains(qml[end]);
        if (!isBlock) qml.insert(end, " }");
        qml.replace(match.capturedStart(2) - 1, match.capturedEnd() - match.capturedStart(2) + 1,
                    QString(" {} function on%1(%2) {").arg(end).arg(match.captured(2)));
    }
    return qml.replace("property Component ", "property QtObject ");
}

/// Inside a component that a file has for itself, it doesn't know the file's other parts. So it gets such
/// files twice: in the second copy these components are plain things, and only what they lack counts.
const QString unfolded = "/unfolded";
const QRegularExpression ownComponent("\\bcomponent (\\w+): ");

bool isFineUnfolded(const QString& fault, const QString& text) {
    static const QRegularExpression lack("not found on type \"(\\w+)\"");
    const auto match = lack.match(fault);
    return !match.hasMatch() || text.contains("component " + match.captured(1) + ": ");
}

/// What Qt complains about although it works.
bool isFine(const QString& fault, const QString& name, const QString& text) {
    // Lists have what JavaScript's have, and a plain object or a parent may be any. Components may have the
    // same names inside, and a list may be given a single thing.
    static const QRegularExpression open(
        "not found on type \"(Q(Variant)?List.*|QObject|QQuickItem(View)?|Repeater|Component)\"|"
        "^Found a duplicated id|^Cannot assign binding|^No type found for|is a variant property");
    if (fault.contains(open)) return true;
    // Parts of the same file, and parameters
    const QString known = "\\b(id:|property [\\w<>]+|function) %1\\b|\\b%1\\b[\\w, ]*\\)? =>";
    return fault == "Unqualified access" && text.contains(QRegularExpression(known.arg(name)));
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 5) return 2;
    const QString project = QString::fromLocal8Bit(argv[1]), module = QString::fromLocal8Bit(argv[2]);
    QStringList metatypes;
    for (int i = 4; i < argc; ++i) metatypes.append(QString::fromLocal8Bit(argv[i]));

    const QString work = QDir::currentPath() + "/qml_names", own = work + "/Dossard";
    QDir(work).removeRecursively();
    copyQtTypes(work);
    write(work + "/classes.json", allClasses(metatypes));
    const QString parts = found("^(\\w+ 1\\.0 .*|singleton .*)$", textOf(module + "/qmldir")).join('\n');
    write(own + "/qmldir", ("module Dossard\ntypeinfo dossard.qmltypes\ndepends QtQuick\ndepends QtQuick3D\n"
                            "depends QtQml.Models\n" +
                            parts + '\n')
                               .toUtf8());
    QProcess::execute(QLibraryInfo::path(QLibraryInfo::LibraryExecutablesPath) + "/qmltyperegistrar",
                      {"--generate-qmltypes=" + own + "/dossard.qmltypes", "--import-name=Dossard",
                       "--major-version=1", "--minor-version=0", '@' + QString::fromLocal8Bit(argv[3]), "-o",
                       work + "/unused.cpp", work + "/classes.json"});

    QMap<QString, QString> texts = sourcesOf(project);
    const int shares = QThread::idealThreadCount();
    std::vector<QStringList> files(shares);
    int place = 0;
    for (auto file = texts.begin(); file != texts.end(); ++file) {
        if (!file.key().endsWith(".qml")) continue;
        *file = checkable(*file);
        const QString path = file.key().mid(3);
        const QString plain = QString(*file).replace(ownComponent, "property QtObject own\\1: ");
        write(own + path, file->toUtf8());
        files[place++ % shares].append(own + path);
        if (plain == *file) continue;
        write(own + unfolded + path, plain.toUtf8());
        files[place++ % shares].append(own + unfolded + path);
    }
    std::vector<std::unique_ptr<QProcess>> checks;
    for (const QStringList& share : files) {
        checks.push_back(std::make_unique<QProcess>());
        checks.back()->start(QLibraryInfo::path(QLibraryInfo::BinariesPath) + "/qmllint",
                             QStringList{"--json", "-", "--bare", "-I", work, "--required", "disable",
                                         "--unused-imports", "disable"} +
                                 share);
    }
    QStringList faults;
    for (const auto& check : checks) {
        check->waitForFinished(-1);
        const QJsonDocument report = QJsonDocument::fromJson(check->readAllStandardOutput());
        if (report["files"].toArray().isEmpty()) qFatal("qmllint gave no answer");
        for (const QJsonValue& file : report["files"].toArray()) {
            const QString checked = file["filename"].toString().mid(own.size());
            const bool isUnfolded = checked.startsWith(unfolded);
            const QString path = "src" + checked.mid(isUnfolded ? unfolded.size() : 0);
            for (const QJsonValue& warning : file["warnings"].toArray()) {
                const QString fault = warning["message"].toString();
                const QString line =
                    texts[path].section('\n', warning["line"].toInt() - 1, warning["line"].toInt() - 1);
                const QString name = line.mid(warning["column"].toInt() - 1, warning["length"].toInt());
                if (warning["type"] == "info" || isFine(fault, name, texts[path])) continue;
                if (isUnfolded && isFineUnfolded(fault, texts[path])) continue;
                faults.append(
                    QString("%1:%2: %3: %4\n").arg(path).arg(warning["line"].toInt()).arg(fault, name));
            }
        }
    }
    faults.removeDuplicates();
    std::fputs(qPrintable(faults.join("")), stderr);
    return faults.isEmpty() ? 0 : 1;
}
