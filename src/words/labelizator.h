#pragma once

#include "component.h"

#include <QPointer>

class LocalizationManager;

/// Texts that are put together at run time. "¬" stays as it is, and a missing key gives "####".
class DynamicLabelizator2000 : public Component {
    Q_OBJECT
public:
    QPointer<LocalizationManager> loca;
    int currentLang = -1;  ///< index of the language in which it answered last

    Q_INVOKABLE QString Obtain(const QString& word);
};
