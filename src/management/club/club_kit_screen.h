#pragma once

#include "kit_design.h"
#include "manager_screen.h"

/// Changes the club's kit, for a token or a video, or for nothing. Opens over the club's page.
class ClubKitScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(KitDesign* kit READ kit CONSTANT)
    Q_PROPERTY(int price MEMBER price CONSTANT)
    Q_PROPERTY(Panel* outFitDataTween READ panel CONSTANT)
    Q_PROPERTY(Panel* unsaved READ unsavedPanel CONSTANT)
public:
    int price = 1;  ///< tokens; 0: it is free

    Q_INVOKABLE void OpenOutfitPopUp();
    void LoadOutfit();
    Q_INVOKABLE void SaveOutfitTokens();
    Q_INVOKABLE void SaveOutfitAd();
    void ReturnFromAdOutfit();
    /// Back to the club's page. A changed kit that isn't saved is asked about first.
    Q_INVOKABLE void leave();
    Q_INVOKABLE void CloseOufitPopUp();

    KitDesign* kit() { return &kit_; }
    Panel* panel() { return &outFitDataTween_; }
    Panel* unsavedPanel() { return &unsaved_; }

private:
    bool isWorn() const;  // the club wears just this kit
    void SaveOutFit(int tokens);

    Guarded<KitDesign> kit_;
    Panel outFitDataTween_{*this};
    Panel unsaved_{*this};
};
