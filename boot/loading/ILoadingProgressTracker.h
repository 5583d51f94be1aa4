#pragma once

#include "foundation/EngineNames.h"

#include <string>
#include <vector>

namespace Code::LoadingProgress {

/// How far one piece of loading has come, in steps.
class ILoadingProgressTracker {
public:
    virtual ~ILoadingProgressTracker() = default;

    virtual int Progress() const = 0;
    virtual int MaxProgress() const = 0;
    virtual const std::string& ProgressText() const = 0;
    /// Each time the progress is set, also to what it was.
    virtual Event<const ILoadingProgressTracker&>& ProgressChanged() = 0;
};

using LoadingProgressTrackers = std::vector<Ref<ILoadingProgressTracker>>;

} // namespace Code::LoadingProgress
