#pragma once

#include "controls.h"
#include "season_blocks.h"

/// A rider's form through the season, one step from 0 (form 50) to 5 (form 100) for each block. Whoever moves
/// a block moves others with it: neighbours differ by one step at most, and peaks (90 and more) last five
/// blocks at most. Each move is told to `SliderChange` at once, also those that follow from another one.
class FormPlan {
public:
    static constexpr int maxTirednessPoints =
        50;  ///< all steps of a season together, if the stored plan has no more

    FormPlan();

    /// Shows a plan as it is stored. Blocks up to the current one can't be moved by the player.
    void lay(const QList<int>& form, int currentBlock);
    SliderValue& block(int index) { return *sliders_[index]; }
    QList<int> forms() const;
    int budget() const { return budget_; }
    int CalculateFormPoints() const;  ///< left to give away; below 0 it's too many
    /// Called after all that a move brings about.
    void onChange(std::function<void()> handler) { handler_ = std::move(handler); }

private:
    void SliderChange(int block);
    void ChangeForm(int block, bool previous);
    void NoConsecutive(int block);
    int steps() const;  ///< of all blocks
    int step(int block) const { return static_cast<int>(sliders_[block]->value()); }
    bool isPeak(int block) const { return step(block) >= 4; }

    std::vector<std::unique_ptr<SliderValue>> sliders_;
    int currentBlock_ = 0;
    int budget_ = maxTirednessPoints;
    int depth_ = 0;  // of moves that follow from moves
    int moves_ = 0;  // that the last one has brought about
    std::function<void()> handler_;
};
