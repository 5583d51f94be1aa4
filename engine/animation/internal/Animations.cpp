/*
 * Keeps a list of animated components and advances the enabled ones; the static Add and Remove
 * reach it through `current` and do nothing while that is null.
 */
#include "engine/animation/internal/Animations.h"

#include "engine/animation/Animated.h"
#include "engine/core/Guard.h"

namespace Engine {

namespace {

Animations* current = nullptr;

} // namespace

Animations::Animations()
{
    current = this;
}

Animations::~Animations()
{
    current = nullptr;
}

void Animations::Add(Animated& animated)
{
    if (current)
        current->all.emplace_back(animated);
}

void Animations::Remove(Animated& animated)
{
    if (current)
        std::erase(current->all, Handle(animated));
}

void Animations::Advance(float seconds)
{
    // Runs over a copy, because advancing one may add or remove others and so change `all`.
    for (const Handle<Animated>& animated : std::vector(all)) {
        if (animated && animated->IsActiveAndEnabled())
            Guard::Run([&] { animated->Advance(seconds); });
    }
}

} // namespace Engine
