/*
 * Tests what a level takes from the inventory and what it gives back: the life, the coins of a win
 * and the boosters chosen before the start. The first tests call the level's payment classes
 * directly on the fixture's inventory. The PreGameBoosters tests go the longer way, where a click
 * on the button reaches PreGameBoosterButtons, which changes the selection or opens an offer, and
 * the inventory is charged only when the selection is consumed. Small fakes supply the goals, the
 * boosters and the offers.
 */
#include "engine/scene/Scene.h"
#include "level/boosters/Boosters.h"
#include "level/goals/ILevelGoals.h"
#include "level/goals/LevelGoal.h"
#include "level/runner/LevelLife.h"
#include "level/runner/LevelPreGameBoosters.h"
#include "level/runner/LevelTypeCompletedResolver.h"
#include "level/runner/PreGameBoosterButtons.h"
#include "meta/hud/PreGameBoosterButton.h"
#include "meta/levelflow/RefillBoosterViewController.h"
#include "tests/support/EmptyLevelServices.h"
#include "tests/support/InventoryFixture.h"

using namespace Client::Quarlow;
using Engine::Handle;
using Engine::MakeRef;
using Engine::Ref;
using KorvaneModules::Quarlow::BoosterType;
using KorvaneModules::Quarlow::IBooster;

namespace {

using LevelPayments = InventoryFixture;

// Two goals with amounts of 30 and 5 that are never completed, so a reward of 35 can only come
// from adding up the amounts. Both events are the same one, and nothing here raises it.
class PointGoals final : public ILevelGoals {
public:
    using GoalEvent = Engine::Event<KorvaneModules::Quarlow::IElement&, const std::string&>;

    GoalEvent& GoalCollected() override { return never; }
    GoalEvent& GoalCompleted() override { return never; }
    const std::vector<Ref<LevelGoal>>& Goals() const override { return goals; }
    Ref<LevelGoal> GetGoal(std::string_view) const override { return nullptr; }
    bool IsAllGoalsCompleted() override { return false; }

private:
    std::vector<Ref<LevelGoal>> goals{MakeRef<LevelGoal>("Points", 30), MakeRef<LevelGoal>("More", 5)};
    GoalEvent never;
};

class Services final : public EmptyLevelServices {
public:
    ILevelGoals& LevelGoals() override { return goals; }

private:
    PointGoals goals;
};

class Booster final : public IBooster {
public:
    Booster(std::string id, BoosterType type, bool isUnlocked)
        : id(std::move(id))
        , type(type)
        , isUnlocked(isUnlocked)
    {
    }
    BoosterType Type() const override { return type; }
    const std::string& Id() const override { return id; }
    const std::string& Name() const override { return id; }
    bool IsUnlocked() const override { return isUnlocked; }
    int Cost() const override { return 1; }
    int PurchaseAmount() const override { return 1; }

private:
    const std::string id;
    const BoosterType type;
    const bool isUnlocked;
};

// Covers the cases the selection has to tell apart: Big and Long can be chosen, Magnet belongs
// into the level and Late is locked.
class Shelf final : public KorvaneModules::Quarlow::IBoosterProvider {
public:
    std::vector<Ref<IBooster>> GetBoosters() override
    {
        return {MakeRef<Booster>("Big", BoosterType::PreGame, true),
            MakeRef<Booster>("Magnet", BoosterType::InGame, true), MakeRef<Booster>("Long", BoosterType::PreGame, true),
            MakeRef<Booster>("Late", BoosterType::PreGame, false)};
    }
    Ref<IBooster> GetBoosterById(std::string_view) override { return nullptr; }
};

/// Stays open for a frame. The player buys two, or none.
class Offer final : public Client::ViewControllers::RefillBoosterViewController {
public:
    Offer(Ref<KorvaneModules::InventoryItems::IInventory> inventory, bool isAccepted)
        : inventory(std::move(inventory))
        , isAccepted(isAccepted)
    {
    }
    void SetBoosterToPurchase(const std::string& boosterId, std::string) override { booster = boosterId; }
    Client::ViewControllers::RefillBoosterResult Result() const override { return {}; }
    // The frame of waiting lets a test see the purchase while it runs. Result is the same default
    // value whether the player buys or not, so acceptance shows only in the stock.
    Fibers::Routine ShowUntilResolved() override
    {
        co_yield Fibers::NextFrame;
        if (isAccepted)
            inventory->Add(booster, 2, "Test");
    }

private:
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
    const bool isAccepted;
    std::string booster;
};

class Offers final : public KorvaneModules::ViewControllers::IViewControllerFactory {
public:
    explicit Offers(Ref<KorvaneModules::InventoryItems::IInventory> inventory)
        : inventory(std::move(inventory))
    {
    }
    // Copied into each offer as it is made: set it before the press that opens the offer, as a
    // later change doesn't reach that one.
    bool areAccepted = false;
    int made = 0;

protected:
    // Makes an Offer whatever type is asked for, so the count covers every view requested here.
    Ref<KorvaneModules::ViewControllers::IViewController> Create(Engine::TypeId) override
    {
        ++made;
        return MakeRef<Offer>(inventory, areAccepted);
    }

private:
    const Ref<KorvaneModules::InventoryItems::IInventory> inventory;
};

/// Has nothing to show.
class Button final : public Client::PreGameBoosterButton {
public:
    void Created() override { }
    void UpdateVisualButtonState() override { ++updates; }
    int updates = 0;
};

class PreGameBoosters : public InventoryFixture {
protected:
    // The one button serves all boosters, since the click itself carries the booster that is
    // meant.
    void Press(const std::string& id) const { button->Clicked().Raise(boosters->GetBooster(id)); }

    // The order of these members matters. Each is built from those above it: the boosters from the
    // shelf, the selection from boosters and offers, the buttons from selection and button.
    Shelf shelf;
    Ref<KorvaneModules::Quarlow::Boosters> boosters = MakeRef<KorvaneModules::Quarlow::Boosters>(shelf);
    Ref<Offers> offers = MakeRef<Offers>(inventory);
    Ref<ILevelPreGameBoosters> selection = LevelPreGameBoostersSystem(inventory, boosters, offers).levelPreGameBoosters;
    Handle<Button> button = Engine::Scene::Create("Button").AddComponent<Button>();
    PreGameBoosterButtons buttons{selection, {button}, "Test"};
};

} // namespace

// The cases fix the order of payment. Running unlimited time takes nothing, then a life from the
// stock goes before a token: 5 lives and 1 token become 4 and 1, while 0 lives and 2 tokens become
// 0 and 1. With nothing at all, nothing is taken and nothing comes back.
TEST_F(LevelPayments, AWinGivesBackJustWhatTheStartTook)
{
    const struct {
        int stock;
        int tokens;
        int unlimitedSeconds;
        int stockInLevel;
        int tokensInLevel;
    } cases[] = {
        {5, 1, 60, 5, 1},
        {0, 0, 60, 0, 0},
        {5, 1, 0, 4, 1},
        {0, 2, 0, 0, 1},
        {0, 0, 0, 0, 0},
    };
    for (const auto& [stock, tokens, seconds, stockInLevel, tokensInLevel] : cases) {
        Hold("Life", stock);
        Hold("Life_FreeToken", tokens);
        if (seconds > 0)
            inventory->AddUnlimitedSeconds("Life", seconds, "Test");
        // A new one for each case, because it remembers what it took.
        LevelLife life;
        life.Consume(*inventory);
        EXPECT_EQ(inventory->GetAmount("Life"), stockInLevel) << stock << " " << tokens << " " << seconds;
        EXPECT_EQ(inventory->GetAmount("Life_FreeToken"), tokensInLevel) << stock << " " << tokens << " " << seconds;
        // Return must go by what Consume took and not ask again whether time is unlimited, or the
        // first case would end with 6 lives. The step also keeps the 60 seconds out of the next
        // case.
        host.Step(120.0f); // Unlimited time runs out during the level.
        life.Return(*inventory);
        // The second call has to change nothing: 4 lives become 5 with the first and stay 5.
        life.Return(*inventory);
        EXPECT_EQ(inventory->GetAmount("Life"), stock) << stock << " " << tokens << " " << seconds;
        EXPECT_EQ(inventory->GetAmount("Life_FreeToken"), tokens) << stock << " " << tokens << " " << seconds;
    }
}

TEST_F(LevelPayments, AWinGivesTheLifeBackThoughThereAreMoreThanTheLimit)
{
    using KorvaneModules::InventoryItems::InventoryItemsConfig;
    // The life goes from 8 to 7 and back to 8, although 7 is already over the limit of 5. A return
    // that kept to the limit would lose it.
    configuration->Change<InventoryItemsConfig>().ItemLimits = {{"Life", 5}};
    Hold("Life", 8);
    LevelLife life;
    life.Consume(*inventory);
    life.Return(*inventory);
    EXPECT_EQ(inventory->GetAmount("Life"), 8);
}

TEST_F(LevelPayments, AWonLevelBringsCoins)
{
    Services services;
    // A bonus level pays the sum of its goals, 30 + 5. The type is compared to the letter, so
    // "bonus" gets the usual 20.
    const struct {
        const char* levelType;
        int coins;
    } cases[] = {{"Normal", 20}, {"Bonus", 35}, {"bonus", 20}};
    for (const auto& [levelType, coins] : cases) {
        Hold("Coin", 100);
        const auto reminder = LevelTypeCompletedResolverFactory::Create(levelType)->Resolve(*inventory, services);
        EXPECT_EQ(inventory->GetAmount("Coin"), 100 + coins) << levelType;
        // The reminder has to name the same amount that went into the inventory, as it is what
        // gets shown later.
        EXPECT_EQ(reminder->Rewards().at(0).ItemId, "Coin");
        EXPECT_EQ(reminder->Rewards().at(0).Amount, coins) << levelType;
    }
}

TEST_F(PreGameBoosters, ArePaidForAsTheyWereSelected)
{
    Hold("Big", 3);
    Hold("Long", 3);
    Hold("Long_FreeToken", 1);
    Hold("Late", 3);
    inventory->AddUnlimitedSeconds("Late", 60, "Test");
    for (const auto& booster : selection->GetAvailablePreGameBoostersForLevel(nullptr)) {
        // Long is selected here by its token and Late by its unlimited time; Big has neither and
        // waits for the next call. That call must leave the first two as they are, or they would
        // be paid for from the stock.
        selection->SetAsSelectedIfUnlimitedOrFree(booster->Id());
        selection->SetAsSelected(booster->Id());
    }
    host.Step(120.0f); // The pass ends before the level starts.
    // They come in the order of selection, which is that of the shelf. Magnet is missing because
    // it isn't a booster for before the level.
    EXPECT_EQ(selection->GetAndConsumeBoosters("Test"), (std::vector<std::string>{"Big", "Long", "Late"}));
    EXPECT_EQ(inventory->GetAmount("Big"), 2);
    EXPECT_EQ(inventory->GetAmount("Long"), 3);
    EXPECT_EQ(inventory->GetAmount("Long_FreeToken"), 0);
    EXPECT_EQ(inventory->GetAmount("Late"), 3);
    EXPECT_FALSE(selection->BoosterReadyToConsume("Big"));
}

TEST_F(PreGameBoosters, TakeAFreeOneAndNothingWhileAPassRunsThoughEitherHasComeAfterTheirSelection)
{
    Hold("Big", 3);
    const auto select = [this] { selection->SetAsSelected("Big"); };
    const auto start = [this] {
        EXPECT_EQ(selection->GetAndConsumeBoosters("Test"), std::vector<std::string>{"Big"});
        EXPECT_EQ(inventory->GetAmount("Big"), 3);
    };
    // Selected as one to be paid for, yet the token that comes afterwards is used in place of the
    // stock. So a better way to pay counts whether it was there at the selection or only at the
    // start.
    select();
    inventory->AddFreeTokens("Big", 1, "Test");
    start();
    EXPECT_FALSE(inventory->HasFreeToken("Big"));

    // Consuming has emptied the selection, so Big has to be chosen again.
    select();
    inventory->AddUnlimitedSeconds("Big", 60, "Test");
    start();
}

TEST_F(PreGameBoosters, AreChosenAndTakenBackByTheirButtons)
{
    Hold("Big", 1);
    Hold("Late", 1);
    Press("Big");
    EXPECT_TRUE(selection->IsAlreadySelected("Big"));
    Press("Big");
    EXPECT_FALSE(selection->IsAlreadySelected("Big"));
    EXPECT_EQ(button->updates, 2);
    // One is in stock, so it is the lock that refuses the press and not a lack of boosters.
    Press("Late");
    EXPECT_FALSE(selection->IsAlreadySelected("Late")) << "It is locked";

    inventory->AddFreeTokens("Big", 1, "Test");
    selection->SetAsSelectedIfUnlimitedOrFree("Big");
    Press("Big");
    EXPECT_TRUE(selection->IsAlreadySelected("Big")) << "What is free can't be taken back";
}

TEST_F(PreGameBoosters, AreOfferedOneAtATimeWhenThereIsNone)
{
    Press("Big");
    // The first offer is still open in this frame, so the press is dropped: no second offer is
    // made, nor is one queued for later.
    Press("Long");
    EXPECT_EQ(offers->made, 1);
    EXPECT_TRUE(buttons.IsRunningPurchase());
    host.Run(0.1f);
    EXPECT_FALSE(buttons.IsRunningPurchase());
    EXPECT_FALSE(selection->IsAlreadySelected("Big"));

    offers->areAccepted = true;
    Press("Long");
    // The purchase has to finish without its button. Whatever runs after the offer must not rely
    // on the button still being there.
    Engine::Scene::Destroy(button); // The view goes while the offer is open.
    host.Run(0.1f);
    EXPECT_TRUE(selection->IsAlreadySelected("Long"));
}
