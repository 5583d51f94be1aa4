#pragma once

#include "meta/hud/internal/CollectionEvenLevelCollectionPanelEntry.h"

#include <vector>

namespace KorvaneModules::Quarlow {
class HoleObjectsDatabase;
}

namespace Client {

/// At the side of the HUD: an entry for each kind of special item that was swallowed in this level.
class CollectionEventLevelCollectionPanel final : public Component {
public:
    /// Lays the entries out.
    Handle<Engine::UiRect> iconsPanel;
    Ref<CollectionEvenLevelCollectionPanelEntry> entryPrefab;
    Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> visualDatabase;

    bool HasIconForId(const std::string& id) const { return static_cast<bool>(GetIconForId(id)); }
    /// The entry is in its place at once.
    void AddIconForId(const std::string& id);
    /// None when there is none.
    Handle<CollectionEvenLevelCollectionPanelEntry> GetIconForId(const std::string& id) const;

    static void Describe(TypeDescription<CollectionEventLevelCollectionPanel>& type);

private:
    std::vector<Handle<CollectionEvenLevelCollectionPanelEntry>> entries;
};

} // namespace Client
