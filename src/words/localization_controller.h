#pragma once

#include "component.h"

/// Switches the language. The preference "Lang" holds its index, "SLanguageL" its tag.
class LocalizationController : public Component {
    Q_OBJECT
public:
    int currentlang = -1;

    /// An index outside the list of languages selects English.
    Q_INVOKABLE void ChangeLang(int lang);

    void wake() override;
    void start() override;
};
