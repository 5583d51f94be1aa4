#include "level/LevelTypes.h"

#include "engine/types/Types.h"
#include "level/boosters/BoosterTypes.h"
#include "level/collection/CollectionTypes.h"
#include "level/databases/DatabaseTypes.h"
#include "level/effects/EffectTypes.h"
#include "level/hole/HoleTypes.h"
#include "level/progression/ProgressionTypes.h"
#include "level/records/RecordTypes.h"
#include "level/runner/RunnerTypes.h"
#include "level/session/SessionTypes.h"
#include "level/steering/SteeringTypes.h"
#include "level/world/WorldTypes.h"

using Engine::Types;

void RegisterLevelTypes()
{
    using namespace KorvaneModules::Quarlow;
    Engine::TypeModule& module = Types::AddModule("com.vudaradidave.quarlow-level");
    RegisterRecordTypes(module);
    RegisterDatabaseTypes(module);
    RegisterWorldTypes(module);
    RegisterHoleTypes(module);
    RegisterSteeringTypes(module);
    RegisterCollectionTypes(module);
    RegisterEffectTypes(module);
    Client::Quarlow::RegisterBoosterTypes(module);
    RegisterProgressionTypes(module);
    RegisterSessionTypes(module);
    RegisterRunnerTypes(module);
}
