#include "meta/mainflow/LevelConsequences.h"

#include "engine/types/TypeDescription.h"

namespace Client {

void LevelConsequencesSystemComposer::Describe(TypeDescription<LevelConsequencesSystemComposer>& type)
{
    type.Is<ISystemComposer>().Built<>().Gives<&LevelConsequencesSystemComposer::levelConsequencesRegistry>(
        "levelConsequencesRegistry");
}

} // namespace Client
