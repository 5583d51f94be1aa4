#pragma once

#include "content/authoring/AuthoringNames.h"
#include "engine/physics/Collider.h"
#include "level/world/IElementsDatabase.h"

namespace LevelEditing {

/// The element templates for an authoring scene: with their looks, sizes and colliders, but without anything that
/// would move or ask for a level. The scene's frames are the game's, and it knows no behaviours that rest for editing.
class StandIns final : public IElementsDatabase {
public:
    explicit StandIns(IElementsDatabase& originals);
    ~StandIns() override;
    StandIns(const StandIns&) = delete;

    const std::string& Id() const override { return originals.Id(); }
    Ref<Element> GetPrefab(std::string_view id) override;
    /// With all its behaviours.
    Ref<Element> Original(std::string_view id) const { return originals.GetPrefab(id); }
    const std::vector<Ref<Element>>& AllPrefabs() const override { return originals.AllPrefabs(); }

private:
    void Strip(SceneObject& copy);

    IElementsDatabase& originals;
    Handle<SceneObject> shelf; // inactive; owns them
    OrderedMap<std::string, Ref<Element>> byId;
    /// A mesh's hull takes long to make, and is kept only while somebody holds it.
    std::vector<std::shared_ptr<const Engine::Collider::Shape>> shapes;
};

} // namespace LevelEditing
