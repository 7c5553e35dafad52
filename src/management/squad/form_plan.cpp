#include "form_plan.h"

#include <cmath>

namespace {

constexpr int highest = 5;
constexpr int lastBlock = seasonBlocks - 1;
constexpr int mostMoves = 1000;  ///< that follow from one; a plan by these rules needs a dozen

}  // namespace

FormPlan::FormPlan() {
    for (int block = 0; block < seasonBlocks; ++block) {
        sliders_.push_back(std::make_unique<SliderValue>(0, highest, 1));
        sliders_.back()->onChange([this, block] { SliderChange(block); });
    }
}

void FormPlan::lay(const QList<int>& form, int currentBlock) {
    currentBlock_ = currentBlock;
    for (int block = 0; block < seasonBlocks; ++block) {
        sliders_[block]->setQuietly((form.value(block) - 50) / 10);
        sliders_[block]->setUsable(block > currentBlock);
    }
    budget_ = std::max(maxTirednessPoints, steps());
}

QList<int> FormPlan::forms() const {
    QList<int> forms;
    for (int block = 0; block < seasonBlocks; ++block) forms.append(50 + 10 * step(block));
    return forms;
}

int FormPlan::steps() const {
    int steps = 0;
    for (int block = 0; block < seasonBlocks; ++block) steps += step(block);
    return steps;
}

int FormPlan::CalculateFormPoints() const { return budget_ - steps(); }

void FormPlan::SliderChange(int block) {
    if (depth_ == 0) moves_ = 0;
    if (++moves_ > mostMoves) return;
    ++depth_;
    if (block == 0) sliders_[0]->set(std::clamp(step(0), 1, highest - 1));
    ChangeForm(block, true);
    ChangeForm(block, false);
    if (--depth_ == 0 && handler_) handler_();
}

/// Brings the block before or after this one within one step, and goes on from there in the same direction.
void FormPlan::ChangeForm(int block, bool previous) {
    const int neighbour = previous ? block - 1 : block + 1;
    if (neighbour < 0 || neighbour > lastBlock) return NoConsecutive(block);
    const int difference = step(block) - step(neighbour);
    if (std::abs(difference) <= 1) return NoConsecutive(block);

    const int side = difference > 0 ? 1 : -1;
    if (previous && block <= currentBlock_) {  // what is over stays: this one gives way
        sliders_[block]->set(step(neighbour) + side);
        ChangeForm(block, false);
    } else {
        sliders_[neighbour]->set(step(block) - side);
        ChangeForm(neighbour, previous);
    }
    NoConsecutive(block);
}

/// Looks for more peaks around a peak, to the left and to the right in turn. The fifth one found is lowered.
void FormPlan::NoConsecutive(int block) {
    if (!isPeak(block)) return;

    int left = block;
    int right = block;
    int peaks = 0;
    bool leftOpen = true;
    bool rightOpen = true;
    bool leftIsNext = true;
    while (leftOpen || rightOpen) {
        if (peaks == 5) {
            const bool lowersLeft = leftIsNext && left >= 0;
            if (lowersLeft || right <= lastBlock) sliders_[lowersLeft ? left : right]->set(3);
            return;
        }
        const bool bothOpen = leftOpen && rightOpen;
        if (bothOpen ? leftIsNext && left >= 1 : leftOpen) {
            --left;
            leftIsNext = !bothOpen;
            // Past the ends of the season every block counts as a peak.
            left < 0 || isPeak(left) ? ++peaks : leftOpen = false;
        } else if (!bothOpen || right < lastBlock) {
            ++right;
            leftIsNext = bothOpen;
            right > lastBlock || isPeak(right) ? ++peaks : rightOpen = false;
        } else {
            rightOpen = false;
            if (left == 0) leftOpen = false;
        }
    }
}
