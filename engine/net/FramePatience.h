#pragma once

#include <chrono>

namespace Engine {

/// How long `WebRequest::AwaitAnswers` waits, by the machine's time. Main thread only.
class FramePatience {
public:
    static std::chrono::milliseconds Get() { return patience; }
    /// More than the usual half second is for a busy machine, on which a healthy server may be slow.
    static void Set(std::chrono::milliseconds value) { patience = value; }

private:
    static inline std::chrono::milliseconds patience{500};
};

} // namespace Engine
