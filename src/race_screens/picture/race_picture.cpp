/*
 * Builds the 3D world and its pictures on pool threads, then hands them to a scene. `build` starts
 * one task that makes the world and then starts a task for each picture; the last picture to be
 * finished queues `open` on the object's own thread. `open` makes the scene and passes on what
 * `renew`, `show`, `follow`, `lookFrom` and `flyIn` have stored in the meantime. Once the scene is
 * there, these calls go straight to it.
 */
#include "race_picture.h"

#include "paintings.h"
#include "picture_scene.h"

#include <QSemaphore>
#include <QThreadPool>

#include <atomic>

/// The world while threads build it and paint its pictures. It waits for them before it goes.
struct RacePicture::Construction {
    std::unique_ptr<const RaceWorld> world;
    std::vector<Paintings::Job> jobs;
    std::vector<QImage> painted;  // by job
    std::atomic<int> unpainted = 0;
    std::atomic<int> begun = 0;
    QSemaphore done;

    ~Construction() {  // what is begun may begin more before it is done
        // `begun` is read anew each time round: the first task raises it for every picture before
        // it releases `done` for itself.
        for (int ended = 0; ended < begun; ++ended) done.acquire();
    }

    void run(std::function<void()> work) {
        ++begun;
        QThreadPool::globalInstance()->start([this, work = std::move(work)] {
            work();
            done.release();
        });
    }
};

RacePicture::RacePicture(const Course& course, PictureLook look, QObject* parent)
    : QObject(parent), course_(course), look_(std::move(look)) {}

// Members go in reverse order, so `construction_` waits for its tasks while `look_`, which they
// read, is still there.
RacePicture::~RacePicture() = default;

void RacePicture::build() {
    if (construction_ || scene_) return;
    construction_ = std::make_unique<Construction>();
    Construction& site = *construction_;
    site.run([this, &site] {
        site.world = std::make_unique<const RaceWorld>(course_, look_.route, look_.timeTrial);
        site.jobs = Paintings::jobs(look_, site.world->road.banners(), site.world->region);
        // Size and count are set before the first picture starts, so the vector stays in place
        // while each task writes its own element.
        site.painted.resize(site.jobs.size());
        site.unpainted = static_cast<int>(site.jobs.size());
        for (size_t job = 0; job < site.jobs.size(); ++job) {
            site.run([this, &site, job] {
                site.painted[job] = site.jobs[job].paint();
                if (--site.unpainted == 0)
                    QMetaObject::invokeMethod(this, &RacePicture::open, Qt::QueuedConnection);
            });
        }
    });
}

void RacePicture::open() {
    std::map<QString, QImage> pictures;
    for (size_t job = 0; job < construction_->jobs.size(); ++job) {
        pictures.emplace(construction_->jobs[job].name, std::move(construction_->painted[job]));
    }
    scene_ = std::make_unique<PictureScene>(std::move(construction_->world),
                                            std::make_shared<const Paintings>(std::move(pictures)), look_);
    // The task that queued `open` may not have released `done` yet; the destructor waits for it
    // here.
    construction_.reset();
    // Needs `scene_` to be set, or `renew` would only store the course again.
    if (next_) renew(next_->first, next_->second);
    next_.reset();
    scene_->take(riders_, pace_);
    scene_->lookFrom(view_);
    scene_->follow(followed_, true);
    if (fliesIn_) scene_->flyIn();
    emit sceneChanged();
}

void RacePicture::renew(const Course& course, const QList<RaceItem>& route) {
    // Before there is a scene, copies are kept and a later call replaces them, so only the latest
    // course counts.
    if (scene_)
        scene_->renew(std::make_unique<const RaceWorld>(course, route, look_.timeTrial));
    else
        next_.emplace(course, route);
}

void RacePicture::show(std::vector<PictureRider> riders, float pace) {
    riders_ = std::move(riders);
    pace_ = pace;
    if (scene_) scene_->take(riders_, pace_);
}

void RacePicture::follow(int riderCode, bool atOnce) {
    followed_ = riderCode;
    if (scene_) scene_->follow(riderCode, atOnce);
}

void RacePicture::lookFrom(RaceView view) {
    view_ = view;
    if (scene_) scene_->lookFrom(view);
}

void RacePicture::flyIn() {
    // Remembered only while there is no scene; otherwise the flight begins at once.
    fliesIn_ = !scene_;
    if (scene_) scene_->flyIn();
}

#include "moc_race_picture.cpp"
