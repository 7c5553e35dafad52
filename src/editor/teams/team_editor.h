#pragma once

#include "avatar_maker.h"
#include "country_choice.h"
#include "kit_design.h"
#include "panel.h"
#include "rider_row.h"
#include "rider_sort.h"
#include "team_grid.h"
#include "value_limits.h"

#include <QtQml/qqmlregistration.h>

class EditorControl;

/// The teams of the open world: all of them, one with its riders, and its name, country and kit.
class TeamEditor : public TeamGrid {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the editor's")
    Q_PROPERTY(QAbstractListModel* squad READ squad CONSTANT)
    Q_PROPERTY(int lastOrder READ lastOrder NOTIFY teamChanged)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc_ NOTIFY teamChanged)
    Q_PROPERTY(QString teamName READ teamName NOTIFY teamChanged)
    Q_PROPERTY(QString teamAbb READ teamAbb NOTIFY teamChanged)
    Q_PROPERTY(int country READ country NOTIFY teamChanged)
    Q_PROPERTY(KitDesign* kit READ kit CONSTANT)
    Q_PROPERTY(TextValue* name READ name CONSTANT)
    Q_PROPERTY(TextValue* abb READ abb CONSTANT)
    Q_PROPERTY(int longestName READ longestName CONSTANT)
    Q_PROPERTY(bool isNameWrong MEMBER isNameWrong_ NOTIFY teamChanged)
    Q_PROPERTY(bool isAbbWrong MEMBER isAbbWrong_ NOTIFY teamChanged)
    Q_PROPERTY(Panel* showCountry READ countryPanel CONSTANT)
    Q_PROPERTY(CountryChoice* countries READ countries CONSTANT)
public:
    explicit TeamEditor(EditorControl& editor);

    TeamItem currentFullTeam;       ///< as it is in the form
    QList<RiderItem> currentSquad;  ///< as it is stored
    AvatarMaker1 avatars;

    /// The teams of a world that has just been opened. Throws.
    void read();
    /// Back from a team to all of them, where the player left them.
    void showAll();

    // A team and its riders

    Q_INVOKABLE void LoadTeamToEdit(bool reload);
    void GenerateTeamVUV();
    Q_INVOKABLE void ReorderSquad(int order);  ///< a RiderSort::Key; the same again turns it round
    Q_INVOKABLE int riderAt(int row) const { return squad_.at(row).code; }

    // Its name, country and kit

    Q_INVOKABLE void BtnEditTeam();
    void CargarDatosEquipo();
    Q_INVOKABLE void SaveTeamData();
    Q_INVOKABLE void BtnDiscardEditTeam();
    void CerrarModificarEquipo();
    Q_INVOKABLE void BtnCountrySelect();
    Q_INVOKABLE void SelectCountry();

    Q_INVOKABLE void BtnEditEquipacion();
    void CargarEquipacion();
    Q_INVOKABLE void AceptarCambiosEquipacion();
    void discardKit();

    /// The form's team with what is typed; the drawn one has the kit on the drawing table, too.
    TeamItem typedTeam() const;
    TeamItem drawnTeam() const;
    bool isChanged() const;     ///< what is typed isn't stored
    bool isKitChanged() const;  ///< what is drawn isn't in the form

    int levelToLead() const override;
    QAbstractListModel* squad() { return &squad_; }
    int lastOrder() const { return static_cast<int>(lastOrder_); }
    const QString& teamName() const { return currentFullTeam.Name; }
    const QString& teamAbb() const { return currentFullTeam.Abb; }
    int country() const { return currentFullTeam.Country; }
    KitDesign* kit() { return &kit_; }
    TextValue* name() { return &name_; }
    TextValue* abb() { return &abb_; }
    int longestName() const { return longestTeamName; }
    Panel* countryPanel() { return &showCountry_; }
    CountryChoice* countries() { return &countries_; }

signals:
    void teamChanged();
    void openedAnew();  ///< a team out of all of them

private:
    EditorControl& editor_;
    int playerLevel_ = 0;
    Rows<RiderRow> squad_;
    RiderSort::Key lastOrder_ = RiderSort::Surname;
    bool lastAsc_ = false;  ///< the largest first
    TeamItem storedTeam_;
    Guarded<KitDesign> kit_;
    TextValue name_;
    TextValue abb_;
    bool isNameWrong_ = false;  // too short to be stored
    bool isAbbWrong_ = false;
    Panel showCountry_;
    Guarded<CountryChoice> countries_;
};
