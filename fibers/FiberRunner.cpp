/*
 * Runs a group of fibers that are stepped, asked about and ended together. `Run` starts a routine
 * on a new or reused fiber, and `Step` walks them by position. Ended fibers stay in place until a
 * later `Run` with no walk under way puts them back into stock. A routine may destroy the runner
 * in the middle of a call, so the lists are shared, and each call that runs routines keeps them
 * alive itself.
 */
#include "fibers/FiberRunner.h"

#include "engine/core/Guard.h"
#include "fibers/internal/ChildFibers.h"

#include <algorithm>

using Fibers::Fiber;

struct FiberRunner::Lists {
    Fibers::ChildFibers available; // ended ones, for the next routines
    Fibers::ChildFibers fibers;
    // A count, since a routine may call `Run` or `Step` again from inside a step.
    int steps = 0; // under way

    // Holds its own share of the lists, so they outlast the runner until the call is over.
    struct StepScope {
        explicit StepScope(std::shared_ptr<Lists> stepped)
            : lists(std::move(stepped))
        {
            ++lists->steps;
        }
        ~StepScope() { --lists->steps; }
        std::shared_ptr<Lists> lists;
    };

    void TakeBackEnded()
    {
        if (steps > 0)
            return; // The walk goes by position: moving them now would make it miss one.
        // Moving a fiber out leaves a null behind; the erase below removes those and keeps the
        // order of the rest.
        for (std::unique_ptr<Fiber>& fiber : fibers) {
            if (fiber->IsTerminated())
                available.push_back(std::move(fiber));
        }
        std::erase(fibers, nullptr);
    }
    /// Taken out first: what goes with them may reach the lists.
    void Clear()
    {
        const Fibers::ChildFibers running = std::exchange(fibers, {});
        const Fibers::ChildFibers unused = std::exchange(available, {});
    }
};

FiberRunner::FiberRunner(Fibers::FiberBucket bucket)
    : lists(std::make_shared<Lists>())
    , bucket(bucket)
{
}

FiberRunner::~FiberRunner()
{
    // `Terminate` passes on what handlers throw, and an exception that leaves a destructor ends
    // the program.
    Engine::Guard::Run([this] { Terminate(); });
}

Fiber& FiberRunner::GetNewFiber()
{
    Fibers::ChildFibers& available = lists->available;
    if (available.empty())
        return *lists->fibers.emplace_back(std::make_unique<Fiber>(bucket));
    lists->fibers.push_back(std::move(available.back()));
    available.pop_back();
    return *lists->fibers.back();
}

void FiberRunner::Run(Fibers::Routine code, bool stepOnce)
{
    // Has to come before the scope, which raises `steps` and would make this do nothing.
    lists->TakeBackEnded();
    const Lists::StepScope scope(lists);
    const Fibers::ChildFibers& fibers = scope.lists->fibers;
    const size_t position = fibers.size();
    Fiber* const fiber = &GetNewFiber();
    fiber->Start(std::move(code)); // An `Update` fiber runs in here, and may end the runner.
    // The fiber may be gone by now, so its address is only compared. Nested runs append behind it
    // and nothing is moved meanwhile, so `position` still fits if the lists weren't cleared.
    if (stepOnce && position < fibers.size() && fibers[position].get() == fiber)
        fiber->Step();
}

void FiberRunner::Step()
{
    const Lists::StepScope scope(lists);
    const Fibers::ChildFibers& fibers = scope.lists->fibers;
    // The size is read anew each time: fibers added during the walk are stepped too, and cleared
    // lists end it.
    for (size_t i = 0; i < fibers.size(); ++i)
        fibers[i]->Step();
}

bool FiberRunner::IsDone() const
{
    // True for an empty runner as well.
    return std::all_of(lists->fibers.begin(), lists->fibers.end(),
        [](const std::unique_ptr<Fiber>& fiber) { return fiber->IsTerminated(); });
}

void FiberRunner::Terminate()
{
    const Lists::StepScope scope(lists); // Handlers may run more.
    Lists* const ended = scope.lists.get();
    try {
        // The fibers stay listed while their handlers run; whatever those add is cleared along
        // with the rest, even after an error.
        Fibers::TerminateAll(ended->fibers);
    } catch (...) {
        ended->Clear();
        throw;
    }
    ended->Clear();
}
