/*
 * Keeps a list of entries, one added per special item id, and finds them again by that id.
 * AddIconForId copies the prefab under the icons panel, fills the copy and lays the panel out.
 */
#include "meta/hud/internal/CollectionEventLevelCollectionPanel.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/UiRect.h"
#include "level/world/HoleObjectsDatabase.h"
#include "meta/features/collectionevent/SpecialItemPicture.h"
#include "presentation/canvas/LayoutUtility.h"

#include <algorithm>

namespace Client {

// Doesn't check for an id that is already there. The lookup returns the first match, so a
// duplicate would show but never be found; ask HasIconForId first.
void CollectionEventLevelCollectionPanel::AddIconForId(const std::string& id)
{
    SceneObject& parent = iconsPanel->GetSceneObject();
    CollectionEvenLevelCollectionPanelEntry& entry = Engine::Scene::Copy(entryPrefab, &parent);
    entry.GetSceneObject().SetLayerOfSubtree(parent.Layer());
    entry.Initialize(id, TakeSpecialItemPicture(*visualDatabase, id));
    entries.emplace_back(entry);
    // The new entry's position is read right after this call as a flight's target, so the layout
    // can't wait.
    KorvaneModules::KorvaneUI::LayoutUtility::ForceUpdateLayout(parent);
}

Handle<CollectionEvenLevelCollectionPanelEntry> CollectionEventLevelCollectionPanel::GetIconForId(
    const std::string& id) const
{
    const auto found = std::ranges::find_if(entries, [&id](const auto& entry) { return entry->Id() == id; });
    return found != entries.end() ? *found : nullptr;
}

void CollectionEventLevelCollectionPanel::Describe(TypeDescription<CollectionEventLevelCollectionPanel>& type)
{
    using Self = CollectionEventLevelCollectionPanel;
    type.Is<Component>()
        .Stored<&Self::iconsPanel>("iconsPanel")
        .Stored<&Self::entryPrefab>("entryPrefab")
        .Stored<&Self::visualDatabase>("visualDatabase");
}

} // namespace Client
