#pragma once

#include <mutex>

/// Marks a member that may be touched only while the mutex is held; the compiler checks it.
#define QUARLOW_GUARDED_BY(mutex) __attribute__((guarded_by(mutex)))
/// Marks a function that may be called only while the mutex is held.
#define QUARLOW_REQUIRES(mutex) __attribute__((requires_capability(mutex)))

namespace Engine {

class [[clang::capability("mutex")]] Mutex {
public:
    Mutex() = default;
    Mutex(const Mutex&) = delete;
    Mutex& operator=(const Mutex&) = delete;

    [[clang::acquire_capability()]] void lock() { mutex.lock(); }
    [[clang::release_capability()]] void unlock() { mutex.unlock(); }

private:
    std::mutex mutex;
};

/// Holds a mutex while it lives.
class [[clang::scoped_lockable]] Lock {
public:
    explicit Lock(Mutex& mutex) __attribute__((acquire_capability(mutex)))
        : mutex(mutex)
    {
        mutex.lock();
    }
    Lock(const Lock&) = delete;
    Lock& operator=(const Lock&) = delete;
    ~Lock() __attribute__((release_capability())) { mutex.unlock(); }

private:
    Mutex& mutex;
};

} // namespace Engine
