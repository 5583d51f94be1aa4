#pragma once

#include "engine/scene/Component.h"
#include "meta/features/FeatureNames.h"
#include "meta/features/collectionevent/CollectionEventConfig.h"
#include "meta/features/collectionevent/ICollectionEventInfo.h"
#include "meta/features/collectionevent/ICollectionEventProgression.h"

#include <optional>

namespace Client {

/// What the main view's panel and the overview both show: the special item, the way to the next reward, that reward,
/// and the time that is left.
class CollectionEventDisplay : public Component {
public:
    Handle<Engine::UiRect> panel;
    Handle<Engine::Slider> slider;
    Handle<Engine::TextureImage> elementIcon;
    /// Knows what the special items look like.
    Ref<KorvaneModules::Quarlow::HoleObjectsDatabase> objectsDatabase;
    Handle<Engine::TextLabel> timeLeftLabel;
    Handle<Engine::TextLabel> progressLabel;
    Handle<Engine::Image> rewardIcon;

    void SetThumbnailIcon(const std::string& elementId);
    /// For an item without a picture the last one stays.
    void SetRewardIcon(const std::string& itemId);

    void Update() override;
    void Paused(bool paused) override;

    static void Describe(TypeDescription<CollectionEventDisplay>& type);

protected:
    /// Fills all of it at once, and from then on keeps the time going. The event has to have started.
    void ShowStoredState(const CollectionEventConfig& configuration,
        const Progression::ICollectionEventProgression& progression, const ICollectionEventInfo& info);
    /// Writes the label, and gives what the bar has to show for it.
    float WriteProgress(int amount, int needed) const;

private:
    void RefreshTimeLeft();

    std::string shownElementId;
    std::optional<CollectionEventEntryConfig> runningEntry;
    Engine::DateTime startTime;
    float secondsUntilRefresh = 0.0f; // of game time, which stands still in the background
};

} // namespace Client
