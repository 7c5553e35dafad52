#include "picture_detail.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <utility>

namespace {

/// From everything to what is left on the slowest machine.
struct DetailRow {
    int smoothing, shadows;
    float grassSight, sight;
    qreal scale;
    float richer;  // ms: while a usual frame takes less, the row above may be tried
};

constexpr std::array detailRows = {
    DetailRow{2, 2, 1.0F, 1.00F, 1.00, 0},   //
    DetailRow{1, 1, 1.0F, 1.00F, 1.00, 36},  // samples and the sharpest shadows cost most
    DetailRow{1, 1, 0.6F, 0.80F, 1.00, 60},  //
    DetailRow{1, 1, 0.0F, 0.65F, 1.00, 60},  //
    DetailRow{1, 1, 0.0F, 0.55F, 0.82, 52},  // fewer pixels, before riders lose the ground under them
    DetailRow{1, 0, 0.0F, 0.50F, 0.70, 45},  //
    DetailRow{0, 0, 0.0F, 0.40F, 0.55, 40},  //
};
constexpr int lastRow = static_cast<int>(detailRows.size()) - 1;

constexpr float longest = 80;              // ms: a usual frame beyond this leaves out more
constexpr float hopeless = 160;            // ms: and beyond this, much more
constexpr size_t sample = 20, fewest = 7;  // frames that are looked at together
constexpr float sampleTime = 1000;         // ms: so long at most, if they are slow

}  // namespace

int PictureDetail::smoothing() const { return detailRows[level_].smoothing; }
int PictureDetail::shadows() const { return detailRows[level_].shadows; }
qreal PictureDetail::scale() const { return detailRows[level_].scale; }
float PictureDetail::grassSight() const { return detailRows[level_].grassSight; }
float PictureDetail::sight() const { return detailRows[level_].sight; }

void PictureDetail::fix(int level) {
    level_ = std::clamp(level, 0, lastRow);
    isFixed_ = suits_ = true;
    emit changed();
}

void PictureDetail::measure(float milliseconds) {
    if (isFixed_ || warmUp_-- > 0) return;
    recent_.push_back(milliseconds);
    const float time = std::accumulate(recent_.begin(), recent_.end(), 0.0F);
    if (recent_.size() < (time > sampleTime ? fewest : sample)) return;
    const auto middle = recent_.begin() + static_cast<std::ptrdiff_t>(recent_.size() / 2);
    std::ranges::nth_element(recent_, middle);
    const float usual = *middle;
    recent_.clear();
    fastOnes_ = usual < detailRows[level_].richer ? fastOnes_ + 1 : 0;
    ++rounds_;
    const bool suited = std::exchange(suits_, usual <= longest || level_ == lastRow);
    if (usual > longest && level_ < lastRow) {
        // If what was tried just now was too much, wait longer next time.
        const bool wasTooMuch = hasTriedMore_ && rounds_ < 4;
        patience_ = wasTooMuch ? std::min(patience_ * 2, 64) : shortPatience;
        level_ = std::min(level_ + (usual > hopeless ? 2 : 1), lastRow);
        hasTriedMore_ = false;
    } else if (fastOnes_ >= patience_ && level_ > 0) {
        --level_;
        hasTriedMore_ = true;
    } else {
        if (suits_ != suited) emit changed();
        return;
    }
    fastOnes_ = rounds_ = 0;
    emit changed();
}

#include "moc_picture_detail.cpp"
