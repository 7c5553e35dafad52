#pragma once

#include "component.h"

#include <QPointer>

class LocalizationManager;

/// A fixed label: its object's name is the key of its text. It is filled when it is enabled, and again if
/// the language has changed since. Without a word it shows "####".
class Labelizator2000 : public Component {
    Q_OBJECT
    Q_PROPERTY(QString text READ text NOTIFY textChanged)
public:
    QPointer<LocalizationManager> loca;
    bool upper = false;    ///< in capitals
    int currentLang = -1;  ///< index of the language that the label was last filled for

    QString text() const { return text_; }

    /// The text of any key, with its line breaks. A missing key is a Failure.
    QString Obtain(const QString& word);

    void wake() override;
    void enabled() override;

signals:
    void textChanged();

private:
    void setText(const QString& text);

    QString text_;
};

/// Texts that are put together at run time. "¬" stays as it is, and a missing key gives "####".
class DynamicLabelizator2000 : public Component {
    Q_OBJECT
public:
    QPointer<LocalizationManager> loca;
    int currentLang = -1;

    Q_INVOKABLE QString Obtain(const QString& word);
};
