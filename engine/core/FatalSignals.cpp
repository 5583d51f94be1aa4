#include "engine/core/FatalSignals.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cerrno>
#include <charconv>
#include <csignal>
#include <cstdint>
#include <execinfo.h>
#include <memory>
#include <ucontext.h>
#include <unistd.h>

namespace Engine {

namespace {

struct FatalSignal {
    int number;
    std::string_view name;
    struct sigaction before{};
};

constinit std::array<FatalSignal, 5> fatalSignals = {
    {{SIGSEGV, "SIGSEGV"}, {SIGBUS, "SIGBUS"}, {SIGFPE, "SIGFPE"}, {SIGILL, "SIGILL"}, {SIGABRT, "SIGABRT"}}};

std::atomic<int> recordFile = -1;
std::atomic<const std::string*> preparedLines = nullptr;
std::atomic<bool> isDying = false;

class SecondStack {
public:
    SecondStack()
    {
        stack_t present{};
        if (sigaltstack(nullptr, &present) != 0 || !(present.ss_flags & SS_DISABLE))
            return; // A sanitizer has been first.
        memory = std::make_unique_for_overwrite<char[]>(Size);
        const stack_t ours{.ss_sp = memory.get(), .ss_size = Size};
        sigaltstack(&ours, nullptr);
    }
    ~SecondStack()
    {
        const stack_t none{.ss_flags = SS_DISABLE};
        if (memory)
            sigaltstack(&none, nullptr);
    }

private:
    static constexpr size_t Size = size_t(64) << 10; // bytes

    std::unique_ptr<char[]> memory;
};

// From here to the end of the handler: only what is safe in a signal handler.

void WriteAll(int file, std::string_view text)
{
    while (!text.empty()) {
        const ssize_t count = TEMP_FAILURE_RETRY(write(file, text.data(), text.size()));
        if (count <= 0)
            return;
        text.remove_prefix(static_cast<size_t>(count));
    }
}

void WriteNumberLine(int file, std::string_view mark, uintptr_t number, int base)
{
    std::array<char, 40> line;
    char* const digits = std::ranges::copy(mark, line.data()).out;
    char* const end = std::to_chars(digits, line.data() + line.size() - 1, number, base).ptr;
    *end = '\n';
    WriteAll(file, {line.data(), end + 1});
}

uintptr_t PlaceOfFault(const ucontext_t& context)
{
#if defined(__aarch64__)
    return context.uc_mcontext.pc;
#else
    return static_cast<uintptr_t>(context.uc_mcontext.gregs[REG_RIP]);
#endif
}

/// Good only before the first instruction of the function that was called.
uintptr_t ReturnAddress(const ucontext_t& context)
{
#if defined(__aarch64__)
    return context.uc_mcontext.regs[30];
#else
    return *reinterpret_cast<const uintptr_t*>(context.uc_mcontext.gregs[REG_RSP]);
#endif
}

void WriteRecord(int file, const siginfo_t& info, const ucontext_t& context)
{
    const int signal = info.si_signo;
    const uintptr_t place = PlaceOfFault(context);
    WriteNumberLine(file, FatalSignals::SignalMark, static_cast<uintptr_t>(signal), 10);
    WriteNumberLine(file, FatalSignals::AddressMark, place, 16);
    if (const std::string* const lines = preparedLines)
        WriteAll(file, *lines);

    // A call that led to no code at all: the stack can't be walked from there, but the caller is known.
    if (signal == SIGSEGV && reinterpret_cast<uintptr_t>(info.si_addr) == place)
        return WriteNumberLine(file, FatalSignals::AddressMark, ReturnAddress(context), 16);

    // Last, since walking a broken stack may be the end of us. The handler's own calls lie above the place.
    std::array<void*, 64> calls;
    const auto end = calls.begin() + backtrace(calls.data(), static_cast<int>(calls.size()));
    const auto fault = std::find(calls.begin(), end, reinterpret_cast<void*>(place));
    for (auto call = fault == end ? calls.begin() : fault + 1; call != end; ++call)
        WriteNumberLine(file, FatalSignals::AddressMark, reinterpret_cast<uintptr_t>(*call), 16);
}

void GiveSignalsBack()
{
    for (const FatalSignal& signal : fatalSignals)
        sigaction(signal.number, &signal.before, nullptr);
}

void OnFatalSignal(int signal, siginfo_t* info, void* context)
{
    while (isDying.exchange(true)) // Another thread has been first, and ends the process.
        pause();

    WriteAll(STDERR_FILENO, "error: The game crashed: ");
    WriteAll(STDERR_FILENO, FatalSignals::NameOf(signal));
    WriteAll(STDERR_FILENO, "\n");
    WriteRecord(recordFile, *info, *static_cast<const ucontext_t*>(context));

    GiveSignalsBack();
    // A fault happens again by itself when the handler returns, and a sanitizer sees it as it was.
    const bool wasSent = info->si_code <= 0;
    if (wasSent)
        raise(signal);
}

} // namespace

FatalSignals::FatalSignals(int file)
{
    recordFile = file;
    PrepareThread();
    void* caller = nullptr;
    backtrace(&caller, 1); // The first call loads a library.

    struct sigaction action{};
    action.sa_sigaction = OnFatalSignal;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    sigfillset(&action.sa_mask);
    for (FatalSignal& signal : fatalSignals)
        sigaction(signal.number, &action, &signal.before);
}

FatalSignals::~FatalSignals()
{
    GiveSignalsBack();
    Prepare("");
    recordFile = -1;
}

void FatalSignals::Prepare(std::string lines)
{
    const std::string* const old = preparedLines.exchange(new std::string(std::move(lines)));
    if (!isDying) // Else a handler on another thread may be writing them.
        delete old;
}

void FatalSignals::PrepareThread()
{
    thread_local const SecondStack stack;
}

std::string_view FatalSignals::NameOf(int signal)
{
    const auto found = std::ranges::find(fatalSignals, signal, &FatalSignal::number);
    return found == fatalSignals.end() ? "an unknown signal" : found->name;
}

} // namespace Engine
