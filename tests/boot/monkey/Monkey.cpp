/*
 * Plays the game in rounds of mischief, an occasional restart and one errand from a shuffled list.
 * Errands steer by what is on the screen: FindTheWay and Open look at the views and buttons, tap
 * once, wait some frames and look again, until the goal is reached or the tries run out.
 * Expectations that fail go to Require. SettleUp belongs after the rounds: it finds a level that
 * obeys, calms the service, restarts, and then waits for the ledger to find no more disagreement.
 */
#include "tests/boot/monkey/Monkey.h"

#include "content/authoring/Prey.h"
#include "content/authoring/TouchPilot.h"
#include "economy/inventory/IInventory.h"
#include "engine/core/Clock.h"
#include "engine/device/Alert.h"
#include "engine/store/AppStore.h"
#include "engine/testing/ObjectOrders.h"
#include "engine/ui/Button.h"
#include "level/goals/ILevelGoals.h"
#include "level/hole/IHole.h"
#include "level/progression/LevelProgression.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/ILevelTime.h"
#include "level/world/IWorld.h"
#include "meta/features/collectionevent/ICollectionEventProgression.h"
#include "meta/hud/InventoryShopWidget.h"
#include "tests/boot/monkey/Scenery.h"

#include <fmt/ranges.h>

namespace MonkeyPlay {

using Client::Quarlow::TouchPilot;
using Engine::SheetAnswer;

namespace {

// A quarter of a second at 60 frames a second. The limit of 480 taps below makes 480 * 15 = 7200
// frames, which are its two minutes.
constexpr int FramesBetweenTaps = 15;
/// A view that comes by itself takes no press before it has stood for half a second.
constexpr int FramesToRead = 60;
/// Two minutes, which outlast a shop and then a purchase at a mute store.
constexpr int MostTapsOnAWay = 480;
constexpr int FirstLevelFromTheMainScreen = 4;
constexpr float SecondsForALife = 1800.0f;
constexpr Engine::Vector2 Corner = {5.0f, 5.0f};

constexpr std::array Creatures = {"Bird", "Duck", "Duckling", "Bean", "Lizard", "Frog", "Butterfly", "Hare", "Saucer"};
constexpr std::array BoosterButtons = {"TimeFreeze", "Magnet", "TimedSizeIncrease", "GoalCompass"};

} // namespace

// The mischief keeps a reference to the phone, so the phone has to stay declared before it in the
// class.
Monkey::Monkey(uint32_t seed)
    : phone(seed)
    , mischief(phone)
{
}

void Monkey::PlayRound()
{
    if (phone.OneIn(3))
        mischief.UpsetTheService();
    // One round in three has at most 3 pranks, the others up to 59, so an errand also starts from
    // a game that is nearly undisturbed.
    for (int left = phone.OneIn(3) ? phone.Below(4) : phone.Below(60); left > 0; --left)
        mischief.DoSomething();
    if (phone.OneIn(8)) {
        phone.OneIn(4) ? phone.Quit() : phone.Kill();
        // The first factor is 0 or 1: half of the restarts are followed by no mischief at all, and
        // the errand meets the new run as it comes up.
        for (int left = phone.Below(2) * phone.Below(30); left > 0; --left)
            mischief.DoSomething();
    }
    // Errands need free hands: a finger or key still held could move the hole while TryToSteer
    // requires it to stand.
    mischief.LetGo();

    // Refilled only when it is empty, so every errand in it has its turn before any starts over;
    // one that is listed twice comes twice. Features are asked for only here, so a player who
    // gains them waits for the next refill to get the last four errands.
    if (errandsLeft.empty()) {
        errandsLeft = {&Monkey::WinLevels, &Monkey::WinLevels, &Monkey::LoseALevel, &Monkey::RetryALostLevel,
            &Monkey::RetryALostLevel, &Monkey::BuyBoosters, &Monkey::BuyLives, &Monkey::BuyInTheShop,
            &Monkey::BuyInTheShop};
        if (phone.HasEveryFeature())
            errandsLeft.insert(errandsLeft.end(),
                {&Monkey::ClaimAReward, &Monkey::ReplayALevel, &Monkey::LookAtTheEvent,
                    &Monkey::StartWithAClockThatIsBehind});
    }
    // Swapping the chosen errand to the back lets pop_back remove it without moving the others.
    // Their order doesn't matter, as the next one is drawn at random too.
    std::swap(errandsLeft[phone.Below(errandsLeft.size())], errandsLeft.back());
    (this->*errandsLeft.back())();
    errandsLeft.pop_back();
}

void Monkey::SettleUp()
{
    mischief.LetGo();
    GoToALevelThatObeys();
    mischief.CalmTheService();
    phone.Quit(); // Pools that were refused wait for a start.
    // Looks up to eleven times, 180 frames apart. A disagreement is forgiven for tries 0 to 9 and
    // fails at 10, so store and collector get time to catch up.
    for (int tries = 0;; ++tries) {
        phone.Wait(180);
        const std::string disagreement = phone.ledger.Disagreement();
        if (disagreement.empty())
            return;
        Require(tries < 10, "all is settled, but " + disagreement);
        if (!GoToTheMainScreen()) // A device that has failed to register tries again there.
            WinLevels();
    }
}

void Monkey::WinLevels()
{
    GoToALevelThatObeys();
    for (int left = 1 + phone.Below(2); left > 0; --left) {
        // GoToALevelThatObeys leaves the level paused; "Resume" among the buttons of GoToALevel
        // leads back into it.
        GoToALevel();
        PlayALittle();
        Win();
    }
}

void Monkey::LoseALevel()
{
    GoToALevel();
    phone.game.Level().Time().Clear();
    if (phone.OneIn(2)) { // Who steers by short swipes goes on with that for a moment.
        for (int left = phone.Below(30); left > 0; --left) {
            phone.TapAt({phone.AnyButton()});
            phone.Wait(phone.Below(4));
        }
        return;
    }
    if (Open("", "Buy") && !phone.OneIn(3))
        phone.TapFirstOf({"Buy"}); // Without the coins that leads to the shop.
}

void Monkey::RetryALostLevel()
{
    GoToALevel();
    phone.game.Level().Time().Clear();
    // Presses "Exit" on whatever comes up after the loss until "Retry" is shown. When it doesn't
    // come, the errand ends here.
    if (!Open("Exit", "Retry"))
        return;
    if (!phone.OneIn(3))
        mischief.news.Arrive();
    if (phone.OneIn(3))
        phone.BecomePoor();
    phone.TapFirstOf({"Retry"});
    phone.Wait(FramesBetweenTaps); // Whoever presses "Exit" while the view leaves hasn't turned the retry down.
    if (phone.OneIn(2))
        mischief.news.Arrive();
    GoToALevel();
    PlayALittle();
    Win();
}

void Monkey::BuyBoosters()
{
    GoToALevel();
    const std::string booster = phone.AnyOf(BoosterButtons);
    if (phone.OneIn(2))
        phone.BecomePoor();
    if (!Open(booster, "Buy"))
        return;
    phone.TapFirstOf({"Buy"});
    BuyWhatIsOffered();
    TapOnImpatiently();
}

void Monkey::BuyLives()
{
    // A player who is too early for the main screen wins levels instead, which brings the errand
    // closer for a later round.
    if (!GoToTheMainScreen())
        return WinLevels();
    phone.BecomePoor();
    if (!Open(phone.OneIn(2) ? "Play" : "Lives", "Buy"))
        return;
    phone.TapFirstOf({"Buy"});
    if (!phone.OneIn(4))
        BuyWhatIsOffered();
    TapOnImpatiently();
    CheckCounter();
}

void Monkey::BuyInTheShop()
{
    if (!GoToTheMainScreen())
        return WinLevels();
    const bool hasGift = phone.OneIn(3);
    // The gift may be published before the shop opens and once more while it is open, so the offer
    // can also change under the player's eyes.
    if (hasGift)
        mischief.news.PublishGift();
    if (!Open("Shop", "Buy"))
        return;
    if (phone.OneIn(2) && phone.TapFirstOf({"More"}))
        phone.Wait(30);
    if (phone.OneIn(3))
        mischief.UpsetTheService();
    if (hasGift && phone.OneIn(2))
        mischief.news.PublishGift();
    BuyWhatIsOffered();
    if (phone.OneIn(4)) {
        phone.Wait(phone.Below(5)); // before the money is taken, before the goods come, before they are confirmed
        phone.Kill();
    }
}

void Monkey::BuyWhatIsOffered()
{
    // Taps any "Buy" that is shown until the store's sheet comes up, for at most 12 * 15 = 180
    // frames. Without a sheet AnswerTheSheet does nothing.
    for (int tries = 0; tries < 12 && !Engine::Alert::Front(); ++tries) {
        if (const auto offers = Phone::ShownButtons({"Buy"}); !offers.empty())
            phone.TapAt({phone.AnyOf(offers)});
        phone.Wait(FramesBetweenTaps);
    }
    AnswerTheSheet();
}

/// While the coins fly in, some press again, some leave, and some put the phone away.
void Monkey::TapOnImpatiently()
{
    // 5 * 1800 s are two and a half hours. The taps below follow all the same, on whatever is
    // shown after the return.
    if (phone.OneIn(6))
        phone.StayAway(5.0f * SecondsForALife);
    for (int left = phone.Below(12); left > 0; --left) {
        phone.TapFirstOf({phone.OneIn(3) ? "Exit" : "Buy"});
        phone.Wait(phone.Below(20));
    }
}

/// When nothing flies any more, the main screen shows what the player owns.
void Monkey::CheckCounter()
{
    GoToTheMainScreen();
    phone.Wait(240);
    // Compares only when the main view stands alone. If anything else is open, the check is passed
    // over and doesn't fail.
    if (Phone::ShownViews() != std::multiset<std::string>{"MainView"})
        return;
    for (const auto& counter : FindActive<Client::Quarlow::InventoryShopWidget>()) {
        Require(counter->InventoryId() != "Coin" || counter->AmountDisplayed() == phone.game.Coins(),
            fmt::format("the counter shows the {} coins of the player, not {}", phone.game.Coins(),
                counter->AmountDisplayed()));
    }
}

void Monkey::ClaimAReward()
{
    GoToTheMainScreen();
    // Open has just seen a "Claim", and no frame has passed since, so the list has a front.
    if (Open("Medals", "Claim"))
        phone.TapAt({Phone::ShownButtons({"Claim"}).front()});
}

void Monkey::ReplayALevel()
{
    GoToTheMainScreen();
    if (phone.OneIn(3)) // with two thumbs
        phone.TapAt(Phone::ShownButtons({"Play", "Medals"}));
    // Each step waits for the button that the next one needs: "Medals" brings "Replay", that
    // brings "Start", and GoToALevel presses "Start".
    if (!Open("Medals", "Replay") || !Open("Replay", "Start"))
        return;
    GoToALevel();
    PlayALittle();
    Win();
}

void Monkey::LookAtTheEvent()
{
    GoToTheMainScreen();
    if (Open("Hunt", "Info") && phone.OneIn(2))
        phone.TapFirstOf({"Info"});
}

/// For one run, and then it is right again: that takes nothing, and gives nothing.
void Monkey::StartWithAClockThatIsBehind()
{
    const auto huntAndPass = [this] {
        phone.Quit(); // An entry whose time is over ends on the first main screen of a run.
        GoToTheMainScreen();
        const auto hunt = phone.game.Get<Client::Progression::ICollectionEventProgression>();
        return std::pair(
            std::tuple(hunt->CurrentEventEntryIndex(), hunt->CurrentRewardIndex(), hunt->CurrentAmountCollected()),
            phone.game.Inventory()->UnlimitedSecondsLeft("Life"));
    };
    // Turns the clock relative to its present time. Going back by 3 days and then forward by 3
    // cancels out, and the time played in between is kept.
    const auto turnClock = [this](int days) {
        phone.game.host.SetUtcTicks(Engine::Clock::UtcTicks() + days * 86'400 * Engine::Clock::TicksPerSecond);
    };
    if (!GoToTheMainScreen())
        return WinLevels();
    const auto [hunt, pass] = huntAndPass();
    const int days = 1 + phone.Below(9);
    turnClock(-days);
    // The result isn't needed: the call is there for the restart and the visit to the main screen
    // while the clock is wrong.
    huntAndPass();
    turnClock(days);
    const auto [huntNow, passNow] = huntAndPass();

    // Unlimited lives run on during the restarts, so they may lose up to this much but never gain.
    // From 1000 s anything from 700 to 1000 is right; from 100 s anything from 0 to 100.
    constexpr int secondsOnTheWay = 300;
    const std::string clock = fmt::format("a clock that was {} days behind for a while changes nothing: ", days);
    Require(huntNow == hunt, clock + fmt::format("the treasure hunt was at {}, and is at {}", hunt, huntNow));
    Require(passNow <= pass && passNow >= std::max(pass - secondsOnTheWay, 0),
        clock + fmt::format("unlimited lives had {} s, and have {} s", pass, passNow));
    ++phone.reached["clock that was behind"];
}

void Monkey::PlayALittle()
{
    std::set<std::string> met;
    for (const auto& element : phone.game.Level().World().Elements().IterateElements()) {
        // Goes by the end of the id, so a "Duckling" isn't taken for a "Duck" as well. The set
        // counts a creature once per level, however many there are.
        for (const std::string creature : Creatures) {
            if (element->Id().ends_with(creature) && !element->Id().starts_with("Giant"))
                met.insert(creature);
        }
    }
    for (const std::string& creature : met)
        ++phone.reached["level with " + creature];

    TouchPilot pilot;
    for (int left = phone.Below(300); left > 0 && pilot.Steer(); --left)
        phone.Step();
    // The extra frame lets the game notice that the finger is up before a booster is tapped.
    pilot.LetGo();
    phone.Step();
    if (phone.OneIn(3) && Phone::IsPlayable())
        phone.TapFirstOf({phone.AnyOf(BoosterButtons)});
}

/// As a rule with all that a medal and the collection event ask for.
void Monkey::Win()
{
    if (!Phone::IsPlayable())
        return;
    auto& level = phone.game.Level();
    // Two times in three all prey but the bombs is collected, otherwise just what the goals name.
    const bool takesAll = !phone.OneIn(3);
    for (const auto& element : level.World().Elements().IterateElements()) {
        if (element && element->Id() != "Bomb" && Client::Quarlow::Prey::Of(*element)
            && (takesAll || level.LevelGoals().GetGoal(element->Id())))
            level.World().CollectElement(*element);
    }
    // Such a level is ended through its clock, as GoToTheMainScreen does it too.
    if (level.GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus)
        level.Time().Clear();
    phone.Wait(2 + phone.Below(120));
}

void Monkey::GoToALevel()
{
    FindTheWay(Phone::IsPlayable, {"Close", "Done", "Understood", "Ok", "Resume", "Exit", "Start", "Play"});
}

void Monkey::GoToALevelThatObeys()
{
    // A level may end under the player's hands; then the next one has to do.
    for (int tries = 0; tries < 4; ++tries) {
        GoToALevel();
        if (TryToSteer())
            return;
    }
    Require(false, "a level goes on for a while");
}

bool Monkey::GoToTheMainScreen()
{
    if (phone.game.Progression()->MainLevelNumber() < FirstLevelFromTheMainScreen)
        return false;
    // This condition also acts: whenever FindTheWay asks it during a bonus level, it runs down the
    // clock, and the following turns deal with the views that come then.
    const auto isThere = [this] {
        if (Phone::IsPlayable() && phone.game.Level().GetLevelType() == KorvaneModules::Quarlow::LevelType::Bonus)
            phone.game.Level().Time().Clear(); // There is no other way out.
        return Phone::ShownViews() == std::multiset<std::string>{"MainView"} && !Engine::Alert::Front();
    };
    FindTheWay(isThere, {"Close", "Done", "Understood", "Ok", "Back", "Pause", "Quit", "Exit", "Resume"});
    return true;
}

void Monkey::FindTheWay(const std::function<bool()>& isThere, const std::vector<std::string>& buttons)
{
    // One tap per turn, and the screen is read afresh each time. The order of the cases matters: a
    // sheet is answered before anything else is tried, and a button that the game asks for counts
    // only while no view is open.
    for (int taps = 0; !isThere(); ++taps) {
        const std::multiset<std::string> views = Phone::ShownViews();
        Require(taps < MostTapsOnAWay, fmt::format("there is a way on from {} by {}", views, buttons));
        const auto askedFor = TouchPilot::ButtonAskedFor();
        if (Engine::Alert::Front()) {
            AnswerTheSheet();
        } else if (askedFor && views.empty()) {
            phone.TapAt({Engine::MiddleOnScreen(askedFor->GetSceneObject()).value_or(Corner)});
        } else if (views.contains("TutorialOverlayView")) {
            // Even turns tap the corner, odd ones any button, since an overlay may wait for
            // either.
            phone.TapAt({taps % 2 == 0 ? Corner : phone.AnyButton()});
        } else if (views.contains("LivesView") && !phone.game.Inventory()->IsEligibleForUse("Life")
            && taps / 2 % 2 == 0) {
            // The turns go in pairs: 0 and 1 come here, 2 and 3 try the ordinary buttons, 4 and 5
            // come here again. With 1200 coins lives are bought, but only up to turn 39; after
            // that, or without the coins, the player stays away for half an hour at a time.
            if (phone.game.Inventory()->HasEnough("Coin", 1200) && taps < 40)
                phone.TapFirstOf({"Buy"});
            else
                phone.StayAway(SecondsForALife);
        } else if (views.contains("MainLevelCompletedView") || !phone.TapFirstOf(buttons)) {
            // On the view of a completed level the buttons aren't even tried. Elsewhere the corner
            // is the last resort, when none of them could be tapped.
            phone.TapAt({Corner});
        }
        phone.Wait(FramesBetweenTaps);
    }
}

bool Monkey::TryToSteer()
{
    const auto position = [this] { return phone.game.Level().Hole().WorldPosition(); };
    // A level that ends meanwhile counts as not moving, so callers have to ask IsPlayable before
    // they blame the steering.
    const auto moves = [&](int frames) {
        const Engine::Vector3 before = position();
        phone.Wait(frames);
        return Phone::IsPlayable() && (position() - before).Length() > 0.01f;
    };
    phone.Wait(30);
    if (!Phone::IsPlayable())
        return false;
    Require(!moves(3), "the hole stands when nothing is held");

    bool hasMoved = false;
    // Swipes from the middle to (370, 600) and then to (170, 400). One of the two has to move the
    // hole, so a wall on one side is no failure.
    for (const float way : {100.0f, -100.0f}) { // It may stand at a wall.
        phone.Touch(0, {270, 500});
        phone.Step();
        phone.Touch(0, {270 + way, 500 + way});
        hasMoved |= Phone::IsPlayable() && moves(8);
        phone.Lift(0);
        phone.Step();
    }
    // Has to stand before the requirement: a level that ended during the swipes says nothing about
    // whether the hole obeys.
    if (!Phone::IsPlayable())
        return false;
    Require(hasMoved, "the hole obeys a finger");

    const auto timeLeft = [this] { return phone.game.Level().Time().TimeLeftInSeconds(); };
    const float before = timeLeft();
    // Looks every 5 frames until the time left changes. A standing clock is put up with for 11 *
    // 60 = 660 frames, which are eleven seconds.
    for (int frames = 0; Phone::IsPlayable() && timeLeft() == before; frames += 5) {
        Require(frames < 11 * 60, "the clock stands no longer than a time freeze");
        phone.Wait(5);
    }
    if (!Phone::IsPlayable())
        return false;
    // The level stays paused when this returns true, so its clock doesn't run out while the caller
    // goes on.
    phone.TapFirstOf({"Pause"});
    phone.Wait(4);
    Require(!Phone::IsPlayable(), "the pause button works");
    return true;
}

bool Monkey::Open(const std::string& button, const std::string& awaited)
{
    for (int taps = 0; taps < 16; ++taps) {
        // Once the awaited button is there, nothing more is tapped. It is looked for again after
        // the wait, because the view may have gone in the meantime.
        if (!Phone::ShownButtons({awaited}).empty()) {
            phone.Wait(FramesToRead);
            return !Phone::ShownButtons({awaited}).empty();
        }
        // Overlays and "Understood" go first and use up a turn; the button itself is tapped only
        // when neither is in the way. All 16 turns take 240 frames, or four seconds.
        if (Phone::ShownViews().contains("TutorialOverlayView"))
            phone.TapAt({Corner});
        else if (!phone.TapFirstOf({"Understood"}))
            phone.TapFirstOf({button});
        phone.Wait(FramesBetweenTaps);
    }
    return false;
}

void Monkey::AnswerTheSheet()
{
    // Three answers in five buy; paying later and cancelling get one each. The value of the answer
    // serves as the index of the button on the sheet.
    constexpr std::array answers = {
        SheetAnswer::Buy, SheetAnswer::Buy, SheetAnswer::Buy, SheetAnswer::PayLater, SheetAnswer::Cancel};
    if (const auto sheet = Engine::Alert::Front())
        sheet->Press(static_cast<size_t>(phone.AnyOf(answers)));
}

} // namespace MonkeyPlay
