#pragma once

#include <chrono>
#include <cstdint>
#include <thread>

namespace KorvaneModules::RuntimeTools::Wrappers {

/// For work on other threads that has to wait, and whose tests shouldn't.
class IThread {
public:
    virtual ~IThread() = default;
    /// Blocks the calling thread.
    virtual void Sleep(int32_t milliSeconds) = 0;
};

class Thread final : public IThread {
public:
    void Sleep(int32_t milliSeconds) override { std::this_thread::sleep_for(std::chrono::milliseconds(milliSeconds)); }
};

} // namespace KorvaneModules::RuntimeTools::Wrappers
