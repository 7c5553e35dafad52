/*
 * Wraps methods of the shared `InterfaceLanguage` in script functions that QML reads as
 * properties. When the language changes, `changed` makes bindings read them and call them again.
 */
#include "words.h"

#include "interface_language.h"

#include <QJSEngine>

Words* Words::create(QQmlEngine*, QJSEngine* script) { return new Words(*script); }

Words::Words(QJSEngine& script) {
    InterfaceLanguage& language = InterfaceLanguage::shared();
    // The script engine may otherwise take over an object without a parent and delete it when
    // collecting garbage.
    QJSEngine::setObjectOwnership(&language, QJSEngine::CppOwnership);
    // The text sits inside a function of `language`, called at once, so the inner function keeps
    // that object without a global name.
    const auto function = [&](const QString& text) {
        return script.evaluate("(language => " + text + ")").call({script.newQObject(&language)});
    };
    of_ = function("key => language.word(key)");
    inWorld_ = function("(isWomens, key) => language.wordIn(isWomens, key)");
    with_ = function("(key, ...values) => language.filled(key, values)");
    capitals_ = function("text => language.capitals(text)");
    country_ = function("code => language.country(code)");
    number_ = function("(value, digits = 0) => language.number(value, digits)");
    change_ = function("(value, digits = 0) => language.change(value, digits)");
    percent_ = function("(value, digits = 0) => language.percent(value, digits)");
    percentChange_ = function("(value, digits = 0) => language.percentChange(value, digits)");
    kilometres_ = function("(value, digits = 0) => language.kilometres(value, digits)");
    date_ = function("saved => language.date(saved)");
    connect(&language, &InterfaceLanguage::changed, this, &Words::changed);
}

#include "moc_words.cpp"
