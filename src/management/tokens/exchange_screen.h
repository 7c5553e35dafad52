#pragma once

#include "manager_screen.h"
#include "rows.h"

/// Game money, and what it costs.
struct MoneyOfferRow {
    Q_GADGET
    Q_PROPERTY(QString money MEMBER money)
    Q_PROPERTY(int tokens MEMBER tokens)
    Q_PROPERTY(bool isPayable MEMBER isPayable)
public:
    QString money;
    int tokens = 0;  ///< 0: for a video
    bool isPayable = false;
    bool operator==(const MoneyOfferRow&) const = default;
};

/// Game money for tokens or a video, and tokens for a video. The two panels open over any window and lead
/// back to it.
class ExchangeScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(Panel* buyMoneyTween READ moneyPanel CONSTANT)
    Q_PROPERTY(Panel* buyTokenMain READ tokenPanel CONSTANT)
    Q_PROPERTY(QAbstractListModel* offers READ offers CONSTANT)
public:
    static constexpr int moneyWindow = 46;
    static constexpr int tokenWindow = 47;

    Q_INVOKABLE void OpenBuyMoney();
    Q_INVOKABLE void BuyMoney(int type);  ///< 0 to 3, the place of the offer
    void ReturnFromBuyMoneyAd();
    Q_INVOKABLE void CloseBuyMoney();

    Q_INVOKABLE void OpenGetTokens();
    Q_INVOKABLE void GetTokenAd();
    void ReturnFromGetTokenAd();
    Q_INVOKABLE void CloseGetTokens();

    void Close(int window) override { window == moneyWindow ? CloseBuyMoney() : CloseGetTokens(); }

    Panel* moneyPanel() { return &buyMoneyTween_; }
    Panel* tokenPanel() { return &buyTokenMain_; }
    QAbstractListModel* offers() { return &offers_; }

private:
    bool isOpen() const;
    void book(int type);
    void fillOffers();

    Panel buyMoneyTween_{*this};
    Panel buyTokenMain_{*this};
    Rows<MoneyOfferRow> offers_;
};
