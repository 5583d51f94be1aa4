/*
 * Keeps a step count within its maximum and raises an event whenever the count is set. The maximum
 * has to be set first, as it limits what SetProgress accepts.
 */
#pragma once

#include "boot/loading/ILoadingProgressTracker.h"

#include <algorithm>

namespace BootStrapping {

/// A tracker that its owner sets by hand.
class SimpleLoadingProgressTracker final : public Code::LoadingProgress::ILoadingProgressTracker {
public:
    int Progress() const override { return progress; }
    /// Held between 0 and the maximum.
    void SetProgress(int value)
    {
        // While the maximum is still 0, every value ends up as 0.
        progress = std::max(0, std::min(value, maxProgress));
        progressChanged.Raise(*this);
    }
    int MaxProgress() const override { return maxProgress; }
    // Neither raises the event nor limits the present progress again; a call to SetProgress
    // afterwards does both.
    void SetMaxProgress(int value) { maxProgress = value; }
    const std::string& ProgressText() const override { return progressText; }
    Engine::Event<const ILoadingProgressTracker&>& ProgressChanged() override { return progressChanged; }

private:
    int progress = 0;
    int maxProgress = 0;
    std::string progressText;
    Engine::Event<const ILoadingProgressTracker&> progressChanged;
};

} // namespace BootStrapping
