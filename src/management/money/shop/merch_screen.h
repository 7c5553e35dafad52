#pragma once

#include "business_records.h"
#include "controls.h"
#include "manager_screen.h"
#include "rows.h"

/// An article on its shelf.
struct ArticleRow {
    Q_GADGET
    QML_VALUE_TYPE(articleRow)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(int stock MEMBER stock)
    Q_PROPERTY(int sold MEMBER sold)
    Q_PROPERTY(int change MEMBER change)
    Q_PROPERTY(double progress MEMBER progress)
public:
    int code = 0;  ///< 0 to 7
    int stock = 0;
    int sold = 0;          ///< yesterday
    int change = 0;        ///< against the day before
    double progress = -1;  ///< of a run, in percent; −1 without one
    bool operator==(const ArticleRow&) const = default;
};

/// The fan shop: all articles on their shelves, and the price and the production of one of them.
class MerchScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* articles READ articles CONSTANT)
    Q_PROPERTY(int chosen READ chosen NOTIFY filled)
    Q_PROPERTY(ArticleRow article READ article NOTIFY filled)
    Q_PROPERTY(QList<int> sales READ sales NOTIFY filled)
    Q_PROPERTY(SliderValue* priceSlider READ priceSlider CONSTANT)
    Q_PROPERTY(bool isPriceNew MEMBER isPriceNew_ NOTIFY filled)
    Q_PROPERTY(QString demand READ demand NOTIFY filled)
    Q_PROPERTY(Panel* unsaved READ unsavedPanel CONSTANT)
    Q_PROPERTY(SliderValue* productionSlider READ productionSlider CONSTANT)
    Q_PROPERTY(QString cost READ cost NOTIFY filled)
    Q_PROPERTY(QString unitCost READ unitCost NOTIFY filled)
    Q_PROPERTY(int days READ days NOTIFY filled)
    Q_PROPERTY(bool isInTime READ isInTime NOTIFY filled)
    Q_PROPERTY(bool isProducing READ isProducing NOTIFY filled)
    Q_PROPERTY(int producing READ producing NOTIFY filled)
    Q_PROPERTY(int daysLeft READ daysLeft NOTIFY filled)
public:
    void wake() override;

    Q_INVOKABLE void OpenMerch();
    void FillMerch();
    Q_INVOKABLE void OpenMerchProduction(int type);  ///< the article's code
    void FillMerch(int type);
    void Close(int window) override;
    Q_INVOKABLE void dropPrice();  ///< goes on without the new price, which wasn't set

    void PriceChange();
    Q_INVOKABLE void UpdatePrice();
    void ProductionChange();
    Q_INVOKABLE void ProduceMerch();

    QAbstractListModel* articles() { return &articles_; }
    int chosen() const;  ///< the code of the open article, or −1
    ArticleRow article() const;
    QList<int> sales() const;  ///< of five days, yesterday's first
    SliderValue* priceSlider() { return &priceSlider_; }
    QString demand() const;  ///< in a day at the price on the slider, "13–24"
    Panel* unsavedPanel() { return &unsaved_; }
    SliderValue* productionSlider() { return &productionSlider_; }
    QString cost() const { return manager->salaries.FormatMoney(cost_); }
    QString unitCost() const { return manager->salaries.FormatMoney(unitCost_); }
    int days() const { return product_.TiempoProduccion; }
    bool isInTime() const;  ///< a new production could still be sold
    bool isProducing() const { return product_.Produciendo != 0; }
    int producing() const { return product_.Produccion; }
    int daysLeft() const { return product_.FechaFinalizacion - manager->day[0]; }

signals:
    void filled();

private:
    int lastSale() const;
    /// Goes on from the open article; asks first if a new price would be lost.
    void leaveArticle(std::function<void()> next);

    static constexpr double largestRun = 1000;

    Rows<ArticleRow> articles_;
    ProductItem product_;
    SliderValue priceSlider_{1, 100, 1};
    bool isPriceNew_ = false;
    Panel unsaved_{*this};
    std::function<void()> next_;  // once the player has agreed
    SliderValue productionSlider_{1, largestRun, 1};
    int cost_ = 0;  // of the run that the screen offers: exactly this is paid
    int unitCost_ = 0;
};
