#include "level/LevelTypes.h"

#include "engine/core/TypeModule.h"
#include "level/boosters/BoosterTypes.h"
#include "level/databases/CustomClientMetaData.h"
#include "level/databases/LevelAssetDatabaseWithSources.h"
#include "level/databases/LevelAssetDatabasesSystem.h"
#include "level/databases/NextLevelProxyGetter.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/BombCollectionHandlingSystem.h"
#include "level/hole/CameraController.h"
#include "level/hole/HoleAudioPlayer.h"
#include "level/hole/HoleBigSizePulling.h"
#include "level/hole/HoleBombCollectionEffectPlayer.h"
#include "level/hole/HoleBoosterCollectionEffectPlayer.h"
#include "level/hole/HoleCircularBoxColliders.h"
#include "level/hole/HoleController.h"
#include "level/hole/HoleGroundCollidersSystem.h"
#include "level/hole/HoleMoveCollider.h"
#include "level/hole/HoleMovementDirectionDisplayer.h"
#include "level/hole/HoleMover.h"
#include "level/hole/HolePlaneRenderer.h"
#include "level/hole/HoleProgressionText.h"
#include "level/hole/HoleSizesSetup.h"
#include "level/hole/HoleSpeedSettings.h"
#include "level/hole/HoleTrigger.h"
#include "level/hole/HoleZoomSettings.h"
#include "level/hole/JoystickController.h"
#include "level/hole/JoystickVisuals.h"
#include "level/hole/PhysicalElement.h"
#include "level/hole/RingMesh.h"
#include "level/hole/SizeBasedHoleSizeIncreaser.h"
#include "level/hole/SizeBasedScoreSettings.h"
#include "level/hole/TubeMeshGenerator.h"
#include "level/progression/LevelProgression.h"
#include "level/records/GoalsData.h"
#include "level/records/LevelMetaData.h"
#include "level/records/LevelObjectsData.h"
#include "level/records/MapData.h"
#include "level/records/TimeData.h"
#include "level/records/TutorialsData.h"
#include "level/runner/ClientQuarlowLevelPlayingSystem.h"
#include "level/runner/LevelPauseSystemComposer.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/session/LevelAbstractionsSystem.h"
#include "level/session/LevelEventsSystem.h"
#include "level/session/LevelSessionRunner.h"
#include "level/world/BaseWorld.h"
#include "level/world/Element.h"
#include "level/world/ElementId.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "level/world/HoleAwareComponent.h"
#include "level/world/HoleObjectRotationForGoalIcon.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ICollectableForHole.h"
#include "level/world/MainWorld.h"
#include "level/world/QuarlowLevelPlayingSystem.h"

namespace KorvaneModules::Quarlow {

void RegisterLevelTypes(Engine::TypeModule& module)
{
    module.Add<LevelAssetFramework::LevelFeatureData, LevelAssetFramework::LevelData>();
    module.Add<LevelDifficulty, LevelType, ::Client::Quarlow::LevelThemeType, Coord, SerializableVector3>();
    module.Add<GoalData, GoalsData, MapData, LevelMetaData, TimeData>();
    module.Add<LevelObjectComponentData, MapPatchData, RectMapPatchData, CircleMapPatchData>();
    module.Add<LevelObjectData, LevelObjectsData, TutorialStepData, TutorialsData>();
    module.Add<LevelAssetFramework::LevelMetaData, LevelAssetFramework::BaseLevelAsset, QuarlowLevel>();

    module.Add<SphericalBounds, Element, ::Code::Client::Quarlow::ElementComponent, ElementId>();
    module.Add<HoleAwareComponent, BaseWorld, MainWorld, HoleObjectsDatabase, HoleObjectRotationForGoalIcon,
        ::Client::Quarlow::ElementsDatabaseLoader>();
    module.Add<::Client::Quarlow::HoleSizesSetup, ::Client::Quarlow::SizeBasedScoreRule,
        ::Client::Quarlow::SizeBasedScoreSettings>();
    module.Add<HoleCircularBoxColliders, HoleGroundCollidersSystem, HolePlaneRenderer, RingMesh, TubeMeshGenerator>();
    module.Add<::Client::HoleSpeedSettings, ::Client::Quarlow::HoleMoveCollider, ::Client::Quarlow::HoleBigSizePulling,
        ::Client::Quarlow::HoleTrigger, ::Client::Quarlow::HoleController>();
    module.Add<::Client::Quarlow::StartZoomType, ::Client::Quarlow::HoleZoomSettings,
        ::Client::Quarlow::CameraController>();
    module.Add<JoystickVisuals, JoystickController, ::Client::Quarlow::HoleMover,
        ::Client::Quarlow::HoleMovementDirectionDisplayer>();
    module.Add<PhysicalElement, ::Code::Client::Quarlow::ICollectableForHole,
        ::Client::SizeBasedHoleSizeIncreaserComponent, ::Client::LoseLevelOnCollection>();
    module.Add<::Client::HoleAudioReferences::SoundById, ::Client::HoleAudioReferences,
        ::Client::HoleBombCollectionEffectPlayerComponent, ::Client::HoleBoosterCollectionEffectPlayerComponent,
        ::Client::Quarlow::HoleProgressionText>();
    ::Client::Quarlow::RegisterBoosterTypes(module);
    module.Add<LevelProgression, LevelProgressionSystem, QuarlowLevelPlayingSystem>();
    module.Add<::Client::LevelAssetDatabase::GoalMetaData, ::Client::LevelAssetDatabase::CustomClientMetaData>();
    module.Add<LevelAssetFramework::LevelAssetDatabaseMetaData,
        ::Client::LevelAssetDatabase::CustomLevelAssetDatabaseMetaData>();
    module.Add<LevelAssetFramework::DirectLevelAssetReferenceWithIndex, LevelAssetFramework::LevelAssetDatabaseTrack,
        LevelAssetFramework::LevelAssetDatabaseWithSources, LevelAssetFramework::MainLevelAssetDatabaseWithSources>();
    module.Add<LevelAssetFramework::LevelAssetDatabasesSystem, ::Client::Quarlow::NextLevelProxySystem,
        ::Client::Quarlow::LevelEventsSystem, ::Client::Quarlow::LevelPreGameBoostersSystem>();
    module.Add<LevelAbstractions::LevelAbstractionsSystem, LevelSessionRunner::LevelSessionRunnerSystem>();
    module.Add<::Client::LevelPauseSystemComposer, ::Client::Quarlow::ClientQuarlowLevelPlayingSystem>();
}

} // namespace KorvaneModules::Quarlow
