/*
 * Adds the prop types to a module in one call, passing each as a template argument and keeping no
 * state.
 */
#include "content/ContentTypes.h"

#include "content/props/BouyancySettings.h"
#include "content/props/Catcher.h"
#include "content/props/ConstantRotation.h"
#include "content/props/CustomGravity.h"
#include "content/props/ElementSpawnerAtCollection.h"
#include "content/props/ExtraBounce.h"
#include "content/props/LightningStrikeScaler.h"
#include "content/props/PickleMovement.h"
#include "content/props/SimpleRandomYRotator.h"
#include "content/props/SimpleTextCurveWarp.h"
#include "content/props/Template_AddAnimationFilesHere.h"
#include "content/props/WaterArea.h"
#include "content/props/WaterAreaFloater.h"
#include "engine/types/TypeModule.h"

void RegisterPropTypes(Engine::TypeModule& module)
{
    using namespace ::Client::Quarlow;
    using namespace ::Code::Client::Quarlow;
    // Both directives end with this function; a type name declared in both namespaces would be
    // ambiguous here.
    module.Add<BouyancySettings, WaterArea, WaterAreaFloater>();
    module.Add<ConstantRotation, CustomGravity, ElementSpawnerAtCollection, ExtraBounce, LightningStrikeScaler,
        PickleMovement, Template_AddAnimationFilesHere, _Quarlow::Code::Controllers::Catcher>();
    // `CLient`, with its capital L, is a separate namespace that the directives don't open, so
    // these names are qualified.
    module.Add<CLient::Quarlow::SimpleTextCurveWarp, CLient::Quarlow::VisualObjects::SimpleRandomYRotator>();
}
