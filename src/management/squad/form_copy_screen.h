/*
 * Declares the controller of a panel with a sortable list of riders to tick. Page calls change the
 * rows or their order, and one signal then makes the page read the number of ticks and the order
 * again.
 */
#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "rider_sort.h"
#include "rows.h"

/// Copies the season's form of the rider on the card to others of the squad, over his card.
class FormCopyScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* assignTween READ panel CONSTANT)
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY ticked)
    Q_PROPERTY(int lastOrder READ lastOrder NOTIFY ticked)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc_ NOTIFY ticked)
public:
    Q_INVOKABLE void OpenAssignForm();
    Q_INVOKABLE void ReorderAssignForm(int type);
    Q_INVOKABLE void SelectRiderToAssign(int index);
    Q_INVOKABLE void AssignAndClose();
    Q_INVOKABLE void CloseAssignForm() { assignTween_.close(); }

    Panel* panel() { return &assignTween_; }
    QAbstractListModel* riders() { return &rows_; }
    QList<int> assignedRiders() const;  ///< by their codes
    // Counted from the rows at each read, so whatever changes a tick has to emit `ticked`.
    int chosen() const { return static_cast<int>(assignedRiders().size()); }
    int lastOrder() const { return static_cast<int>(lastOrder_); }

signals:
    void ticked();

private:
    // Builds the rows anew in the present order and keeps the ticks.
    void FillAssignForm();

    RiderSort::Key lastOrder_ = RiderSort::Surname;
    // Despite its name, true puts the largest first, Z before A.
    bool lastAsc_ = false;
    Rows<RiderRow> rows_;
    Panel assignTween_{*this};
};
