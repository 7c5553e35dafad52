/*
 * Shows the road of a running race as a Qt Quick item and keeps it moving. News from the client
 * sets new aims in motion_, and a timer then moves the picture towards them step by step. Each
 * step lays road_ anew before it signals moved and asks for a repaint, because roadAt and the
 * scene graph nodes read those points. Time is the item's own count of seconds, which stands still
 * while the timer is stopped.
 */
#include "race_section.h"

#include "painted_section.h"
#include "race_client.h"
#include "section_node.h"

#include <QSGRendererInterface>

#include <algorithm>

namespace {

constexpr int stepLength = 33;       // ms from one picture to the next
constexpr double longestStep = 0.1;  // s: after a stall everybody goes on from where they were
constexpr double stretch = 8;        // units, between two points of the road

}  // namespace

RaceSection::RaceSection(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
    steps_.setInterval(stepLength);
    steps_.setTimerType(Qt::PreciseTimer);
    connect(&steps_, &QTimer::timeout, this, &RaceSection::step);
    connect(this, &RaceSection::roomChanged, this, [this] {
        // Colours and heights send this signal too, but only a changed Room needs new aims.
        if (room() != laidFor_) follow();
    });
}

void RaceSection::setClient(RaceClient* client) {
    if (client == client_) return;
    // Otherwise the former client's signals would go on driving this picture.
    if (client_) client_->disconnect(this);
    client_ = client;
    if (client) {
        connect(client, &RaceClient::started, this, &RaceSection::begin);
        connect(client, &RaceClient::told, this, &RaceSection::follow);
        begin();
    }
    emit roomChanged();
}

void RaceSection::begin() {
    std::vector<double> heights;
    for (const RaceItem& point : client_->stageData()) heights.push_back(point.Height);
    motion_.begin(client_->followed(), std::move(heights));
    follow();
}

RaceMotion::Room RaceSection::room() const {
    // x is that of a front wheel and the bike reaches left from it, hence the extra space: before
    // 100 and bike 34 give 168.
    return {.left = before_ + bike() * 2,
            .right = width() - behind_,
            .width = width(),
            .bike = bike(),
            .face = face_};
}

void RaceSection::follow() {
    const RaceMotion::Room now = room();
    // With a bike of 34 this takes 136 units. laidFor_ stays as it was, so a later roomChanged
    // tries again.
    if (!client_ || now.right - now.left < 4 * bike()) return;  // the page isn't laid out yet
    laidFor_ = now;
    motion_.watch(client_->chosenRider());
    motion_.follow(client_->followed(), laidFor_, seconds_);
    names_ = QList<int>(motion_.names().begin(), motion_.names().end());
    emit named();
    show();
}

void RaceSection::step() {
    // A stall of 2 s moves the picture on by 0.1 s only.
    seconds_ += std::min(wall_.restart() / 1000.0, longestStep);
    motion_.advance(seconds_);
    show();
}

void RaceSection::show() {
    layRoad();
    // QML bindings that call roadAt or headOf don't notice by themselves that the result changed;
    // reading beat makes them run again.
    ++beat_;
    emit moved();
    update();
}

/// Where much of the road is pressed together, its hills run into each other instead of standing up as teeth.
void RaceSection::layRoad() {
    constexpr double blur = 3 * stretch;
    constexpr double lowest = 0.96, highest = 0.3;     // parts of the free height
    constexpr std::array steepFrom = {2.0, 5.0, 8.0};  // percent
    const double free = height() - above_ - below_ - roadWidth();
    road_.clear();
    double kmBefore = 0, altitudeBefore = 0;
    // Goes on to a point at or past the right edge, so that the road has no gap there: a width of
    // 100 ends at 104.
    for (double x = 0; x < width() + stretch; x += stretch) {
        const double altitude = motion_.altitudeBetween(motion_.kmAt(x - blur), motion_.kmAt(x + blur));
        const double km = motion_.kmAt(x);
        if (!road_.empty()) {
            // Metres per km, divided by 10, are percent: 40 m in 0.5 km make 8. The minimum keeps
            // two points at the same km from dividing by zero.
            const double percent = (altitude - altitudeBefore) / std::max(0.001, km - kmBefore) / 10;
            // A slope is known only once its end is, so it goes to the point before. Below 2
            // percent, descents included, gives 0, and 8 or more gives 3.
            road_.back().steepness =
                static_cast<int>(std::ranges::upper_bound(steepFrom, percent) - steepFrom.begin());
        }
        // y grows downwards, so the lowest altitude gets the larger part.
        road_.push_back({x, above_ + free * std::lerp(lowest, highest, motion_.heightOf(altitude)), 0});
        kmBefore = km;
        altitudeBefore = altitude;
    }
}

double RaceSection::roadAt(double x) const {
    if (road_.size() < 2) return 0;
    const double place = std::clamp(x / stretch, 0.0, static_cast<double>(road_.size() - 1));
    // Keeps a point after it even at the right end. An x of 20 is place 2.5, halfway between
    // points 2 and 3.
    const auto before = std::min(static_cast<std::size_t>(place), road_.size() - 2);
    return std::lerp(road_[before].y, road_[before + 1].y, place - static_cast<double>(before));
}

std::array<RaceSection::Band, 5> RaceSection::bands() const {
    constexpr double edge = 3.5;  // units, of the road's
    const QColor light(0x6d7588), dark(0x3d4456), worn(0x4c5468);
    const double road = roadWidth();
    // Distances down from the far edge, each band starting where the last one ends.
    return {{{-0.7, 0, Qt::transparent, light},  // a smooth edge
             {0, 0.1 * road, light, light},
             {0.1 * road, road, dark, worn},
             {road, road + edge, {}, {}, true},
             {road + edge, height(), ground_, ground_}}};
}

double RaceSection::headOf(int group) const {
    const auto found = std::ranges::find(motion_.groups(), group, &RaceMotion::Place::code);
    return found == motion_.groups().end() ? -1 : found->x;
}

double RaceSection::faceOf(int rider) const {
    const auto found = std::ranges::find(motion_.faces(), rider, &RaceMotion::Place::code);
    return found == motion_.faces().end() ? -1 : found->x;
}

void RaceSection::itemChange(ItemChange change, const ItemChangeData& value) {
    if (change == ItemVisibleHasChanged || change == ItemSceneChange) {
        // Time spent hidden mustn't count in the next step.
        wall_.start();
        isVisible() && window() ? steps_.start() : steps_.stop();
    }
    QQuickItem::itemChange(change, value);
}

void RaceSection::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    emit roomChanged();
}

template <class Node>
QSGNode* RaceSection::nodeFrom(QSGNode* old) {
    // The cast holds because an item's nodes are all of one class as long as its window keeps its
    // graphics API.
    auto* node = static_cast<Node*>(old);
    if (!node || !node->suits(*this)) {
        delete node;
        node = new Node(*window(), *this);
    }
    node->show(*this, *client_);
    return node;
}

QSGNode* RaceSection::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    // The nodes need a road to draw, and steepness runs from 0 to 3, so four colours.
    if (!client_ || motion_.riders().empty() || road_.empty() || colors_.size() < 4) {
        delete old;
        return nullptr;
    }
    // Qt's software renderer can't draw custom geometry, so there the section is painted instead.
    const bool hasChip = window()->rendererInterface()->graphicsApi() != QSGRendererInterface::Software;
    return hasChip ? nodeFrom<SectionNode>(old) : nodeFrom<PaintedSection>(old);
}

#include "moc_race_section.cpp"
