#pragma once

#include "component.h"
#include "loading_canvas.h"
#include "update_control.h"

#include <QtQml/qqmlregistration.h>

class LocalizationController;

/// The first scene. On the first start it asks for the language and for consent to the privacy page; then,
/// or at once, it hands over to the choice of a career, as soon as the databases are there.
class Initialization : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("The scene makes it.")
    Q_PROPERTY(int lang MEMBER lang NOTIFY langChanged)
    Q_PROPERTY(QVariantList languages READ languages CONSTANT)
    Q_PROPERTY(Panel* langPopUp READ langPopUpPanel CONSTANT)
    Q_PROPERTY(Panel* privacyPolicy READ privacyPolicyPanel CONSTANT)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas CONSTANT)
    Q_PROPERTY(UpdateControl* update MEMBER update CONSTANT)
public:
    int lang = 0;  ///< index of the chosen or detected language, and what it is if none is detected
    bool languageSelected = false;  ///< a language chosen earlier was applied
    Panel langPopUp{*this};
    Panel PrivacyPolicyPanel{*this};
    LocalizationController* localizationControl = nullptr;
    UpdateControl* update = nullptr;
    LoadingCanvas* loadingCanvas = nullptr;

    QVariantList languages() const;  ///< their names, each in itself
    Panel* langPopUpPanel() { return &langPopUp; }
    Panel* privacyPolicyPanel() { return &PrivacyPolicyPanel; }

    Q_INVOKABLE void FirstLanguageSelect(int lang);
    Q_INVOKABLE void AceptLegals();
    Q_INVOKABLE void BackToLanguages();  ///< from the privacy page, which may be in a foreign one
    void Skip();
    void LoadNextScene();

    void wake() override;

signals:
    void langChanged();

private:
    void askForLanguage();
    void checkInstallation();
    void handOver();
    Task waitForDatabases();
};
