#include "engine/core/CallStack.h"

#include "engine/core/Symbols.h"

#include <algorithm>
#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>

#if defined(__has_feature)
#if __has_feature(address_sanitizer)
#include <sanitizer/asan_interface.h>
#define QUARLOW_BEFORE_UNWINDING() __asan_handle_no_return()
#endif
#endif
#ifndef QUARLOW_BEFORE_UNWINDING
#define QUARLOW_BEFORE_UNWINDING() static_cast<void>(0)
#endif

namespace {

thread_local Engine::CallStack lastThrow;

} // namespace

// Every throw of the program passes here on its way to the language's runtime, so that reports can say where it was.
extern "C" void __cxa_throw(void* exception, std::type_info* type, void (*destructor)(void*))
{
    using Throw = void (*)(void*, std::type_info*, void (*)(void*));
    static const Throw next = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    lastThrow = Engine::CallStack::Capture(1);
    QUARLOW_BEFORE_UNWINDING();
    next(exception, type, destructor);
    std::abort();
}

namespace Engine {

CallStack CallStack::Capture(int skip)
{
    std::array<void*, Deepest + 8> found;
    const int depth = backtrace(found.data(), static_cast<int>(found.size()));
    // Sanitizers put calls of their own on top.
    const auto end = found.begin() + depth;
    auto first = std::find(found.begin(), end, __builtin_return_address(0));
    if (first == end)
        first = found.begin();
    CallStack stack;
    for (first += std::min<std::ptrdiff_t>(skip, end - first); first != end && stack.count < Deepest; ++first)
        stack.addresses[stack.count++] = *first;
    return stack;
}

CallStack CallStack::OfLastThrow()
{
    return lastThrow;
}

void CallStack::RestoreLastThrow(const CallStack& stack)
{
    lastThrow = stack;
}

std::string CallStack::Text() const
{
    if (count == 0)
        return "(no call stack)";
    std::string text;
    for (size_t i = 0; i < count; ++i) // A call lies just before where it returns to.
        text += (i == 0 ? "" : "\n") + Symbols::Describe(reinterpret_cast<uintptr_t>(addresses[i]) - 1);
    return text;
}

} // namespace Engine
