#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/MainThread.h"
#include "engine/resources/Resources.h"

#include <string>

namespace Engine {

/// A load that doesn't hold up whoever asks. Content is made on the main thread, so it is done when the next frame
/// begins, unless nobody waits for it any more.
template <class T> class AssetLoad final : public Awaitable {
public:
    /// T and the path are those of `Resources::Load`.
    static Ref<AssetLoad> Start(std::string path)
    {
        const auto load = MakeRef<AssetLoad>();
        MainThread::Post([waiting = WeakRef(load), path = std::move(path)] {
            if (const Ref<AssetLoad> wanted = waiting.Lock()) {
                wanted->isDone = true; // also after an error
                wanted->result = Resources::Load<T>(path);
            }
        });
        return load;
    }

    bool IsDone() const override { return isDone; }
    /// None until it is done, and for what is absent or of another type.
    const Ref<T>& Result() const { return result; }

private:
    bool isDone = false;
    Ref<T> result;
};

} // namespace Engine
