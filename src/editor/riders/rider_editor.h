/*
 * Offers one rider to the QML pages, to be changed or deleted. The values shown are read from
 * `currentRider` and read again at `changed`, so a method that alters the rider has to emit it.
 * Sliders, name fields and panels are constant objects that the pages bind to directly. The order
 * is `EditRider` first, then any changes, then `SaveRider` or `DiscardRider`; deleting goes by a
 * code of its own and needs no open form.
 */
#pragma once

#include "country_choice.h"
#include "guard.h"
#include "name_field.h"
#include "panel.h"
#include "rider_row.h"
#include "rider_traits.h"

#include <QtQml/qqmlregistration.h>

class EditorControl;

/// Changes one rider of the team that is open, or deletes him.
class RiderEditor : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the editor's")
    Q_PROPERTY(NameField* riderName READ riderName CONSTANT)
    Q_PROPERTY(NameField* riderSurname READ riderSurname CONSTANT)
    Q_PROPERTY(bool canSave READ canSave NOTIFY changed)
    Q_PROPERTY(QString portrait READ portrait NOTIFY changed)
    Q_PROPERTY(int country READ country NOTIFY changed)
    Q_PROPERTY(int average READ average NOTIFY changed)
    Q_PROPERTY(int speciality READ speciality NOTIFY changed)
    Q_PROPERTY(int role READ role NOTIFY changed)
    Q_PROPERTY(int seasons READ seasons NOTIFY changed)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY changed)
    Q_PROPERTY(QList<RiderTrait> traits READ traits NOTIFY changed)
    Q_PROPERTY(SliderValue* ageSlider READ ageSlider CONSTANT)
    Q_PROPERTY(SliderValue* atribSlider READ atribSlider CONSTANT)
    Q_PROPERTY(SliderValue* potSlider READ potSlider CONSTANT)
    Q_PROPERTY(QString editedSkill READ editedSkill NOTIFY changed)
    Q_PROPERTY(Panel* popUpEditAtrib READ skillPanel CONSTANT)
    Q_PROPERTY(Panel* showCountry READ countryPanel CONSTANT)
    Q_PROPERTY(CountryChoice* countries READ countries CONSTANT)
    Q_PROPERTY(Panel* deleteRiderTween READ deletePanel CONSTANT)
    Q_PROPERTY(Panel* tooFewRiders READ tooFewPanel CONSTANT)
    Q_PROPERTY(int tab MEMBER tab NOTIFY changed)
    Q_PROPERTY(QString doomedRider READ doomedRider NOTIFY doomed)
public:
    static constexpr int leastSquad = 20;  ///< riders that a team keeps

    // Keeps a reference, so the editor has to outlive this object.
    explicit RiderEditor(EditorControl& editor);

    // The working copy. It lacks the typed names and the skill still in the pop-up; whoever needs
    // those too asks `typedRider`.
    RiderItem currentRider;
    // One more than the place in `trainedSkills`, so the first skill, at place 0, is kept as 1.
    int currentEditingAtribute = 0;  ///< the skill in the pop-up, 1 to 10; 0 for none
    // Needn't be the rider in the form.
    int riderToDel = 0;              ///< his code
    int tab = 0;                     ///< of a phone's page

    // Throws if the open squad has nobody with this code.
    Q_INVOKABLE void EditRider(int code);
    // Works the ratings out again, which a new role or number of seasons doesn't.
    Q_INVOKABLE void SpecUpdate(int speciality);
    Q_INVOKABLE void UpdateRole(int role);
    Q_INVOKABLE void UpdateSeasons(int seasons);
    Q_INVOKABLE void changeTrait(int row, int value);  ///< `row` is the place in `traits`
    Q_INVOKABLE void BtnRiderCountrySelect();
    Q_INVOKABLE void SelectRiderCountry();

    Q_INVOKABLE void EditAtribute(int skill);  ///< the place in `skills`
    // Takes over what the sliders show; there it differs from a cancel.
    Q_INVOKABLE void CloseEditAtribute();

    // Does nothing while `canSave` is false.
    Q_INVOKABLE void SaveRider();
    // Goes back to the squad by way of `leave`, which is told whether there are changes.
    Q_INVOKABLE void DiscardRider();

    // Opens a question; `ConfirmDeleteRider` does the deleting.
    Q_INVOKABLE void DeleteRider(int code);
    Q_INVOKABLE void CancelDeleteRider();
    Q_INVOKABLE void ConfirmDeleteRider();

    // Changes the working copy alone, so a new face counts as unsaved until `SaveRider`.
    void takeFace(const QString& face);

    // Gives a copy and leaves `currentRider` as it is, so it may be asked at any time.
    RiderItem typedRider();  ///< with all that stands in the form
    bool isChanged();        ///< that isn't stored
    /// Fills the form with the rider whom it had.
    void goOnWith(const RiderItem& typed);

    NameField* riderName() { return &name_; }
    NameField* riderSurname() { return &surname_; }
    bool canSave() const { return !name_.isWrong() && !surname_.isWrong(); }
    QString portrait() const;
    int country() const { return currentRider.Country; }
    // The fraction is cut off, not rounded: 74.9 is shown as 74.
    int average() const { return static_cast<int>(currentRider.Average); }
    int speciality() const { return currentRider.Spec; }
    int role() const { return currentRider.Contract.Role; }
    int seasons() const { return currentRider.Contract.Seasons; }
    QList<RiderSkill> skills() const { return skillsOf(currentRider.Stats); }
    QList<RiderTrait> traits() const { return traitsOf(currentRider.Stats); }
    SliderValue* ageSlider() { return &age_; }
    SliderValue* atribSlider() { return &skill_; }
    SliderValue* potSlider() { return &limit_; }
    QString editedSkill() const;
    Panel* skillPanel() { return &popUpEditAtrib_; }
    Panel* countryPanel() { return &showCountry_; }
    CountryChoice* countries() { return &countries_; }
    Panel* deletePanel() { return &deleteRider_; }
    Panel* tooFewPanel() { return &tooFewRiders_; }
    QString doomedRider() const;

signals:
    void changed();
    void doomed();

private:
    void ShowRiderUpdated();

    EditorControl& editor_;
    // Must stand before the two name fields, which are built with these texts; members are
    // initialised in the order of their declaration.
    QString typedName_, typedSurname_;
    NameField name_{firstNameRule, typedName_};
    NameField surname_{surnameRule, typedSurname_};
    SliderValue age_, skill_, limit_;
    double chosenSkill_ = 0, chosenLimit_ = 0;  // where the player has put the last two
    Panel popUpEditAtrib_, showCountry_, deleteRider_, tooFewRiders_;
    Guarded<CountryChoice> countries_;
    // Set by `EditRider` alone. Changing it elsewhere would make `isChanged` miss what was edited.
    RiderItem storedRider_;
};
