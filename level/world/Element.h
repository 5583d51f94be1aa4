#pragma once

#include "engine/math/Box.h"
#include "engine/scene/Component.h"
#include "level/world/ElementComponent.h"
#include "level/world/IElement.h"

#include <vector>

namespace KorvaneModules::Quarlow {

class ILevelPlayServices;
struct LevelObjectData;

/// A circle on the ground round an element.
struct SphericalBounds {
    Vector3 center;
    float radius = 0.0f;

    static void Describe(TypeDescription<SphericalBounds>& type);
};

/// Everything that is placed in a level: sits on the root of an element template. The world creates it, knows it by id,
/// and lets it go when it is collected; what it does lives in its `ElementComponent`s.
class Element final : public Component, public IElement {
public:
    // Authored with the template.
    std::string id;
    /// Instances come from the world's pool and go back to it.
    bool usePooling = false;
    /// In the element's own space; swallowed means that all eight corners are below the ground.
    Engine::Box bounds;
    SphericalBounds xzBoundingCircle;
    float sizeMagnitude = 0.0f;
    bool useCustomBounds = false;
    /// Worth `customSizePoints` in place of what its size says.
    bool useCustomSizePoints = false;
    int customSizePoints = 0;

    const std::string& Id() const override { return id; }
    std::string CleanName() const override;
    SceneObject& GetSceneObject() const override { return Component::GetSceneObject(); }
    float SizeMagnitude() const override { return sizeMagnitude; }
    bool UseCustomSizePoints() const override { return useCustomSizePoints; }
    int CustomSizePoints() const override { return customSizePoints; }
    bool UsePooling() const { return usePooling; }
    bool UseCustomBounds() const { return useCustomBounds; }
    const Engine::Box& LocalBounds() const { return bounds; }
    const SphericalBounds& XZBoundingCircle() const { return xzBoundingCircle; }

    /// Diameter of the smallest hole that it falls into, whichever way it has to tip over.
    float SmallestHole() const;

    const Ref<ILevelPlayServices>& LevelPlayServices() const { return levelPlayServices; }
    /// Hands the services to every component, in order, which initialises it.
    void InjectLevelPlayServices(const Ref<ILevelPlayServices>& services);
    void InitializeFromLevelData(const LevelObjectData& record);
    /// All active components on the element and below it, in hierarchy order. Fills the index at the first call.
    /// Throws when two of them implement the same interface.
    std::vector<Handle<::Code::Client::Quarlow::ElementComponent>> CacheAndGetComponents();
    void EnsureComponentsAreCached() { CacheAndGetComponents(); }
    LevelObjectData SerializeToLevelData();

    static void Describe(TypeDescription<Element>& type);

private:
    Handle<::Code::Client::Quarlow::ElementComponent> FindElementComponent(Engine::TypeId type) const override;

    OrderedMap<Engine::TypeId, Handle<::Code::Client::Quarlow::ElementComponent>> cachedComponents;
    Ref<ILevelPlayServices> levelPlayServices;
};

} // namespace KorvaneModules::Quarlow
