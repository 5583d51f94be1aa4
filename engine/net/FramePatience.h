#pragma once

#include <chrono>

namespace Engine {

/// How long `WebRequest::AwaitAnswers` waits, by the machine's time. Main thread only.
class FramePatience {
public:
    static constexpr std::chrono::milliseconds Usual{500};

    static std::chrono::milliseconds Get() { return patience; }
    /// More than usual is for a busy machine, on which a healthy server may be slow.
    static void Set(std::chrono::milliseconds value) { patience = value; }

private:
    static inline std::chrono::milliseconds patience = Usual;
};

} // namespace Engine
