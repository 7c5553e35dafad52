#pragma once

#include "manager_screen.h"
#include "market_records.h"
#include "other_rider_screen.h"
#include "rider_sort.h"
#include "rows.h"

/// Riders of other teams in a list, beside the card of the one who was chosen there. A screen of such riders
/// reads them in `Fill` and names its operations for the pages.
class OtherRidersList : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(int lastOrder READ lastOrder NOTIFY filled)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc_ NOTIFY filled)
    Q_PROPERTY(int chosen READ chosen NOTIFY filled)
    Q_PROPERTY(OtherRiderScreen* card READ card CONSTANT)
public:
    void start() override;
    /// Closes the card first, then the list.
    void Close(int window) override;

    QAbstractListModel* riders() { return &rows_; }
    int lastOrder() const { return static_cast<int>(lastOrder_); }
    int chosen() const;  ///< the row of the rider on the card, or −1
    OtherRiderScreen* card() const { return &manager->screen<OtherRiderScreen>(); }
    /// The one with the card beside the list.
    int cardWindow() const { return manager->windowsOf(*this).last(); }

signals:
    void filled();
    void openedAnew();  ///< with other riders than before

protected:
    /// Reads the riders again and shows them.
    virtual void Fill() = 0;
    /// The window behind the card.
    virtual int listWindow(int cardWindow) const { return manager->windowBehind(cardWindow); }

    void show(const QList<RiderItem>& riders);
    static QList<RiderItem> ridersOf(const QList<RiderPortfolioItem>& lines);
    bool isBestFirst() const { return lastOrder_ == RiderSort::Average && lastAsc_; }
    void sort(QList<RiderItem>& riders) const {
        sortRiders(riders, lastOrder_, lastAsc_, manager->currentBlock);
    }
    void sortBy(RiderSort::Key order, bool largestFirst);
    void showBestFirst() { sortBy(RiderSort::Average, true); }
    /// Begins with nobody chosen.
    void open(int window);
    /// A column's first press brings the largest to the top, the next one the smallest.
    void reorder(int type);
    void openRow(int index);
    Rows<RiderRow>& rows() { return rows_; }

private:
    /// The bar above the pages of the market leads from one to the other: whoever leaves one leaves them all.
    int windowBehindAll(int window) const;

    Rows<RiderRow> rows_;
    RiderSort::Key lastOrder_ = RiderSort::Average;
    bool lastAsc_ = true;
};
