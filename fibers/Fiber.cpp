/*
 * Runs routines that call each other as a stack, of which only the top one is resumed. Step goes
 * on until a routine waits for the next frame or the stack is empty; whatever else a routine
 * yields is carried out by Obey, mostly by pushing or removing states. `top` repeats the frame of
 * the uppermost state and changes with each push and removal. Handlers and routines may change or
 * free the fiber that runs them, so a chain of Activity objects on the call stack records what is
 * in use, and code asks it before touching the fiber again.
 */
#include "fibers/Fiber.h"

#include "engine/core/Clock.h"
#include "engine/core/Guard.h"
#include "engine/input/Input.h"
#include "fibers/FiberCtrl.h"
#include "fibers/LogCategory.h"
#include "fibers/Runners.h"
#include "fibers/internal/FiberList.h"
#include "fibers/internal/PlaceText.h"
#include "foundation/logging/Log.h"

#include <fmt/format.h>

namespace Fibers {

using KorvaneModules::FibersModule::Runners::AsyncOperationRunner;

namespace {

/// How deep routines lie in each other. Hundreds of fibers may start in one frame, and a list by itself makes room
/// for 32.
constexpr size_t UsualDepth = 4;

Routine WaitFor(Fiber::Wait wait)
{
    // The frame in which the wait begins counts too. With frames of 0.02, a wait of 0.05 falls to
    // 0.03, 0.01 and -0.01, yields three times and ends at the fourth resume. A wait of 0 or less
    // costs no frame.
    while (wait.TimeToWait > 0.0f) {
        wait.TimeToWait -= Engine::Clock::FrameTime();
        if (wait.clickToFinish
            && (Engine::Input::TouchCount() > 0 || Engine::Input::PointerWentDown()
                || Engine::Input::WentDown(Engine::Key::Space)))
            co_return;
        co_yield NextFrame;
    }
}

} // namespace

std::string Fiber::OnExitHandler::ToString() const
{
    return PlaceText(place);
}

/// A call of the fiber's routines or handlers that is under way. What runs may take routines off the fiber, itself
/// included, or free the fiber: then their frames wait here until the call has come back, and go from the top down,
/// since the upper ones use the lower ones.
class Fiber::Activity {
public:
    explicit Activity(Fiber& fiber)
        : fiber(&fiber)
        , outer(std::exchange(fiber.activity, this))
    {
    }
    ~Activity()
    {
        // Freed while this activity is still in the chain, because dying frames may take off
        // further states that have to be parked here.
        Free();
        if (fiber)
            fiber->activity = outer;
    }
    Activity(const Activity&) = delete;

    /// From now on something runs that may use the states below this position.
    void Protect(int32_t end) { protectedEnd = end; }
    /// Nothing runs any more.
    void Free()
    {
        if (!parked.empty())
            FreeParked();
    }

    /// The state at this position, which was protected, is still there.
    bool Has(int32_t position) const { return fiber && position < protectedEnd; }
    bool HasFiber() const { return fiber != nullptr; }

    /// The outermost activity that may use the state at this position, which is being taken off; null when none does.
    static Activity* UserOf(const Fiber& fiber, int32_t position)
    {
        // The walk goes from the innermost activity outwards, so the last match is the one that
        // returns last, and the frame outlives all its users. Lowering the bound is how they learn
        // of the loss: with states 0 to 2 protected, removing 2 makes Has(2) false and leaves
        // Has(1) true.
        Activity* user = nullptr;
        for (Activity* activity = fiber.activity; activity; activity = activity->outer) {
            if (position < activity->protectedEnd) {
                activity->protectedEnd = position;
                user = activity;
            }
        }
        return user;
    }
    static void FiberDies(const Fiber& fiber)
    {
        // The activities outlive the fiber on the call stack; with null they neither ask it
        // anything nor write back to it.
        for (Activity* activity = fiber.activity; activity; activity = activity->outer)
            activity->fiber = nullptr;
    }
    void Park(State state) { parked.push_back(std::move(state)); }

private:
    void FreeParked()
    {
        for (size_t i = 0; i < parked.size(); ++i) // Dying frames may take off more.
            const State last = std::move(parked[i]);
        parked.clear();
    }

    Fiber* fiber; // null once it is gone
    Activity* outer;
    int32_t protectedEnd = 0;
    std::vector<State> parked;
};

Fiber::Fiber(FiberBucket bucket)
    : bucket(bucket)
{
    states.buffer.resize(UsualDepth);
}

// The other constructor has completed by the time Start runs, so an exception from Start still
// calls the destructor.
Fiber::Fiber(Routine main, FiberBucket bucket)
    : Fiber(bucket)
{
    Start(std::move(main));
}

Fiber::~Fiber()
{
    // A destructor must not throw, so errors are reported here instead of passed on as in
    // Terminate.
    for (const std::exception_ptr& error : TerminateAndCollectErrors())
        Engine::Guard::Report(error);
    if (list)
        list->Remove(*this);
    Activity::FiberDies(*this);
}

void Fiber::Start(Routine main)
{
    {
        const Activity starting(*this);
        // Handlers of the old routines run here and may free the fiber. If one throws, the error
        // leaves Start once the stack is empty, and `main` is not started.
        Terminate();
        if (!starting.HasFiber())
            return;
    }
    PushState(std::move(main));
    if (bucket == FiberBucket::Manual)
        return;
    startStackTrace = Engine::CallStack::Capture();
    // The first step happens at once, and only a fiber with work left enters the list. Step also
    // returns false when the fiber was freed, so `*this` is not used after that.
    if (bucket == FiberBucket::Update && Step())
        FiberCtrl::AddFiber(*this, FiberBucket::Update);
}

void Fiber::Start(Engine::Ref<IFiberRunnable> fiberRunnable)
{
    Start(FiberRunnableToEnumerator(std::move(fiberRunnable)));
}

void Fiber::Push(Routine sub)
{
    Activity leaving(*this);
    leaving.Protect(states.size);
    if (Leave(leaving))
        PushState(std::move(sub));
}

void Fiber::GotoState(Routine sub)
{
    const Activity going(*this);
    // Runs the removed routine's onExit and then the onEnter of the one below, although the new
    // routine covers that one at once. On an empty stack it does nothing, and this is a plain
    // push.
    RemoveTop(false);
    if (going.HasFiber())
        PushState(std::move(sub));
}

bool Fiber::Step()
{
    Activity stepping(*this);
    while (stepping.HasFiber() && states.size > 0) {
        const int32_t position = states.size - 1;
        const std::coroutine_handle<RoutinePromise> frame = top;
        if (!frame)
            Engine::ThrowNone(typeid(Routine));
        RoutinePromise& promise = frame.promise();
        if (promise.isRunning)
            throw std::logic_error("A fiber was stepped by the routine that it runs: " + PlaceText(promise.place));

        // A routine that ended while another lay above it comes up again already done. Resuming it
        // would be undefined, so it is only removed.
        if (!frame.done()) {
            stepping.Protect(states.size);
            promise.isRunning = true;
            frame.resume();
            // Only now that the call has come back may frames taken off during it die. The frame
            // and promise may be among them, so Has must be asked before either is used again.
            stepping.Free();
            if (!stepping.Has(position)) // It ended or restarted its own fiber; what it yields no longer counts.
                return stepping.HasFiber() && states.size > 0;
        }
        if (frame.done()) {
            stepping.Protect(0);
            // Before it ended, the routine may have pushed another above itself, which has to
            // finish first. After a removal the loop goes on, so the caller continues in the same
            // step.
            if (position == states.size - 1)
                RemoveTop(false);
        } else if (promise.yieldKind == YieldKind::Frame || !Obey(stepping, position, promise)) {
            return true;
        } else {
            stepping.Free(); // A handler may have taken off the routine that yielded.
        }
    }
    return false;
}

bool Fiber::Obey(Activity& stepping, int32_t position, RoutinePromise& promise)
{
    // Points to an object that the suspended routine keeps, so it is valid only as long as that
    // frame lives.
    void* const yielded = promise.yielded;
    switch (promise.yieldKind) {
    case YieldKind::Frame:
        return false;
    case YieldKind::Routine:
        // If the onLeave handler removed the yielding routine, the new one is not pushed and dies
        // with the old frame.
        if (Leave(stepping))
            PushState(std::move(*static_cast<Routine*>(yielded)));
        return true;
    case YieldKind::Runnable: {
        const auto runnable = *static_cast<const Engine::Ref<IFiberRunnable>*>(yielded);
        if (!Leave(stepping))
            return true;
        Routine code = runnable->Run();
        if (stepping.Has(position)) // A `Run` that is no routine itself may have ended the fiber.
            PushState(std::move(code), [runnable] { runnable->OnExit(); });
        return true;
    }
    case YieldKind::Operation:
        // False ends the step here, so the operation's loop is first resumed by the next one. A
        // Wait returns true instead and starts counting at once. Neither calls onLeave.
        PushState(AsyncOperationRunner(*static_cast<const Engine::Ref<Engine::Awaitable>*>(yielded)).Loop());
        return false;
    case YieldKind::OnExit:
        // Goes to the routine that yielded, by position, since it may have pushed another above
        // itself. The routine then continues in the same step.
        HandlersOf(position).onExit = std::move(static_cast<OnExit*>(yielded)->handler);
        return true;
    case YieldKind::OnLeave:
        HandlersOf(position).onLeave = std::move(static_cast<OnLeave*>(yielded)->handler);
        return true;
    case YieldKind::OnEnter:
        HandlersOf(position).onEnter = std::move(static_cast<OnEnter*>(yielded)->handler);
        return true;
    case YieldKind::OnTerminate:
        HandlersOf(position).onTerminate = std::move(static_cast<OnTerminate*>(yielded)->handler);
        return true;
    case YieldKind::Goto: {
        // Moved out first: the Goto lies in the frame that RemoveTop is about to destroy.
        Routine code = std::move(static_cast<Goto*>(yielded)->code);
        stepping.Protect(0);
        RemoveTop(false);
        if (stepping.HasFiber())
            PushState(std::move(code));
        return true;
    }
    case YieldKind::Wait:
        PushState(WaitFor(*static_cast<const Wait*>(yielded)));
        return true;
    case YieldKind::DetectFiber:
        static_cast<DetectFiber*>(yielded)->handler();
        return true;
    }
    return false;
}

void Fiber::StepUntilTerminated()
{
    // No frame passes between these steps, so a routine that waits for something only a later
    // frame brings would keep this loop going for ever. Timed waits do end, as each step takes off
    // the same frame time again.
    while (Step()) { }
}

void Fiber::Terminate()
{
    const Errors errors = TerminateAndCollectErrors();
    if (errors.empty())
        return;
    // Only one exception can be thrown, so the others are reported. From here on only the local
    // list is used, as a handler may have freed the fiber.
    for (size_t i = 1; i < errors.size(); ++i)
        Engine::Guard::Report(errors[i]);
    std::rethrow_exception(errors.front());
}

void Fiber::TerminateIfAble(Fiber* fiber)
{
    if (fiber && !fiber->IsTerminated())
        fiber->Terminate();
}

Routine Fiber::FiberRunnableToEnumerator(Engine::Ref<IFiberRunnable> runnable)
{
    co_yield runnable;
}

Fiber::Errors Fiber::TerminateAndCollectErrors()
{
    Errors errors;
    const Activity ending(*this);
    // Also takes off what handlers push in the meantime.
    while (ending.HasFiber() && states.size > 0)
        RemoveTop(true, &errors);
    return errors;
}

// The state leaves the stack before its handlers run, so they see the fiber without it. Ending a
// stack of A below B calls B's onExit and onTerminate, then A's onEnter, onExit and onTerminate.
void Fiber::RemoveTop(bool terminating, Errors* errors)
{
    const int32_t position = states.size - 1;
    if (position < 0)
        return;
    // With a list, each error is collected and the remaining handlers still run. Without one, the
    // first error leaves RemoveTop and skips them.
    const auto call = [errors](const OnExitHandler& handler) {
        if (!handler)
            return;
        try {
            handler();
        } catch (...) {
            if (!errors)
                throw;
            errors->push_back(std::current_exception());
        }
    };

    // Looked up before `removing` joins the chain, so that only calls already under way count as
    // users.
    Activity* const user = Activity::UserOf(*this, position);
    Activity removing(*this);
    removing.Protect(position);
    State removed = states.Pop(); // Dies before what its handlers have taken off below it.
    top = position > 0 ? states.Peek().code.frame : nullptr;
    // Stays valid when the state is parked, since moving the unique_ptr leaves the handlers where
    // they are.
    const Handlers* const handlers = removed.handlers.get();
    if (user)
        user->Park(std::move(removed));
    if (handlers) {
        call(handlers->onExit);
        if (terminating)
            call(handlers->onTerminate);
    }
    if (!removing.HasFiber())
        return;
    if (const OnExitHandler* const onEnter = TopHandler(&Handlers::onEnter))
        call(OnExitHandler(*onEnter)); // A copy: it may be replaced while it runs.
}

void Fiber::PushState(Routine code, OnExitHandler onExit)
{
    // Read before `code` is moved away below.
    top = code.frame;
    State state{nullptr, std::move(code)};
    if (onExit)
        state.handlers = std::make_unique<Handlers>(Handlers{std::move(onExit), {}, {}, {}});
    states.Push(std::move(state));
}

bool Fiber::Leave(const Activity& current)
{
    const int32_t position = states.size - 1;
    const OnExitHandler* const onLeave = TopHandler(&Handlers::onLeave);
    if (!onLeave)
        return true;
    const OnExitHandler handler = *onLeave; // It may be replaced while it runs.
    handler();
    // Comparing stack sizes would not do: a handler may remove the routine and push another at the
    // same position. The lowered bound of the activity tells them apart, provided the caller
    // protected this position.
    return current.Has(position);
}

Fiber::Handlers& Fiber::HandlersOf(int32_t position)
{
    std::unique_ptr<Handlers>& handlers = states[position].handlers;
    if (!handlers)
        handlers = std::make_unique<Handlers>();
    return *handlers;
}

const Fiber::OnExitHandler* Fiber::TopHandler(OnExitHandler Handlers::* which) const
{
    if (states.size <= 0 || !states.Peek().handlers)
        return nullptr;
    // Points into the state, so callers copy the handler before they run it.
    const OnExitHandler& handler = (*states.Peek().handlers).*which;
    return handler ? &handler : nullptr;
}

std::string Fiber::ToString() const
{
    std::string text = " - ";
    for (int32_t i = 0; i < states.size; ++i) {
        // The first routine follows " - "; each deeper one is indented by two more blanks, so the
        // third begins after 3 + 4 = 7.
        if (i > 0)
            text += "   " + std::string(static_cast<size_t>(2 * i), ' ');
        const State& state = states[i];
        text += std::to_string(i + 1) + ": " + state.code.ToString() + " ";
        if (state.handlers) {
            const auto add = [&text](const char* name, const OnExitHandler& handler) {
                if (handler)
                    text += name + handler.ToString();
            };
            add("\n onEnter = ", state.handlers->onEnter);
            add("\n onExit = ", state.handlers->onExit);
            add("\n onLeave = ", state.handlers->onLeave);
            add("\n onTerminate = ", state.handlers->onTerminate);
        }
        text += "\n";
    }
    return text;
}

std::string Fiber::ToShortString() const
{
    std::string text;
    for (const State& state : states)
        text += state.code.ToString() + " ";
    return text;
}

void Fiber::Log() const
{
    KorvaneModules::KorvaneLogging::Log::Info(Logging::LogCategory::Instance(), [this] {
        return fmt::format("[{}] fiber:{}  code:{}", Engine::Clock::FrameNumber(), ToString(),
            states.size > 0 ? states.Peek().code.ToString() : "empty");
    });
}

} // namespace Fibers
