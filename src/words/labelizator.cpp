#include "labelizator.h"

#include "engine.h"
#include "interface_language.h"
#include "localization_manager.h"
#include "preferences.h"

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
