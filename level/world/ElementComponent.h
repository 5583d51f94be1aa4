#pragma once

#include "engine/scene/Component.h"
#include "foundation/EngineNames.h"
#include "level/world/ILevelPlayServices.h"

namespace KorvaneModules::Quarlow {
class Element;
struct LevelObjectData;
} // namespace KorvaneModules::Quarlow

namespace Code::Client::Quarlow {

/// Base of every behaviour on an element. Its hooks run in this order: `Initialize` with the level's services at hand,
/// then `InitializeFromLevelData`. A pooled element gets both again in every level.
class ElementComponent : public Component {
public:
    virtual void Initialize() { }
    virtual void InitializeFromLevelData(const KorvaneModules::Quarlow::LevelObjectData& record) { }
    /// Appends the component's own record when a level is written.
    virtual void SerializeToLevelData(KorvaneModules::Quarlow::LevelObjectData& record) { }

    void InjectService(const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& value);
    /// Throws before the services were injected.
    KorvaneModules::Quarlow::ILevelPlayServices& Services() const { return *services; }
    /// To keep across a wait.
    const Ref<KorvaneModules::Quarlow::ILevelPlayServices>& ServicesRef() const { return services; }
    /// The element that it belongs to.
    KorvaneModules::Quarlow::Element& GetElement() const;

    static void Describe(TypeDescription<ElementComponent>& type);

private:
    Ref<KorvaneModules::Quarlow::ILevelPlayServices> services;
};

} // namespace Code::Client::Quarlow
