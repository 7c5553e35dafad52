/*
 * Lets the player tick riders of the squad and gives them the form of the selected one. The ticks
 * live in the rows themselves: sorting builds the rows anew and carries the ticks over, and
 * `AssignAndClose` collects the codes from them for a single update.
 */
#include "form_copy_screen.h"

#include "log.h"
#include "rider_card_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"

void FormCopyScreen::OpenAssignForm() {
    if (!manager->screen<RiderCardScreen>().canAssign()) return;
    lastOrder_ = RiderSort::Surname;
    lastAsc_ = false;
    // `FillAssignForm` takes over the ticks of the rows it finds, so without this those of the
    // last time would come back.
    rows_.set({});
    FillAssignForm();
    assignTween_.open();
}

void FormCopyScreen::FillAssignForm() {
    // Read before the rows are replaced. Codes are kept, not positions, since sorting moves the
    // riders.
    const QList<int> before = assignedRiders();
    QList<RiderItem> squad = manager->squadList;
    sortRiders(squad, lastOrder_, lastAsc_, manager->currentBlock);
    QList<RiderRow> rows;
    for (const RiderItem& rider : squad) {
        // He is the one whose form is copied.
        if (rider.RiderCode == manager->selectedRider.RiderCode) continue;
        rows.append(RiderRow::of(*manager, rider));
        rows.last().isTicked = before.contains(rider.RiderCode);
    }
    rows_.set(rows);
    emit ticked();
}

void FormCopyScreen::ReorderAssignForm(int type) {
    const auto order = RiderSort::Key(type);
    // A new key begins with the largest first, and the same key again turns the direction: age
    // chosen three times gives true, false, true. This must come before `lastOrder_` is
    // overwritten.
    lastAsc_ = order != lastOrder_ || !lastAsc_;
    lastOrder_ = order;
    FillAssignForm();
}

void FormCopyScreen::SelectRiderToAssign(int index) {
    RiderRow row = rows_.at(index);
    row.isTicked = !row.isTicked;
    rows_.put(index, row);
    emit ticked();
}

QList<int> FormCopyScreen::assignedRiders() const {
    QList<int> codes;
    for (const RiderRow& row : rows_.list()) {
        if (row.isTicked) codes.append(row.code);
    }
    return codes;
}

void FormCopyScreen::AssignAndClose() {
    if (!assignTween_.isOpen()) return;
    const QList<int> codes = assignedRiders();
    if (!codes.isEmpty()) {
        // The form is parameter 0, so the codes begin at 1: for two riders the places are
        // "@param1, @param2". Each number is taken before its code is appended, which keeps it
        // equal to the index in `values`.
        QStringList values = {manager->selectedRider.Status.Form};
        QStringList places;
        for (const int code : codes) {
            places.append(QString("@param%1").arg(values.size()));
            values.append(QString::number(code));
        }
        const QString sql =
            QString("UPDATE Rider SET Form = @param0 WHERE RiderCode IN (%1)").arg(places.join(", "));
        Log::write(sql);
        const SqlValue result = manager->sqLite->EjecutarScalarParametrizado(manager->db(), sql, values);
        manager->screen<SquadScreen>().reload();
        // After a failure the panel stays open with its ticks, so the player can try again.
        if (result.is<SqlValue::Failed>()) return manager->tellFailure();
    }
    CloseAssignForm();
}

#include "moc_form_copy_screen.cpp"
