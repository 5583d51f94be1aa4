#pragma once

#include "level/records/LevelObjectsData.h"

namespace KorvaneModules::Quarlow {

/// One step of a level's tutorial. `type` chooses its logic.
struct TutorialStepData {
    std::optional<std::string> message;
    std::optional<std::string> type;
    std::optional<std::string> payload;
    /// Stand in the world as long as the step runs.
    std::optional<std::vector<LevelObjectData>> MaskingObjects = std::vector<LevelObjectData>();
    std::optional<std::string> IdToCollect;
    int AmountToCollect = 0;

    static void Describe(TypeDescription<TutorialStepData>& type);
};

class TutorialsData final : public LevelAssetFramework::LevelFeatureData {
public:
    std::optional<std::vector<TutorialStepData>> Steps = std::vector<TutorialStepData>();

    static void Describe(TypeDescription<TutorialsData>& type);
};

/// Something that a tutorial shows, with a size of its own. No record of a level holds one.
struct TutorialObjectData {
    std::string Id;
    SerializableVector3 Position;
    SerializableVector3 EulerRotation;
    SerializableVector3 Scale;

    static void Describe(TypeDescription<TutorialObjectData>& type);
};

} // namespace KorvaneModules::Quarlow
