/*
 * Plays `sequence` without delay each time the world reports a collected element, through a
 * subscription made in `Start`.
 */
#include "presentation/haptics/CollectionHaptics.h"

#include "engine/types/TypeDescription.h"
#include "level/world/BaseWorld.h"

namespace Client {

void CollectionHaptics::Start()
{
    // `world` must be set by now; `hapticsPlayer` is first used when an element is collected.
    elementCollected =
        world->ElementCollected().Subscribe([this](const auto&) { hapticsPlayer->PlaySequence(sequence, 0.0f); });
}

void CollectionHaptics::Describe(TypeDescription<CollectionHaptics>& type)
{
    type.Is<Component>()
        .Stored<&CollectionHaptics::hapticsPlayer>("hapticsPlayer")
        .Stored<&CollectionHaptics::sequence>("sequence")
        .Stored<&CollectionHaptics::world>("world");
}

} // namespace Client
