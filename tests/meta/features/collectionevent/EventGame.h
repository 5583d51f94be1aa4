#pragma once

#include "economy/inventory/IInventory.h"
#include "engine/core/Clock.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "level/progression/LevelProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/internal/CollectionEventPanel.h"
#include "meta/features/collectionevent/internal/CollectionEventProgression.h"
#include "meta/mainflow/MainView.h"
#include "tests/support/PlayedGame.h"

#include <array>
#include <fmt/format.h>
#include <gmock/gmock.h>

/// The whole game with small levels, and a collection event of the test's own.
class EventGame : public PlayedGame, public testing::Test {
protected:
    /// Entry, step, amount.
    using Place = std::array<int, 3>;

    /// Neither a win streak nor the completionist has begun there.
    static constexpr int OpenLevel = 6;
    static constexpr const char* Eggs = R"({"id":"GoldenEgg","d":27.5,"a":7,"r":[)"
                                        R"({"a":3,"i":"Coin","ra":50},{"a":5,"i":"Magnet","ra":2},)"
                                        R"({"a":10,"i":"Life_Unlimited","ra":5400}]})";
    static constexpr const char* Diamonds = R"({"id":"Diamond","d":0.5,"a":2,"r":[{"a":4,"i":"Coin","ra":70}]})";

    static std::string Module(const std::string& entries, int unlockLevel = OpenLevel - 1, bool isEnabled = true)
    {
        return fmt::format(R"({{"e":{},"ul":{},"br":[{}]}})", isEnabled, unlockLevel, entries);
    }
    static std::string BothEntries() { return fmt::format("{},{}", Eggs, Diamonds); }

    /// The module is read at a start, so this ends the run in which it came.
    void Download(const std::string& module)
    {
        if (!isRunning)
            Start();
        Configure(fmt::format(R"({{"Version":{},"CollectionEvent":{}}})", ++version, module));
        if (!isRunning)
            FinishBoot();
        Close();
    }
    void Arrive(int levelNumber = OpenLevel, const SmallLevel& level = {})
    {
        if (version == 1)
            Download(Module(BothEntries()));
        Open(level, levelNumber);
        isRunning = true;
        host.Run(1.0f);
    }
    void Close()
    {
        Quit();
        isRunning = false;
    }
    void PassHours(double hours) { host.LetTimePass(hours * 3600); }

    Client::Progression::CollectionEventProgression& Progress() const
    {
        return dynamic_cast<Client::Progression::CollectionEventProgression&>(
            *Get<Client::Progression::ICollectionEventProgression>());
    }
    Place Stored() const
    {
        return {
            Progress().CurrentEventEntryIndex(), Progress().CurrentRewardIndex(), Progress().CurrentAmountCollected()};
    }
    bool IsActive() const { return Get<Client::ICollectionEventInfo>()->IsEventActive(); }
    static Client::CollectionEventPanel& Panel() { return *Shown<Client::CollectionEventPanel>(); }

    /// As if they had fallen in.
    void Swallow(const std::string& id, int count) const
    {
        for (int i = 0; i < count; ++i)
            Level().World().CollectElement(**Level().World().Elements().ActiveElementsById().At(id).begin());
    }
    /// Up to the frame in which the main view is there again, still covered.
    void WinWith(int eggs)
    {
        Play();
        Swallow("GoldenEgg", eggs);
        WinLevel();
        WaitForView(View::Main);
    }

private:
    int version = 1;
    bool isRunning = false;
};
