#include "interface_language.h"

#include "country_codes.h"
#include "engine.h"
#include "localization_manager.h"
#include "sqlite_control.h"
#include "written_numbers.h"

#include <QFont>
#include <QGuiApplication>

#include <algorithm>

InterfaceLanguage& InterfaceLanguage::shared() {
    static InterfaceLanguage language;
    return language;
}

void InterfaceLanguage::show(const Language& language) {
    if (tag_ == language.tag) return;
    tag_ = language.tag;
    Numbers::writeLike(language.locale);
    if (qGuiApp) {
        QGuiApplication::setLayoutDirection(language.rightToLeft ? Qt::RightToLeft : Qt::LeftToRight);
        QFont font = QGuiApplication::font();
        font.setFamilies(families());
        QGuiApplication::setFont(font);
    }
    emit changed();
}

void InterfaceLanguage::speakOf(bool womensWorld) {
    if (speaksOfWomen_ == womensWorld) return;
    speaksOfWomen_ = womensWorld;
    emit changed();
}

/// Inter first, then the font of the language, so that characters which Chinese, Japanese and Korean share
/// get the shapes of this language; then the others, for the names of riders and languages.
/// Qt's font cache tells such lists apart only by their length. Between two of the same length, texts would
/// keep the last language's shapes or be painted with another font's glyphs. So each language's font is
/// repeated a number of times that no other is.
QStringList InterfaceLanguage::families() const {
    QStringList families = {"Inter"};
    for (const Language& language : Languages::all()) families.append(language.family);
    families.removeDuplicates();
    const QString& own = current().family;
    return families.first(1) + QStringList(families.indexOf(own), own) + families.mid(1);
}

QString InterfaceLanguage::word(const QString& key) const { return wordIn(speaksOfWomen_, key); }

QString InterfaceLanguage::wordIn(bool womensWorld, const QString& key) const {
    QString text = missingWord;
    guarded([] { return QString("Words"); },
            [&] {
                if (!LocalizationManager::instance)
                    throw Failure("No LocalizationManager for \"" + key + '"');
                const QString word = LocalizationManager::instance->wordIn(womensWorld, key);
                text = current().wellBroken(withLineBreaks(word));
            });
    return text;
}

QString InterfaceLanguage::filled(const QString& key, const QVariantList& values) const {
    const QString text = word(key);
    QString result;
    for (int i = 0; i < text.size(); ++i) {
        const int place = text[i] == '%' && i + 1 < text.size() ? text[i + 1].digitValue() : -1;
        if (place >= 1 && place <= values.size()) {
            result += ownOrder(values[place - 1].toString());
            ++i;
        } else {
            result += text[i];
        }
    }
    // Values alone don't tell from which side they are read.
    constexpr QChar rightToLeftMark(0x200F);
    const bool hasLetters = std::any_of(text.begin(), text.end(), [](QChar sign) { return sign.isLetter(); });
    return current().rightToLeft && values.size() > 1 && !hasLetters ? rightToLeftMark + result : result;
}

QString InterfaceLanguage::ownOrder(const QString& value) const {
    constexpr QChar firstStrongIsolate(0x2068);
    constexpr QChar popDirectionalIsolate(0x2069);
    const bool turns = current().rightToLeft || value.isRightToLeft();
    return turns ? firstStrongIsolate + value + popDirectionalIsolate : value;
}

QString InterfaceLanguage::number(double value, int digits) const { return Numbers::written(value, digits); }

QString InterfaceLanguage::change(double value, int digits) const {
    return fromTheLeft(Numbers::writtenChange(value, digits));
}

QString InterfaceLanguage::percent(double value, int digits) const {
    return fromTheLeft(signedPercent(Numbers::written(value, digits)));
}

QString InterfaceLanguage::percentChange(double value, int digits) const {
    return fromTheLeft(signedPercent(Numbers::writtenChange(value, digits)));
}

/// The sign comes first also where the percent sign stands before the number.
QString InterfaceLanguage::signedPercent(const QString& number) const {
    const bool hasSign = number.startsWith('+') || number.startsWith(u'−');
    return number.left(hasSign) + word("txtPercent").replace("%1", number.mid(hasSign));
}

QString InterfaceLanguage::fromTheLeft(const QString& figure) const {
    constexpr QChar leftToRightIsolate(0x2066);
    constexpr QChar popDirectionalIsolate(0x2069);
    return current().rightToLeft ? leftToRightIsolate + figure + popDirectionalIsolate : figure;
}

QString InterfaceLanguage::kilometres(double value, int digits) const {
    return filled("txtKilometres", {Numbers::written(value, digits)});
}

QString InterfaceLanguage::range(int first, int last) const {
    return fromTheLeft(QString("%1-%2").arg(first).arg(last));
}

QString InterfaceLanguage::capitals(const QString& text) const { return current().capitals(text); }

QString InterfaceLanguage::country(int code) const {
    const QString name = current().country(isoCode(code));
    if (!name.isEmpty() || !LocalizationManager::instance) return name;
    auto* database = LocalizationManager::instance->engine().find<SQLiteControl>(SQLiteControl::objectName);
    return database ? database->NombreNacion(database->paths[0], code) : QString();
}

QString InterfaceLanguage::date(const QString& saved) const {
    for (const char* order : {"yyyy/MM/dd", "dd/MM/yyyy"}) {
        const QDate day = QDate::fromString(saved.left(10), order);
        if (day.isValid()) return current().date(day);
    }
    return saved;
}

#include "moc_interface_language.cpp"
