#include "labelizator.h"

#include "engine.h"
#include "interface_language.h"
#include "localization_manager.h"
#include "preferences.h"

void Labelizator2000::wake() {
    loca = engine().find<LocalizationManager>("LocalizationManager");
    setText(InterfaceLanguage::missingWord);
}

void Labelizator2000::enabled() {
    const int language = engine().preferences().integer("Lang");
    if (currentLang == language) return;
    currentLang = language;
    if (!loca) return;
    const QString word = Obtain(objectName());
    setText(upper ? Languages::at(loca->GetLang()).capitals(word) : word);
}

QString Labelizator2000::Obtain(const QString& word) {
    currentLang = engine().preferences().integer("Lang");
    if (!loca) throw Failure("There is no LocalizationManager for the word \"" + word + '"');
    return InterfaceLanguage::withLineBreaks(loca->GetWord(word));
}

void Labelizator2000::setText(const QString& text) {
    if (text_ == text) return;
    text_ = text;
    emit textChanged();
}

QString DynamicLabelizator2000::Obtain(const QString& word) {
    QString text = InterfaceLanguage::missingWord;
    guarded([] { return QString("DynamicLabelizator2000.Obtain"); },
            [&] {
                if (!loca) loca = engine().find<LocalizationManager>("LocalizationManager");
                if (!loca) throw Failure("There is no LocalizationManager for the word \"" + word + '"');
                currentLang = engine().preferences().integer("Lang");
                text = loca->GetWord(word);
            });
    return text;
}

#include "moc_labelizator.cpp"
