#include "engine/core/CallStack.h"

#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <fmt/format.h>
#include <memory>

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

std::string Describe(void* address)
{
    Dl_info info{};
    if (!dladdr(address, &info) || !info.dli_sname)
        return fmt::format("{}", address);
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(info.dli_sname, nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : info.dli_sname;
}

} // namespace

// Every throw of the program passes here on its way to the language's runtime, so that reports can say where it was.
extern "C" void __cxa_throw(void* exception, std::type_info* type, void (*destructor)(void*))
{
    using Throw = void (*)(void*, std::type_info*, void (*)(void*));
    static const Throw next = reinterpret_cast<Throw>(dlsym(RTLD_NEXT, "__cxa_throw"));
    lastThrow = Engine::CallStack::Capture();
    QUARLOW_BEFORE_UNWINDING();
    next(exception, type, destructor);
    std::abort();
}

namespace Engine {

CallStack CallStack::Capture(int skip)
{
    std::array<void*, Deepest + 8> found;
    const int depth = backtrace(found.data(), static_cast<int>(found.size()));
    CallStack stack;
    for (int i = skip + 1; i < depth && stack.count < Deepest; ++i)
        stack.addresses[stack.count++] = found[static_cast<size_t>(i)];
    return stack;
}

CallStack CallStack::OfLastThrow()
{
    return lastThrow;
}

std::string CallStack::Text() const
{
    if (count == 0)
        return "(no call stack)";
    std::string text;
    for (size_t i = 0; i < count; ++i)
        text += (i == 0 ? "" : "\n") + Describe(addresses[i]);
    return text;
}

} // namespace Engine
