/*
 * Keeps plain pointers to fibers and steps or ends them while their code may change the list. An
 * entry here and the fiber's `list` pointer are set and cleared together. During a walk a removal
 * only blanks the entry, and the last walk to end erases the blanks, so a position stays valid
 * across calls into a fiber.
 */
#include "fibers/internal/FiberList.h"

#include "engine/core/Guard.h"
#include "fibers/FiberCtrl.h"

#include <algorithm>

namespace Fibers {

FiberList::~FiberList()
{
    // Fibers may live longer than the list, so they must not keep pointing to it.
    ForEach([](Fiber& fiber) { fiber.list = nullptr; });
}

void FiberList::Add(Fiber& fiber)
{
    // Adding a fiber again leaves it at its place in the order.
    if (fiber.list == this)
        return;
    if (fiber.list)
        fiber.list->Remove(fiber);
    fibers.push_back(&fiber);
    fiber.list = this;
}

void FiberList::Remove(Fiber& fiber)
{
    if (fiber.list == this)
        Remove(static_cast<size_t>(std::find(fibers.begin(), fibers.end(), &fiber) - fibers.begin()));
}

void FiberList::Terminate()
{
    const Walk walk(*this);
    for (size_t i = 0; i < fibers.size(); ++i) {
        if (fibers[i])
            Engine::Guard::Run([fiber = fibers[i]] { fiber->Terminate(); });
        // The entry is read again, since ending the fiber may already have blanked it.
        if (fibers[i])
            Remove(i);
    }
}

void FiberList::Remove(size_t position)
{
    // The position must hold a fiber: its `list` is cleared through the entry before the entry is
    // blanked.
    fibers[position]->list = nullptr;
    fibers[position] = nullptr;
    hasGaps = true;
    CloseGaps();
}

void FiberList::CloseGaps()
{
    // With two nested walks, the end of the inner one leaves `walks` at 1. The test stops there,
    // so `hasGaps` stays set for the outer walk to act on.
    if (walks == 0 && std::exchange(hasGaps, false))
        std::erase(fibers, nullptr);
}

FiberList::Walk::Walk(FiberList& list)
    : list(list)
{
    ++list.walks;
}

FiberList::Walk::~Walk()
{
    --list.walks;
    list.CloseGaps();
}

bool FiberList::StepOne(size_t position)
{
    Fiber* const fiber = fibers[position];
    try {
        return fiber->Step();
    } catch (...) {
        if (fibers[position] != fiber) // It destroyed its own fiber first.
            throw FiberCtrl::FiberUnhandledException({}, {});
        // Saved before the fiber is ended, since errors thrown by its handlers would replace the
        // last throw.
        const Engine::CallStack thrown = Engine::CallStack::OfLastThrow();
        const Engine::CallStack start = fiber->StartStackTrace();
        std::string info = fiber->ToString();
        for (const std::exception_ptr& error : fiber->TerminateAndCollectErrors()) {
            const Engine::ExceptionReport report = Engine::Guard::Describe(error);
            info += "\n Then, while it was ended: " + report.typeName + ": " + report.message;
        }
        // Made without a throw of its own, so that reports show the stack of the first error.
        Engine::CallStack::RestoreLastThrow(thrown);
        std::rethrow_exception(std::make_exception_ptr(FiberCtrl::FiberUnhandledException(start, info)));
    }
}

} // namespace Fibers
