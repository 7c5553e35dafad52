#include "last_frame.h"

#include <QRunnable>
#include <QSemaphore>

#include <memory>

namespace {

/// Tells when it has run, or never will.
class Marker : public QRunnable {
public:
    explicit Marker(std::shared_ptr<QSemaphore> passed) : passed_(std::move(passed)) {}
    ~Marker() override { passed_->release(); }
    void run() override {}

private:
    const std::shared_ptr<QSemaphore> passed_;
};

}  // namespace

void LastFrame::wait() {
    if (!window_) return;
    const auto passed = std::make_shared<QSemaphore>();
    window_->scheduleRenderJob(new Marker(passed), QQuickWindow::NoStage);
    passed->acquire();
}

void LastFrame::itemChange(ItemChange change, const ItemChangeData& data) {
    if (change == ItemSceneChange && data.window) window_ = data.window;
    QQuickItem::itemChange(change, data);
}

#include "moc_last_frame.cpp"
