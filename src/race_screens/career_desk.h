#pragma once

#include <QString>

/// What a race asks of the management scene that it was started from.
class CareerDesk {
public:
    virtual ~CareerDesk() = default;

    virtual void BackFromRecover() = 0;        ///< a race that had been interrupted is over
    virtual void LoadAndPrepareManager() = 0;  ///< reads everything again
    virtual void CloseAllPre() = 0;            ///< closes the way to the start, if it is open
    virtual void SafeSimButton() = 0;          ///< keeps a second tap from closing the next result as well
    /// A word for what comes next once a stage is over, and the way straight to it.
    virtual QString nextStep() const = 0;
    virtual void takeNextStep() = 0;
    virtual void OpenDataTween() = 0;                     ///< says that a race could not be run
    virtual QString portraitOf(int riderCode) const = 0;  ///< of one of the player's riders
};
