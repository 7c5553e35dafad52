/*
 * Turns the fields of a rider or a team into a JSON array and back, so that a form left open can
 * be written down and opened again. Both directions walk the same `visit` list, and a value's
 * place in the array is all that tells which field it belongs to. `writtenForm` picks by the open
 * window what to write, and gives an empty object if nothing there was changed. `reopenForm` loads
 * the team, lays the written values over its records and opens the windows one after the other.
 */
#include "open_form.h"

#include "editor_control.h"
#include "skills.h"

namespace {

// The order of these calls is the format of a written form. One more or one fewer changes the
// length, which `filled` refuses, but two that are swapped go unnoticed and put values into each
// other's fields.
void visit(RiderItem& rider, const auto& each) {
    each(rider.Name);
    each(rider.Surname);
    each(rider.Age);
    each(rider.Country);
    each(rider.Face);
    each(rider.Spec);
    each(rider.Contract.Role);
    each(rider.Contract.Seasons);
    for (const Skill& skill : skills) {
        each(rider.Stats.*skill.value);
        each(rider.Stats.*skill.potential);
    }
    for (const auto& trait : traits) each(rider.Stats.*trait);
}

void visit(TeamItem& team, const auto& each) {
    each(team.Name);
    each(team.Abb);
    each(team.Country);
    each(team.Maillot);
    each(team.M1);
    each(team.M2);
    each(team.Culotte);
    each(team.C1);
    each(team.C2);
}

QJsonArray fieldsOf(auto& record) {
    QJsonArray fields;
    visit(record, [&](const auto& value) { fields.append(QJsonValue::fromVariant(value)); });
    return fields;
}

/// The record with what stood in the form.
template <class Record>
Record filled(Record record, const QJsonValue& form) {
    // Anything but an array comes out as an empty one here, so it is refused by its length too.
    const QJsonArray fields = form.toArray();
    if (fields.size() != fieldsOf(record).size()) throw Failure("The form is another version's");
    auto field = fields.begin();
    // The iterator moves once for each field, and the field's own type decides what the JSON value
    // is turned into.
    visit(record, [&]<class Value>(Value& value) { value = (*field++).toVariant().template value<Value>(); });
    return record;
}

}  // namespace

QJsonArray formFields(RiderItem rider) { return fieldsOf(rider); }
QJsonArray formFields(TeamItem team) { return fieldsOf(team); }

QJsonObject writtenForm(EditorControl& editor) {
    const int window = editor.currentWindow;
    const TeamEditor& teams = *editor.teams();
    RiderEditor& rider = *editor.rider();
    QJsonObject form{{"window", window}, {"team", teams.currentFullTeam.TeamCode}};
    switch (window) {
        case EditorControl::RiderWindow:
        case EditorControl::FaceWindow:
            // A new face is still in the face editor until it is taken over, so `rider` alone
            // doesn't know of it.
            if (!rider.isChanged() && !(window == EditorControl::FaceWindow && editor.face()->isChanged()))
                return {};
            form["rider"] = rider.currentRider.RiderCode;
            form["fields"] = formFields(rider.typedRider());
            form["tab"] = rider.tab;
            form["face"] = editor.face()->modifiedFace();
            return form;
        case EditorControl::TeamWindow:
        case EditorControl::KitWindow:
            if (!teams.isChanged() && !(window == EditorControl::KitWindow && teams.isKitChanged()))
                return {};
            form["fields"] = formFields(teams.typedTeam());
            form["kit"] = formFields(teams.drawnTeam());
            return form;
        default:
            return {};
    }
}

void reopenForm(EditorControl& editor, const QJsonObject& form) {
    const int window = form["window"].toInt();
    TeamEditor& teams = *editor.teams();
    // `EditRider` looks for the rider in the squad of the open team, so the team comes first.
    teams.chooseTeam(form["team"].toInt());
    teams.LoadTeamToEdit(false);
    if (form.contains("rider")) {
        RiderEditor& rider = *editor.rider();
        rider.tab = form["tab"].toInt();
        rider.EditRider(form["rider"].toInt());
        // `EditRider` has set what counts as stored; the typed values laid over it afterwards
        // count as changes again.
        rider.goOnWith(filled(rider.currentRider, form["fields"]));
        if (window != EditorControl::FaceWindow) return;
        editor.face()->EditRiderAppearance();
        editor.face()->goOnWith(form["face"].toString());
        return;
    }
    // Made before the open team is touched: a kit of the wrong length throws here and leaves the
    // team as loaded.
    const TeamItem drawn = filled(teams.currentFullTeam, form["kit"]);
    teams.currentFullTeam = filled(teams.currentFullTeam, form["fields"]);
    teams.BtnEditTeam();
    if (window != EditorControl::KitWindow) return;
    teams.BtnEditEquipacion();
    teams.kit()->load(drawn);
}
