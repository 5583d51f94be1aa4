#pragma once

#include "engine/core/CallStack.h"
#include "fibers/IFiber.h"
#include "fibers/IFiberRunnable.h"
#include "foundation/collections/BetterList.h"

#include <exception>
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

class FiberCtrl;

namespace Fibers {

class FiberList;

/// Who steps a fiber.
enum class FiberBucket : int32_t {
    Manual = 0, // its owner
    Update = 1, // the scheduler, once a frame
    Pool = 2, // the shared pool, once a frame
};

/// Runs a routine and what it yields, a frame's worth with each step: a stack of routines, the top one running.
/// Belongs to whoever started the work and ends it when it dies; make it the owner's last member. It may be ended,
/// restarted and even destroyed by the routine that it is running. Main thread only.
class Fiber final : public IFiber {
public:
    /// A callback without arguments. It may point to the parameters of its routine; locals are gone at the end.
    class OnExitHandler {
    public:
        OnExitHandler() = default;
        template <class Callback>
            requires std::is_invocable_v<Callback&> && (!std::same_as<Callback, OnExitHandler>)
        OnExitHandler(Callback callback, std::source_location place = std::source_location::current())
            : callback(std::move(callback))
            , place(place)
        {
        }

        explicit operator bool() const { return callback != nullptr; }
        void operator()() const { callback(); }
        /// Where it was written.
        std::string ToString() const;

    private:
        std::function<void()> callback;
        std::source_location place;
    };

    // Markers: what a routine yields to say something about itself. None of them costs a frame but `Wait`.

    /// Sets one handler of the yielding routine, in place of an earlier one.
    template <YieldKind K> struct HandlerMarker {
        static constexpr YieldKind Kind = K;
        explicit HandlerMarker(OnExitHandler handler)
            : handler(std::move(handler))
        {
        }
        OnExitHandler handler;
    };
    /// When the routine is over, for any reason: it ended, was replaced, its fiber was ended or an error left it.
    using OnExit = HandlerMarker<YieldKind::OnExit>;
    /// When a nested routine is about to run.
    using OnLeave = HandlerMarker<YieldKind::OnLeave>;
    /// When a nested routine is over.
    using OnEnter = HandlerMarker<YieldKind::OnEnter>;
    /// After `OnExit`, when the whole fiber is ended.
    using OnTerminate = HandlerMarker<YieldKind::OnTerminate>;
    /// Called at once.
    using DetectFiber = HandlerMarker<YieldKind::DetectFiber>;

    /// The yielding routine is over and `code` takes its place.
    struct Goto {
        static constexpr YieldKind Kind = YieldKind::Goto;
        explicit Goto(Routine code)
            : code(std::move(code))
        {
        }
        Routine code;
    };
    /// Waits by frame time, at least a frame when above 0. A touch, a click or Space ends it early if wanted.
    struct Wait {
        static constexpr YieldKind Kind = YieldKind::Wait;
        explicit Wait(float timeToWait, bool clickToFinish = false)
            : TimeToWait(timeToWait)
            , clickToFinish(clickToFinish)
        {
        }
        float TimeToWait; // seconds
        bool clickToFinish;
    };

    explicit Fiber(FiberBucket bucket = FiberBucket::Update);
    explicit Fiber(Routine main, FiberBucket bucket = FiberBucket::Update);
    ~Fiber() override;
    Fiber(const Fiber&) = delete;
    Fiber& operator=(const Fiber&) = delete;

    /// Ends what ran before. An `Update` fiber runs to its first wait inside the call, others with their next step.
    void Start(Routine main) override;
    void Start(Engine::Ref<IFiberRunnable> fiberRunnable);
    /// The routine runs before the present one goes on, from the next step.
    void Push(Routine sub);
    /// The routine takes the place of the present one, from the next step.
    void GotoState(Routine sub);
    bool Step() override;
    /// For routines that never wait for anything outside.
    void StepUntilTerminated();
    /// Every routine's exit handlers run, the innermost first. All are gone afterwards, even if a handler throws.
    void Terminate() override;
    static void TerminateIfAble(Fiber* fiber);

    static Routine FiberRunnableToEnumerator(Engine::Ref<IFiberRunnable> runnable);

    /// How many routines are nested now.
    int32_t Count() const { return states.size; }
    bool IsTerminated() const override { return states.size <= 0; }
    /// One of its routines or handlers is running right now.
    bool IsBeingStepped() const { return activity != nullptr; }
    FiberBucket Bucket() const { return bucket; }
    /// Where it was last started; not known of `Manual` fibers.
    const Engine::CallStack& StartStackTrace() const { return startStackTrace; }

    /// All routines with the places where they wait and their handlers.
    std::string ToString() const;
    std::string ToShortString() const;
    void Log() const;

private:
    friend class FiberList;
    friend class ::FiberCtrl;

    struct Handlers {
        OnExitHandler onExit;
        OnExitHandler onLeave;
        OnExitHandler onEnter;
        OnExitHandler onTerminate;
    };
    struct State {
        std::unique_ptr<Handlers> handlers; // few routines have any
        Routine code; // goes before the handlers, which may hold what it runs on
    };
    using Errors = std::vector<std::exception_ptr>;
    class Activity;

    /// Does what the routine at this position has yielded, but for a simple wait. False when the step is over.
    bool Obey(Activity& stepping, int32_t position, RoutinePromise& promise);
    /// Takes the top routine off. With `errors`, what handlers throw is put there and the rest goes on.
    void RemoveTop(bool terminating, Errors* errors = nullptr);
    Errors TerminateAndCollectErrors();
    void PushState(Routine code, OnExitHandler onExit = {});
    /// Tells the present routine that another one is about to run. False when that has ended it.
    bool Leave(const Activity& current);
    Handlers& HandlersOf(int32_t position);
    const OnExitHandler* TopHandler(OnExitHandler Handlers::* which) const;

    // What every step looks at stands together.
    std::coroutine_handle<RoutinePromise> top; // of the last state
    Activity* activity = nullptr; // the innermost one
    FiberList* list = nullptr; // whoever steps it every frame
    KorvaneModules::CollectionUtilities::BetterList<State> states; // the running routine is the last
    FiberBucket bucket;
    Engine::CallStack startStackTrace;
};

} // namespace Fibers
