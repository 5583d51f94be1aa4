/*
 * Tells the engine's type system about the instantiator types: their base, the names of their
 * stored fields and the keys of their JSON form. RegisterInstantiatorTypes adds them to a module.
 */
#include "assets/objects/Instantiator.h"

#include "engine/types/TypeModule.h"
#include "level/world/BoundsExtensions.h"

void Instantiator::Describe(Engine::TypeDescription<Instantiator>& type)
{
    // Content may leave out either field; without "template" GetTemplate returns an empty
    // reference. The field is called objectTemplate because `template` is a C++ keyword.
    type.Is<InstantiatorBase>()
        .Stored<&Instantiator::objectTemplate>("template", Engine::Optional)
        .Stored<&Instantiator::otherTemplate>("otherTemplate", Engine::Optional);
}

void InstantiatorTraits::DrawOverlay()
{
    // Worked out at each call, so the box follows the object.
    Engine::Overlay::WireBox(KorvaneModules::Quarlow::BoundsExtensions::GetBounds(GetSceneObject()));
}

void InstantiatorTraits::Describe(Engine::TypeDescription<InstantiatorTraits>& type)
{
    type.Is<Engine::Component>();
}

void EmbeddedTemplates::Describe(Engine::TypeDescription<EmbeddedTemplates>& type)
{
    type.Is<Engine::Component>();
}

void InstantiatorColor::Describe(Engine::TypeDescription<InstantiatorColor>& type)
{
    // These strings are the keys in the JSON, so they have to stay even if a field is renamed.
    type.Json<&InstantiatorColor::R>("R").Json<&InstantiatorColor::G>("G");
    type.Json<&InstantiatorColor::B>("B").Json<&InstantiatorColor::A>("A");
}

void RegisterInstantiatorTypes(Engine::TypeModule& module)
{
    module.Add<InstantiatorBase::MethodReference, InstantiatorBase, Instantiator, InstantiatorTraits, EmbeddedTemplates,
        InstantiatorColor>();
}
