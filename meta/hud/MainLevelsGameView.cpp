#include "meta/hud/MainLevelsGameView.h"

#include "engine/core/TypeDescription.h"
#include "engine/render/Camera.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "level/hole/HoleMover.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/runner/ILevelGoals.h"
#include "level/runner/LevelGoal.h"
#include "level/world/HoleObjectsDatabase.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "meta/hud/ElementPortrait.h"
#include "meta/hud/MainLevelInput.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>

namespace Client::Quarlow {

using Engine::Scene;

namespace {

constexpr float PortraitSize = 190.0f; // canvas units

} // namespace

IInput& MainLevelsGameView::Input()
{
    return *mainLevelInput;
}

Fibers::Routine MainLevelsGameView::Initialize(Ref<KorvaneModules::Quarlow::ILevelPlayServices> levelPlayServices,
    Ref<KorvaneModules::PersistentObjectPooling::IPersistentObjectPoolsCache> persistentObjectPoolsCache,
    Ref<KorvaneModules::InventoryItems::IInventory> inventory, Ref<ILevelPause> levelPause,
    CollectionHoleSizeIncreaser* collectionHoleSizeIncreaser)
{
    services = std::move(levelPlayServices);
    holeMover->Initialize(services->Hole());
    co_yield Fibers::NextFrame;
    CreateGoalIcons();
    goalCollected = services->LevelGoals().GoalCollected().Subscribe([this](const auto&...) { ShowGoals(); });
}

void MainLevelsGameView::CreateGoalIcons()
{
    for (const Ref<LevelGoal>& goal : services->LevelGoals().Goals()) {
        const Ref<KorvaneModules::Quarlow::Element> element = visualDatabase->GetPrefab(goal->Id());
        if (!element)
            throw std::runtime_error("cannot find goal prefab");
        SceneObject& icon = Scene::Copy(goalObjectUIPrefab, &goalObjectUIContainer->GetSceneObject());
        AddPortrait(*element, *icon.FindDescendant("Icon"), PortraitSize);
        goalIcons.Set(goal->Id(), icon);
    }
    // Side by side in the middle.
    float position = -0.5f * static_cast<float>(goalIcons.Count() - 1);
    for (const auto& [id, icon] : goalIcons) {
        auto& rect = dynamic_cast<Engine::UiRect&>(icon->GetTransform());
        rect.SetAnchoredPosition({position * (rect.Size().x + 30.0f), 0.0f});
        position += 1.0f;
    }
    ShowGoals();
}

void MainLevelsGameView::ShowGoals()
{
    for (const Ref<LevelGoal>& goal : services->LevelGoals().Goals())
        goalIcons.At(goal->Id())
            ->FindDescendant("Label")
            ->Find<Engine::TextLabel>()
            ->SetText(std::to_string(goal->Amount()));
}

void MainLevelsGameView::Update()
{
    if (!services)
        return;
    const int seconds = std::max(0, static_cast<int>(std::ceil(services->Time().TimeLeftInSeconds())));
    if (seconds != secondsShown) {
        secondsShown = seconds;
        clock->SetText(fmt::format("{}:{:02}", seconds / 60, seconds % 60));
    }
    const KorvaneModules::Quarlow::IHoleSizeProgression& size = services->HoleSizeProgression();
    growth->SetFillAmount(size.IsAtMaxLevel() ? 1.0f : size.NormalizedProgressionTowardsNextLevel());
    sizeLevel->SetText(fmt::format("Size {}", size.SizeLevel()));
}

void MainLevelsGameView::DestroyView()
{
    services = nullptr;
    goalCollected = {};
    Scene::Destroy(GetSceneObject());
}

void MainLevelsGameView::Describe(TypeDescription<MainLevelsGameView>& type)
{
    type.Is<Component, IMainLevelsGameView>()
        .Stored<&MainLevelsGameView::cam>("cam")
        .Stored<&MainLevelsGameView::mainLevelInput>("mainLevelInput")
        .Stored<&MainLevelsGameView::holeMover>("holeMover")
        .Stored<&MainLevelsGameView::visualDatabase>("visualDatabase")
        .Stored<&MainLevelsGameView::goalObjectUIPrefab>("goalObjectUIPrefab")
        .Stored<&MainLevelsGameView::goalObjectUIContainer>("goalObjectUIContainer")
        .Stored<&MainLevelsGameView::clock>("clock")
        .Stored<&MainLevelsGameView::growth>("growth")
        .Stored<&MainLevelsGameView::sizeLevel>("sizeLevel");
}

Handle<IMainLevelsGameView> MainLevelViewsFactory::CreateGameViewInstance()
{
    const auto view = Engine::Resources::Load<IMainLevelsGameView>("Views/Levels/MainLevelsGameView");
    if (!view)
        throw std::runtime_error("The view of a level is missing: Views/Levels/MainLevelsGameView");
    return Scene::Copy(view);
}

} // namespace Client::Quarlow
