#pragma once

#include "controls.h"
#include "kit_design.h"
#include "manager_screen.h"

/// A club: its kit, its level, and what it has won this season. The player can give their own another name.
class ClubScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool isOwn READ isOwn NOTIFY filled)
    Q_PROPERTY(QString name READ name NOTIFY filled)
    Q_PROPERTY(QString abb READ abb NOTIFY filled)
    Q_PROPERTY(int country READ country NOTIFY filled)
    Q_PROPERTY(int level READ level NOTIFY filled)
    Q_PROPERTY(QList<int> results READ results NOTIFY filled)
    Q_PROPERTY(KitDesign* kit READ kit CONSTANT)
    Q_PROPERTY(Panel* editClubTween READ panel CONSTANT)
    Q_PROPERTY(TextValue* teamNameInput READ nameInput CONSTANT)
    Q_PROPERTY(TextValue* teamAbbInput READ abbInput CONSTANT)
    Q_PROPERTY(bool isNameWrong MEMBER isNameWrong_ NOTIFY checked)
    Q_PROPERTY(bool isAbbWrong MEMBER isAbbWrong_ NOTIFY checked)
    Q_PROPERTY(bool canRename READ canRename NOTIFY checked)
public:
    void wake() override;

    Q_INVOKABLE void OpenClub();
    /// From wherever another team is seen; Back leads there again.
    Q_INVOKABLE void OpenOtherClub(int TeamCode);
    void FillClubData(int teamCode);
    Q_INVOKABLE void viewOtherSquad();

    // Another name, for a token or a video

    Q_INVOKABLE void OpenEditClub();
    void FillClubEdition();
    void CheckEditedTeamName();
    void CheckEditedTeamAbb();
    Q_INVOKABLE void SaveClubDataToken();
    Q_INVOKABLE void SaveClubDataAd();
    void ReturnFromAdEditClub();
    Q_INVOKABLE void CloseEditClub() { editClubTween_.close(); }

    const TeamItem& club() const { return club_; }  ///< whose page is shown
    bool isOwn() const { return club_.TeamCode == manager->UserData.TeamCode; }
    const QString& name() const { return club_.Name; }
    const QString& abb() const { return club_.Abb; }
    int country() const { return club_.Country; }
    int level() const { return club_.Level; }
    QList<int> results() const;  ///< points, races, stages won, races won
    KitDesign* kit() { return &kit_; }
    Panel* panel() { return &editClubTween_; }
    TextValue* nameInput() { return &teamNameInput_; }
    TextValue* abbInput() { return &teamAbbInput_; }
    /// One new text is enough; both are stored as they stand.
    bool canRename() const;

signals:
    void filled();
    void checked();

private:
    void SaveClubData(int tokens);

    TeamItem club_;
    Guarded<KitDesign> kit_;
    Panel editClubTween_{*this};
    TextValue teamNameInput_;
    TextValue teamAbbInput_;
    bool isNameWrong_ = false;
    bool isAbbWrong_ = false;
};
