#include "meta/mainflow/MainFlowTypes.h"

#include "engine/core/TypeModule.h"
#include "meta/mainflow/MainFlowSystemComposer.h"
#include "meta/mainflow/MainView.h"
#include "meta/mainflow/internal/ToyIsland.h"

namespace Client::MainFlow {

void RegisterMainFlowTypes(Engine::TypeModule& module)
{
    module.Add<MainFlowSystemComposer, MainView, ToyIsland>();
}

} // namespace Client::MainFlow
