/*
 * Checks how objects change their looks with the playing context: a picker that shows one of
 * several pivots, and swappers for sprites and materials. The first two tests build the components
 * by hand and pass contexts straight to their callbacks. The last one boots the game and goes from
 * the main screen into a level and back, to see that all three looks fit the level that comes
 * next.
 */
#include "engine/render/MeshDrawer.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "level/progression/LevelProgression.h"
#include "level/session/LevelPlayingContextLooks.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/BootedGame.h"

#include <gtest/gtest.h>

using namespace Client;
using Engine::Scene;

namespace {

// Joins the names of all active pivots, so a comparison with one letter also proves that the
// others are hidden.
std::string ShownBy(const LevelPlayingContextPivotsPicker& picker)
{
    std::string names;
    for (const LevelPlayingContextPivot& entry : picker.pivotContexts)
        names += entry.pivot->IsActive() ? entry.pivot->Name() : "";
    return names;
}

/// Switched off, so that its fields can be set first.
template <class T> T& Asleep()
{
    SceneObject& object = Scene::Create("Look");
    object.SetActive(false);
    return object.AddComponent<T>();
}

} // namespace

TEST(PlayingContextLooks, APickerTakesTheFullMatchElseTheNearestElseTheFirst)
{
    const Engine::TestHost host;
    auto& picker = Asleep<LevelPlayingContextPivotsPicker>();
    // The order counts: A is the fallback because it is first, and among equally good partial
    // matches the later entry wins.
    picker.pivotContexts = {
        {{"normal", "Normal", ""}, Scene::Create("A")},
        {{"normal", "Bonus", "Hard"}, Scene::Create("B")},
        {{"", "Bonus", ""}, Scene::Create("C")},
        {{"", "", "Easy"}, Scene::Create("D")},
        {{"", "", ""}, Scene::Create("E")},
    };
    // The picker chooses as it wakes up, which is why its entries had to be there before.
    picker.GetSceneObject().SetActive(true);
    EXPECT_EQ(ShownBy(picker), "E") << "Without the service the context is any.any.any";

    // Bonus with Hard has no full match, so without partial matches the first entry, A, is shown.
    // With them B has two parts in common and C only one. Bonus with Easy has one in common with
    // both C and D, and D is later. Other with Other contradicts A to D, which leaves E.
    const struct {
        const char* type;
        const char* difficulty;
        bool usesPartial;
        const char* shown;
    } cases[] = {
        {"Bonus", "", false, "C"}, {"Bonus", "Hard", false, "A"},
        {"Bonus", "Hard", true, "B"}, // two in common beat one that comes later
        {"Bonus", "Easy", true, "D"}, // of equals the later
        {"Other", "Other", true, "E"}, // nothing in common, but nothing against it
    };
    for (const auto& [type, difficulty, usesPartial, shown] : cases) {
        picker.usePartialMatchAsDefault = usesPartial;
        picker.OnLevelPlayingContextChanged({"", type, difficulty});
        EXPECT_EQ(ShownBy(picker), shown) << type << " " << difficulty;
    }
}

TEST(PlayingContextLooks, SwappersKeepWhatTheyHaveWhenNothingFits)
{
    const Engine::TestHost host;
    auto& sprites = Asleep<LevelPlayingContextSpritesSwapper>();
    sprites.icon = sprites.GetSceneObject().AddComponent<Engine::Image>();
    sprites.spriteContexts = {{{"", "Bonus", "Hard"}, MakeRef<Engine::Sprite>()}};
    auto& materials = Asleep<LevelPlayingContextMaterialSwapper>();
    materials.meshRenderer = materials.GetSceneObject().AddComponent<Engine::MeshDrawer>();
    materials.materialContexts = {{{"", "Bonus", "Hard"}, {MakeRef<Engine::Material>()}}};

    // The steps build on each other. Normal fits no entry and changes nothing at first; Bonus
    // swaps; the second Normal fits nothing again, so the swapped looks stay.
    for (const auto& [type, isSwapped] : {std::pair{"Normal", false}, {"Bonus", true}, {"Normal", true}}) {
        sprites.OnLevelPlayingContextChanged({"", type, "Hard"});
        materials.OnLevelPlayingContextChanged({"", type, "Hard"});
        EXPECT_EQ(sprites.icon->GetSprite() == sprites.spriteContexts[0].sprite, isSwapped) << type;
        EXPECT_EQ(materials.meshRenderer->SharedMaterials() == materials.materialContexts[0].materials, isSwapped);
    }
}

TEST(PlayingContextLooks, TheMainScreenShowsTheNextLevelsKindBeforeItIsUncovered)
{
    BootedGame game;
    game.StartAtLevel(4);
    const auto expectLooks = [&game](const char* button, const std::string& icon, const char* lawn) {
        SCOPED_TRACE(button);
        // Only the picker is waited for. The icon and the lawn are read right after it and must be
        // right by then.
        EXPECT_EQ(ShownBy(*game.WaitFor<LevelPlayingContextPivotsPicker>()), button);
        EXPECT_EQ(game.Shown<LevelPlayingContextSpritesSwapper>()->icon->GetSprite(),
            Engine::Resources::Load<Engine::Sprite>("Interface/Icons/" + icon));
        const auto island = game.Shown<LevelPlayingContextMaterialSwapper>()->meshRenderer;
        EXPECT_EQ(island->SharedMaterials().front()->Name(), lawn);
    };
    expectLooks("Normal", "Play", "Ground");
    const struct {
        int levelNumber;
        const char* button;
        const char* icon;
        const char* lawn;
    } cases[] = {{7, "Hard", "Skull", "HardGround"}, {9, "SuperHard", "HornedSkull", "SuperHardGround"},
        {6, "Bonus", "Coins", "BonusGround"}};
    for (const auto& [number, button, icon, lawn] : cases) {
        game.Tap("Play");
        game.WaitForLevel();
        // Set while a level is open, so the main screen has to pick up the new number when the
        // player returns to it. Each round ends there, where the next can tap Play again.
        game.Progression()->SetNextLevelToPlay(number);
        game.QuitLevel();
        expectLooks(button, icon, lawn);
    }
}
