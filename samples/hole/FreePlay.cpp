/*
 * Turns a recipe into a level, builds its world with the systems for eating and growth, and then
 * drives it. Bake makes the level, Build wires services and systems, and from then on Step moves
 * the hole while Update advances its growth and ticks the systems. Both reach the world through
 * the services that Build stores, so Build must come before the first of them.
 */
#include "samples/hole/FreePlay.h"

#include "assets/objects/PersistentObjectPool.h"
#include "content/authoring/LevelBaker.h"
#include "content/authoring/LevelRecipe.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "level/collection/CollectionHoleSizeIncreaser.h"
#include "level/collection/EatenElementsDeathAnimator.h"
#include "level/collection/PhysicalElementEater.h"
#include "level/collection/SizeBasedHoleSizeIncreaser.h"
#include "level/collection/SizeBasedScoreSettings.h"
#include "level/databases/QuarlowLevel.h"
#include "level/hole/HoleSizeProgression.h"
#include "level/hole/IHole.h"
#include "level/runner/MainLevelPlayServices.h"
#include "level/session/LevelPlayingContext.h"
#include "level/world/BaseWorld.h"
#include "level/world/ElementsDatabaseLoader.h"
#include "runtime/json/JsonSerializer.h"

#include <algorithm>
#include <optional>

using namespace Client;
using namespace Client::Quarlow;
using namespace KorvaneModules::PersistentObjectPooling;
using namespace KorvaneModules::Quarlow;
using Engine::Input;
using Engine::MakeRef;
using Engine::Ref;
using Engine::Resources;
using Engine::Vector2;

namespace {

Ref<QuarlowLevel> Bake(const std::string& recipePath)
{
    const auto recipe = LevelEditing::LevelRecipe::Read(recipePath);
    const Ref<IElementsDatabase> elements = ElementsDatabaseLoader().Load("main");
    const auto level = MakeRef<QuarlowLevel>();
    level->SetName(recipe->Name());
    level->levelDataJSON = JsonSerializer::Encode(LevelEditing::LevelBaker(*elements).Bake(*recipe));
    return level;
}

/// What a level's runner and its joystick do, and no more.
class FreePlay final : public Engine::Component {
public:
    ILevelPlayServices& Build(const Ref<QuarlowLevel>& level)
    {
        const auto pools = MakeRef<PersistentObjectPoolsCache>(MakeRef<PersistentObjectPoolLocations>(),
            MakeRef<PersistentObjectPoolTracker>(MakeRef<PersistentObjectPoolTrackingStatus>()));
        const auto elements = MakeRef<ElementsDatabaseLoader>();
        services = MakeRef<MainLevelPlayServices>(
            level, Client::LevelFlowContext::NORMAL, nullptr, pools, elements, MakeRef<VisualLevelThemeFactory>());

        BaseWorld& world = *services->World().GetWorldAs<BaseWorld>();
        world.BuildWorld(level, services);
        // Systems join a world that is already built and start together once all are in. The
        // animator needs the eater and the last system needs the increaser, so those two are added
        // first and passed on by reference.
        auto& eater = world.AddSystem(std::make_unique<PhysicalElementEater>(world));
        world.AddSystem(std::make_unique<EatenElementsDeathAnimator>(eater));
        auto& increaser = world.AddSystem(std::make_unique<CollectionHoleSizeIncreaser>(Growth()));
        world.AddSystem(std::make_unique<SizeBasedHoleSizeIncreaser>(
            world, Resources::Load<SizeBasedScoreSettings>(SizeBasedScoreSettings::PATH), increaser));
        world.StartSystems();
        return *services;
    }

    void Step() override { services->Hole().UpdateMovement(Steering()); }
    void Update() override
    {
        Growth().Step();
        services->World().TickSystems();
    }

private:
    /// Of the screen's height: a drag that long is full speed.
    static constexpr float FullDrag = 0.05f;

    // Casting to a reference throws std::bad_cast if the services hold another kind of
    // progression.
    HoleSizeProgression& Growth() const { return dynamic_cast<HoleSizeProgression&>(services->HoleSizeProgression()); }

    // A held pointer takes precedence over the axes. The first held step sets the start, so a drag
    // begins at zero, and letting go forgets it. On a screen 1000 high full speed is 50 away: a
    // drag of 25 gives length 0.5, one of 100 gives 2, which is cut to 1. Dividing by at least 1
    // keeps short drags slow and avoids a division by zero.
    Vector2 Steering()
    {
        if (!Input::IsPointerHeld()) {
            dragStart.reset();
            return Vector2{Input::HorizontalAxis(), Input::VerticalAxis()}.Normalized();
        }
        dragStart = dragStart.value_or(Input::PointerPosition());
        const Vector2 drag =
            (Input::PointerPosition() - *dragStart) / (FullDrag * static_cast<float>(Engine::Screen::Height()));
        return drag / std::max(drag.Length(), 1.0f);
    }

    Ref<ILevelPlayServices> services;
    std::optional<Vector2> dragStart;
};

} // namespace

ILevelPlayServices& StartFreePlay(const std::string& recipePath)
{
    // Baked before the component exists, because frames may pass meanwhile and Step and Update
    // would find no services.
    const Ref<QuarlowLevel> level = Bake(recipePath);
    return Engine::Scene::Create("Free play").AddComponent<FreePlay>().Build(level);
}
