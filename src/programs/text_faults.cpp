#include "text_faults.h"

#include "interface_language.h"
#include "item_states.h"

#include <QFont>
#include <QJSValue>
#include <QQmlContext>
#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>
#include <cmath>

namespace {

constexpr double smallest = 10;  // points

struct Written {
    const QQuickItem* item;
    QString text;
    QRectF letters;  ///< what they cover of the window
    bool isIcon;
};

/// Reads the items in the order in which they are painted.
class Reader {
public:
    explicit Reader(const QQuickWindow& window) : window_(window) {
        read(*window.contentItem(), {{0, 0}, QSizeF(window.size())}, false);
        compare();
    }

    WindowTexts found;

private:
    void read(const QQuickItem& item, QRectF shown, bool scrolls) {
        if (!item.isVisible() || item.opacity() == 0) return;
        const QRectF place = item.mapRectToScene({0, 0, item.width(), item.height()});
        if (item.clip()) shown &= place;
        if (shown.isEmpty()) return;
        scrolls = scrolls || item.inherits("QQuickFlickable");
        if (covers(item)) forget(place & shown);
        if (item.inherits("QQuickText")) note(item, shown, scrolls);
        QList<QQuickItem*> children = item.childItems();
        std::stable_sort(children.begin(), children.end(),
                         [](const QQuickItem* a, const QQuickItem* b) { return a->z() < b->z(); });
        for (const QQuickItem* child : children)
            if (!isKeptForLater(*child)) read(*child, shown, scrolls);
    }

    /// Whether nothing can be seen through the item.
    static bool covers(const QQuickItem& item) {
        if (item.property("blocksKeys").toBool()) return true;
        return item.inherits("QQuickRectangle") && item.opacity() == 1 &&
               (item.property("color").value<QColor>().alpha() > 200 || !item.property("gradient").isNull());
    }

    void forget(const QRectF& covered) {
        std::erase_if(written_, [&](const Written& text) { return covered.contains(text.letters.center()); });
    }

    static QRectF letters(const QQuickItem& item) {
        const double width = item.property("contentWidth").toDouble();
        const double height = item.property("contentHeight").toDouble();
        const int across = item.property("effectiveHorizontalAlignment").toInt();
        const int along = item.property("verticalAlignment").toInt();
        const double restX = item.width() - width - item.property("leftPadding").toDouble() -
                             item.property("rightPadding").toDouble();
        const double restY = item.height() - height - item.property("topPadding").toDouble() -
                             item.property("bottomPadding").toDouble();
        const double x = item.property("leftPadding").toDouble() + (across & Qt::AlignHCenter ? restX / 2
                                                                    : across & Qt::AlignRight ? restX
                                                                                              : 0);
        const double y = item.property("topPadding").toDouble() + (along & Qt::AlignVCenter  ? restY / 2
                                                                   : along & Qt::AlignBottom ? restY
                                                                                             : 0);
        return item.mapRectToScene({x, y, width, height});
    }

    /// Whether a text goes on beside the card, the button or the mark that it stands on.
    static bool leavesItsGround(const QQuickItem& item, const QRectF& place) {
        const QQuickItem* ground = item.parentItem();
        while (ground && !ground->inherits("QQuickRectangle") && !ground->clip())
            ground = ground->parentItem();
        if (!ground || ground->clip()) return false;
        const QRectF area = ground->mapRectToScene({0, 0, ground->width(), ground->height()});
        return place.left() < area.left() - 1 || place.right() > area.right() + 1;
    }

    void note(const QQuickItem& item, const QRectF& shown, bool scrolls) {
        const QString text = item.property("text").toString();
        if (text.trimmed().isEmpty()) return;
        const QFont font = item.property("font").value<QFont>();
        const bool isIcon = font.family().contains("Icons");
        const QRectF place = letters(item);
        if (!isIcon) {
            found.all.insert(text);
            if (!place.intersects(shown)) return;
            // Of a text that shrinks to fit, `font` tells only the largest size.
            const QJSValue written = item.property("fontInfo").value<QJSValue>();
            const double size =
                written.property("pixelSize").toNumber() * item.mapRectToScene({0, 0, 1, 1}).height();
            if (size < smallest) complain(QString("%1 points high").arg(size, 0, 'f', 1), item, text);
            if (text.contains(InterfaceLanguage::missingWord)) complain("without its word", item, text);
            if (item.property("truncated").toBool()) complain("cut off", item, text);
            const QRectF window = QRectF({0, 0}, window_.size()).adjusted(-1, -1, 1, 1);
            if (!scrolls && !window.contains(place)) complain("leaves the window", item, text);
            if (leavesItsGround(item, place)) complain("leaves its ground", item, text);
        }
        written_.push_back({&item, text, place & shown, isIcon});
    }

    void compare() {
        for (size_t i = 0; i < written_.size(); ++i) {
            for (size_t j = i + 1; j < written_.size(); ++j) {
                const Written &a = written_[i], &b = written_[j];
                if (a.isIcon && b.isIcon) continue;
                const bool isCount = std::none_of(b.text.begin(), b.text.end(),
                                                  [](QChar character) { return character.isLetter(); });
                if (a.isIcon && isCount) continue;  // a badge on its sign
                const QRectF both = a.letters & b.letters;
                const double height = std::min(a.letters.height(), b.letters.height());
                constexpr double touching = 2;  // points; between lines, a part of the height is air
                if (both.width() <= touching || both.height() <= 0.35 * height) continue;
                complain("over \"" + a.text + '"', *b.item, b.text);
            }
        }
    }

    void complain(const QString& what, const QQuickItem& item, const QString& text) {
        const QQmlContext* context = qmlContext(&item);
        found.faults.push_back({what, text, context ? context->baseUrl().fileName() : QString()});
    }

    const QQuickWindow& window_;
    std::vector<Written> written_;
};

}  // namespace

WindowTexts textsOf(const QQuickWindow& window) { return Reader(window).found; }
