#include "merch_screen.h"

#include "log.h"
#include "merch_need.h"
#include "numbers.h"
#include "sqlite_control.h"

namespace {

// The places of its windows
constexpr int allShelves = 0;
constexpr int oneArticle = 1;

/// Twice what people find fair, by the article's code. Beyond that the demand would hardly fall any more.
constexpr std::array highestPrices = {140, 240, 50, 30, 40, 160, 180, 280};

int rounded(double value) { return static_cast<int>(Numbers::roundHalfEven(value)); }

}  // namespace

void MerchScreen::wake() {
    priceSlider_.onChange([this] { PriceChange(); });
    productionSlider_.onChange([this] { ProductionChange(); });
}

void MerchScreen::OpenMerch() {
    manager->ChangeWindow(window(allShelves));
    FillMerch();
}

void MerchScreen::FillMerch() {
    const QString& db = manager->db();
    const auto [quantities, times, remaining, running] =
        manager->sqLite->ObtenerProgresos(db, manager->day[0]);
    QList<ArticleRow> rows;
    for (const ProductItem& product : manager->sqLite->GetMerchProductDataList(db)) {
        const auto place = rows.size();
        ArticleRow& row = rows.emplaceBack();
        row.code = product.CodigoProducto;
        row.stock = product.Stock;
        row.sold = product.Ventas1;
        row.change = product.Ventas1 - product.Ventas2;
        if (running[place]) row.progress = 100.0 * (times[place] - remaining[place]) / times[place];
    }
    articles_.set(rows);
    emit filled();
}

void MerchScreen::OpenMerchProduction(int type) {
    leaveArticle([=, this] {
        manager->ChangeWindow(window(oneArticle));
        FillMerch(type);
    });
}

void MerchScreen::FillMerch(int type) {
    product_ = manager->sqLite->GetMerchProductData(manager->db(), type);
    priceSlider_.setQuietly(product_.Precio, 1, highestPrices.at(type));
    isPriceNew_ = false;

    constexpr int usualSales = 40;
    const int sales = product_.Ventas1 < 1 ? usualSales : product_.Ventas1;
    productionSlider_.setQuietly(
        std::min(sales * product_.TiempoProduccion, sellableRun(product_, manager->day[0], lastSale())));
    ProductionChange();
}

void MerchScreen::Close(int window) {
    leaveArticle([=, this] {
        ManagerScreen::Close(window);
        emit filled();
    });
}

void MerchScreen::leaveArticle(std::function<void()> next) {
    if (chosen() < 0 || !isPriceNew_) return next();
    next_ = std::move(next);
    unsaved_.open();
}

void MerchScreen::dropPrice() {
    unsaved_.close();
    isPriceNew_ = false;
    if (const auto next = std::exchange(next_, {})) next();
}

int MerchScreen::chosen() const {
    return manager->currentWindow == window(oneArticle) ? product_.CodigoProducto : -1;
}

ArticleRow MerchScreen::article() const {
    return {product_.CodigoProducto, product_.Stock, product_.Ventas1, product_.Ventas1 - product_.Ventas2};
}

QList<int> MerchScreen::sales() const {
    return {product_.Ventas1, product_.Ventas2, product_.Ventas3, product_.Ventas4, product_.Ventas5};
}

// The price

void MerchScreen::PriceChange() {
    isPriceNew_ = static_cast<int>(priceSlider_.value()) != product_.Precio;
    emit filled();
}

QString MerchScreen::demand() const {
    const auto [least, most] = demandAt(product_.CodigoProducto, static_cast<int>(priceSlider_.value()));
    return QString("%1–%2").arg(least).arg(most);
}

void MerchScreen::UpdatePrice() {
    if (chosen() < 0) return;
    const int price = static_cast<int>(priceSlider_.value());
    if (!manager->sqLite->ModificarPrecio(manager->db(), product_.CodigoProducto, price)) {
        return manager->tellFailure();
    }
    product_.Precio = price;
    isPriceNew_ = false;
    emit filled();
}

// The production

void MerchScreen::ProductionChange() {
    const int pieces = rounded(productionSlider_.value());
    cost_ = runCost(pieces, product_.CosteUnidad);
    unitCost_ = rounded(costShare(pieces) * product_.CosteUnidad);
    emit filled();
}

int MerchScreen::lastSale() const {
    Connection connection(manager->db());
    return lastSaleDay(connection);
}

bool MerchScreen::isInTime() const { return eveningsOfSale(product_, manager->day[0], lastSale()) > 0; }

void MerchScreen::ProduceMerch() {
    if (chosen() < 0 || isProducing() || !isInTime()) return;
    const auto start = [product = product_.CodigoProducto, today = manager->day[0],
                        quantity = static_cast<int>(productionSlider_.value())](Connection& connection) {
        startProduction(connection, product, quantity, today);
    };
    manager->spend({.money = cost_, .account = Account::merchandiseProduction}, start, [this] {
        Log::write("Produciendo");
        // The sliders stay: a price that was chosen can still be set.
        product_ = manager->sqLite->GetMerchProductData(manager->db(), product_.CodigoProducto);
        FillMerch();
    });
}

#include "moc_merch_screen.cpp"
