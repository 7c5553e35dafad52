#include "race_section.h"

#include "race_client.h"
#include "section_node.h"

#include <algorithm>

namespace {

constexpr int stepLength = 33;       // ms from one picture to the next
constexpr double longestStep = 0.1;  // s: after a stall everybody goes on from where they were

}  // namespace

RaceSection::RaceSection(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
    steps_.setInterval(stepLength);
    steps_.setTimerType(Qt::PreciseTimer);
    connect(&steps_, &QTimer::timeout, this, &RaceSection::step);
    connect(this, &RaceSection::roomChanged, this, [this] {
        if (room() != laidFor_) follow();
    });
}

void RaceSection::setClient(RaceClient* client) {
    if (client == client_) return;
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
    motion_.begin(client_->followed(), std::move(heights), client_->stage().type == StageType::timeTrial);
    follow();
}

RaceMotion::Room RaceSection::room() const {
    return {.left = before_ + bike() * 2,
            .right = width() - behind_,
            .width = width(),
            .bike = bike(),
            .face = face_};
}

void RaceSection::follow() {
    if (!client_ || width() <= 0) return;
    laidFor_ = room();
    motion_.follow(client_->followed(), laidFor_, seconds_);
    ++beat_;
    emit moved();
    update();
}

void RaceSection::step() {
    seconds_ += std::min(wall_.restart() / 1000.0, longestStep);
    motion_.advance(seconds_);
    ++beat_;
    emit moved();
    update();
}

double RaceSection::yOf(double km) const {
    constexpr double lowest = 0.96, highest = 0.3;  // parts of the free height
    const double free = height() - above_ - below_ - roadWidth();
    return above_ + free * std::lerp(lowest, highest, motion_.heightAt(km));
}

double RaceSection::headOf(int group) const {
    const auto found = std::ranges::find(motion_.groups(), group, &RaceMotion::Place::code);
    return found == motion_.groups().end() ? -1 : found->x;
}

double RaceSection::roomOf(int group) const {
    const auto found = std::ranges::find(motion_.groups(), group, &RaceMotion::Place::code);
    if (found == motion_.groups().end()) return 0;
    return found == motion_.groups().begin() ? width() : (found - 1)->x - found->x;
}

double RaceSection::faceOf(int rider) const {
    const auto found = std::ranges::find(motion_.faces(), rider, &RaceMotion::Place::code);
    return found == motion_.faces().end() ? -1 : found->x;
}

void RaceSection::itemChange(ItemChange change, const ItemChangeData& value) {
    if (change == ItemVisibleHasChanged || change == ItemSceneChange) {
        wall_.start();
        isVisible() && window() ? steps_.start() : steps_.stop();
    }
    QQuickItem::itemChange(change, value);
}

void RaceSection::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    emit roomChanged();
}

QSGNode* RaceSection::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!client_ || motion_.riders().empty() || colors_.size() < 4) {
        delete old;
        return nullptr;
    }
    auto* node = static_cast<SectionNode*>(old);
    if (!node || !node->suits(*this)) {
        delete node;
        node = new SectionNode(*window(), *this);
    }
    node->show(*this, *client_);
    return node;
}

#include "moc_race_section.cpp"
