#pragma once

#include "engine/core/Awaitable.h"
#include "engine/core/Ref.h"

#include <coroutine>
#include <cstddef>
#include <cstdint>
#include <source_location>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>

namespace Fibers {

class IFiberRunnable;
class RoutinePromise;

/// `co_yield NextFrame;` waits for the next step of the fiber.
inline constexpr std::nullptr_t NextFrame = nullptr;

/// Game logic that takes longer than a frame: a function that returns `Routine` and waits with `co_yield`.
///
///     Routine OpenDoor(Handle<Transform> door, float seconds)
///     {
///         co_yield Fiber::OnExit([door] { if (door) door->SetLocalPosition(Open); }); // however it ends
///         co_yield FiberAnimation::MoveLocalTransform(door, Closed, Open, {}, seconds); // goes on in the same frame
///         co_yield NextFrame;
///     }
///
/// Calling it runs nothing yet; a `Fiber` does. What can be yielded: nothing, another routine, a `Ref` to an
/// `IFiberRunnable` or an `Engine::Awaitable`, the markers of `Fiber`; anything else waits a frame. See
/// docs/routines.md.
class [[nodiscard]] Routine {
public:
    Routine() = default;
    Routine(std::nullptr_t) { }
    Routine(Routine&& other) noexcept
        : frame(std::exchange(other.frame, nullptr))
    {
    }
    Routine& operator=(Routine&& other) noexcept
    {
        Routine last(std::move(other));
        std::swap(frame, last.frame);
        return *this;
    }
    ~Routine()
    {
        if (frame)
            frame.destroy();
    }

    explicit operator bool() const { return frame != nullptr; }

    /// Its function and the line where it waits.
    std::string ToString() const;

    /// How many exist in this process. For leak checks.
    static size_t LivingCount();

private:
    friend class RoutinePromise;
    friend class Fiber;

    explicit Routine(std::coroutine_handle<RoutinePromise> frame)
        : frame(frame)
    {
    }

    std::coroutine_handle<RoutinePromise> frame;
};

/// What a yielded value asks of the fiber.
enum class YieldKind : uint8_t {
    Frame,
    Routine,
    Runnable,
    Operation,
    OnExit,
    OnLeave,
    OnEnter,
    OnTerminate,
    Goto,
    Wait,
    DetectFiber
};

namespace Details {

template <class T> constexpr bool IsLambda()
{
    return std::string_view(__PRETTY_FUNCTION__).find("T = (lambda at ") != std::string_view::npos;
}
/// The compiler looks into its body at the end of the source, when the lambda's type is complete.
template <class Object, bool IsOwnObject> void CheckCaptures()
{
    if constexpr (IsOwnObject && IsLambda<Object>())
        static_assert(std::is_empty_v<Object>,
            "A lambda that is a routine captures nothing, since its captures die with it: hand over values instead.");
}
constexpr bool Later(void (*)())
{
    return true;
}
/// Texts, lists, callbacks, `Ref`s and `Handle`s: never the object whose method a routine is.
template <class T>
concept IsPlainValue = requires { typename T::value_type; } || requires { typename T::result_type; }
    || requires(const T& value) { value.operator->(); };
/// Text views and spans.
template <class T>
concept IsView = (requires { typename T::traits_type; } && std::is_trivially_copyable_v<T>) || requires { T::extent; };

template <class T>
concept IsMarker = requires { std::remove_cvref_t<T>::Kind; };

} // namespace Details

/// What the compiler keeps a routine's state in. Only `Fiber` deals with it.
class RoutinePromise {
public:
    RoutinePromise() { ++livingCount; }
    ~RoutinePromise() { --livingCount; }
    RoutinePromise(const RoutinePromise&) = delete;

    Routine get_return_object(std::source_location where = std::source_location::current())
    {
        place = where;
        return Routine(std::coroutine_handle<RoutinePromise>::from_promise(*this));
    }
    std::suspend_always initial_suspend() const { return {}; }
    std::suspend_always final_suspend() noexcept
    {
        isRunning = false;
        return {};
    }
    void return_void() const { }
    /// Leaves the step of the fiber; the routine counts as finished from then on.
    void unhandled_exception()
    {
        isRunning = false;
        throw;
    }
    /// Routines wait with `co_yield` only.
    template <class T> void await_transform(T&&) = delete;

    using Where = std::source_location;
    std::suspend_always yield_value(std::nullptr_t, Where where = Where::current())
    {
        return Yield(YieldKind::Frame, nullptr, where);
    }
    std::suspend_always yield_value(Routine&& routine, Where where = Where::current())
    {
        return Yield(routine ? YieldKind::Routine : YieldKind::Frame, &routine, where);
    }
    /// A routine is used up by yielding it: `std::move` it.
    std::suspend_always yield_value(Routine& routine) = delete;
    std::suspend_always yield_value(const Engine::Ref<IFiberRunnable>& runnable, Where where = Where::current())
    {
        return Yield(runnable ? YieldKind::Runnable : YieldKind::Frame, &runnable, where);
    }
    std::suspend_always yield_value(const Engine::Ref<Engine::Awaitable>& operation, Where where = Where::current())
    {
        return Yield(operation ? YieldKind::Operation : YieldKind::Frame, &operation, where);
    }
    /// The fiber takes over what is in it.
    template <Details::IsMarker Marker>
        requires(!std::is_const_v<std::remove_reference_t<Marker>>)
    std::suspend_always yield_value(Marker&& marker, Where where = Where::current()) // NOLINT(*-missing-std-forward)
    {
        return Yield(std::remove_cvref_t<Marker>::Kind, &marker, where);
    }
    template <class T>
        requires(!Details::IsMarker<T> && !std::convertible_to<T, Engine::Ref<IFiberRunnable>>
            && !std::convertible_to<T, Engine::Ref<Engine::Awaitable>> && !std::convertible_to<T, Routine>
            && !std::same_as<std::remove_cvref_t<T>, Routine>)
    std::suspend_always yield_value(T&&, Where where = Where::current())
    {
        using Value = std::remove_cvref_t<T>;
        static_assert(!std::is_pointer_v<Value> && !std::is_invocable_v<Value>,
            "This would only wait a frame. Call the routine, or yield the object as a Ref.");
        return Yield(YieldKind::Frame, nullptr, where);
    }

private:
    friend class Routine;
    friend class Fiber;

    std::suspend_always Yield(YieldKind kind, const void* value, std::source_location where)
    {
        yieldKind = kind;
        yielded = const_cast<void*>(value);
        place = where;
        isRunning = false;
        return {};
    }

    static inline size_t livingCount = 0;

    std::source_location place;
    void* yielded = nullptr; // lives in the routine's frame until the routine goes on
    YieldKind yieldKind = YieldKind::Frame;
    bool isRunning = false;
};

} // namespace Fibers

/// Refuses routines whose parameters may be gone after the first wait.
template <class First, class... Others> struct std::coroutine_traits<Fibers::Routine, First, Others...> {
    using promise_type = Fibers::RoutinePromise;

    using Object = std::remove_cvref_t<First>; // of a method or lambda; of a function it's the first parameter
    static_assert(Fibers::Details::Later(&Fibers::Details::CheckCaptures<Object, std::is_reference_v<First>>));
    static_assert(!std::is_reference_v<First>
            || (std::is_lvalue_reference_v<First> && std::is_class_v<Object> && !Fibers::Details::IsPlainValue<Object>),
        "A routine takes values, Refs and Handles, never references.");
    static_assert(!(std::is_reference_v<Others> || ...), "A routine takes values, Refs and Handles, never references.");
    static_assert(!Fibers::Details::IsView<First> && !(Fibers::Details::IsView<Others> || ...),
        "A routine takes texts and lists by value, never as views.");
};
template <> struct std::coroutine_traits<Fibers::Routine> {
    using promise_type = Fibers::RoutinePromise;
};
