#pragma once

#include "engine/scene/Component.h"
#include "level/world/Elements.h"
#include "level/world/IWorld.h"

namespace Client::Quarlow {
class IVisualLevelThemeFactory;
}

namespace KorvaneModules::PersistentObjectPooling {
class IPersistentObjectPoolsCache;
}

namespace KorvaneModules::Quarlow {

class IElementsDatabase;
class ILevelPlayServices;
class QuarlowLevel;

/// Holds one level while it is played. Sits on the root of the world template; `MainWorld` builds levels on it.
class BaseWorld : public Component, public IWorld {
public:
    static constexpr const char* WORLD_POOL_ID = "worldPool";

    /// Parent of every element.
    Handle<Transform> elementsRoot;

    /// The pool that all worlds share. What lies in it is never dropped for disuse.
    static Ref<PersistentObjectPooling::IPersistentObjectPool> GetOrCreateWorldPool(
        PersistentObjectPooling::IPersistentObjectPoolsCache& poolsCache);

    /// Before the world is built.
    void Inject(Ref<IElementsDatabase> database,
        const Ref<PersistentObjectPooling::IPersistentObjectPoolsCache>& poolsCache,
        Ref<::Client::Quarlow::IVisualLevelThemeFactory> themeFactory);
    virtual void BuildWorld(const Ref<QuarlowLevel>& level, const Ref<ILevelPlayServices>& services);
    Event<>& WorldBuilt() { return worldBuilt; }
    bool IsCoordinateInWorld(Coord cell) const { return cells.Contains(cell); }
    /// Whether one of its cells lies under or over the point. The ground's boxes don't tell: they fill the whole
    /// rectangle round a level, its bays and lakes too.
    bool IsOnMap(Vector3 point) const;

    Transform& WorldRoot() override { return GetTransform(); }
    Transform& ElementsRoot() override { return *elementsRoot; }
    IElements& Elements() override { return elements; }
    PersistentObjectPooling::IPersistentObjectPool& WorldPool() override { return *worldPool; }
    const std::vector<Coord>& WorldCoords() const override { return worldCoords; }
    int Width() const override { return width; }
    int Height() const override { return height; }
    bool IsWayOnMap(Vector3 from, Vector3 to, float elbowroom) const override;

    Event<Element&>& ElementCollected() override { return elementCollected; }
    void CollectElement(Element& element) override;
    void RemoveElement(Element& element) override;
    Element& CreateElement(std::string_view id, Vector3 position, Vector3 eulerAngles) override;
    Element& CreateElement(const Ref<Element>& elementTemplate, Vector3 position, Vector3 eulerAngles) override;

    void StartSystems() override;
    void StopSystems() override;
    void TickSystems() override;

    static void Describe(TypeDescription<BaseWorld>& type);

protected:
    WorldSystem& KeepSystem(std::unique_ptr<WorldSystem> system) override;
    WorldSystem* FindSystem(Engine::TypeId type) const override;

    void SetSize(int newWidth, int newHeight);
    void AddCell(Coord cell);
    bool HasTemplate(std::string_view id) const;
    ::Client::Quarlow::IVisualLevelThemeFactory& ThemeFactory() const { return *visualLevelThemeFactory; }

private:
    Ref<IElementsDatabase> elementsDatabase;
    Ref<PersistentObjectPooling::IPersistentObjectPool> worldPool;
    Ref<::Client::Quarlow::IVisualLevelThemeFactory> visualLevelThemeFactory;
    int width = 0;
    int height = 0;
    std::vector<Coord> worldCoords;
    OrderedSet<Coord> cells;
    Event<Element&> elementCollected;
    Event<> worldBuilt;
    Quarlow::Elements elements;
    std::vector<TickableWorldSystem*> tickableSystems; // in the order of adding
    OrderedMap<Engine::TypeId, std::unique_ptr<WorldSystem>> systems; // Last: they listen to what stands above.
};

} // namespace KorvaneModules::Quarlow
