/*
 * Drives the analytics service through starts, pauses, skipped time and damaged records, and
 * checks the events it sends and what it leaves stored. A test calls Start(), acts, and takes the
 * names of the events heard, which empties the list; a further Start() plays the next run on the
 * preferences that the one before left. State buckets go out ahead of the event that found a
 * change, and that event carries the id of its bucket. Whether a failing feature throws or is only
 * logged depends on RaisesErrors.
 */
#include "analytics/events/SessionEvents.h"
#include "analytics/state/ClientDeviceEventUtils.h"
#include "analytics/state/EventViewController.h"
#include "analytics/state/internal/DeviceParameterRepository.h"
#include "analytics/state/internal/PersistedParameter.h"
#include "engine/device/DeviceFacts.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/TextLabel.h"
#include "presentation/screens/DeveloperCanvas.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/analytics/AnalyticsFixture.h"

#include <future>
#include <thread>

using namespace KorvaneModules::KorvaneAnalyticsModule;
using Engine::LogKind;
using Engine::MakeRef;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

namespace {

using AnalyticsService = AnalyticsFixture;

TEST_F(AnalyticsService, AnUnregisteredDeviceTellsAtItsNextStartHowTheLastSessionWent)
{
    installId->Delete();
    Start();
    const int64_t firstSession = analytics->GetCurrentSessionId();
    EXPECT_EQ(ValueOf(events[0], "platform"), Value("ANDROID"));
    // The first event comes before the first bucket, so it has no bucket id to carry.
    EXPECT_FALSE(HasValue(ValueOf(events[0], "DeviceGlobalState")));
    EXPECT_EQ(events[1].EncodedParameters.size(), 25u);
    EXPECT_EQ(ValueOf(events[1], "installId"), Value("{{INSTALL_ID_NOT_AVAILABLE}}"));
    EXPECT_THAT(TakeNames(),
        ElementsAre(
            "gameStartedUnregisteredDevice", "DeviceGlobalState", "PlayerGlobalState", "newPlayer", "gameStarted"));
    SkipSeconds(90);
    // This is the sixth event of the session, after the five of the start. It also sets the last
    // activity, so the session lasts 90 s and the 5000 s that follow are not part of it.
    Log();
    const Value lastActive = ValueOf(events[0], "eventTimestamp");

    SkipSeconds(5000);
    Start();
    EXPECT_EQ(ValueOf(events[0], "LastSessionId"), Value(firstSession));
    EXPECT_EQ(ValueOf(events[0], "LastSessionTotalEvents"), Value(6));
    EXPECT_EQ(ValueOf(events[0], "LastSessionDuration"), Value(90.0));
    // The gameEnded event is sent in the second run but bears the session and the time of the
    // first.
    EXPECT_EQ(ValueOf(events[1], "sessionId"), Value(firstSession));
    EXPECT_EQ(ValueOf(events[1], "eventTimestamp"), lastActive) << "The last activity is read before the first event";
    EXPECT_THAT(TakeNames(), ElementsAre("gameStartedUnregisteredDevice", "gameEnded", "gameStarted"));
}

TEST_F(AnalyticsService, ADeviceWithAnotherIdIsANewPlayer)
{
    Start();
    // A stored id that differs from the device's own makes the start send newPlayer and
    // userIdChanged, the latter with the old id.
    KorvanePlayerPrefs::SetString("KorvaneAnalyticsLastUserId", "other");
    Start();
    EXPECT_EQ(ValueOf(events.at(1), "LastUserId"), Value("other"));
    EXPECT_THAT(TakeNames(), ElementsAre("newPlayer", "userIdChanged", "gameStarted"));
}

TEST_F(AnalyticsService, ANewSessionBeginsAfterMoreThanAnHourInTheBackground)
{
    Start();
    const int64_t first = analytics->GetCurrentSessionId();
    // Clears the list first, so the names are only those caused by this stay in the background.
    // Exactly 60 minutes still continue the session; 61 end it.
    const auto namesAfter = [this](int minutes) {
        events.clear();
        host.SetPaused(true);
        SkipSeconds(int64_t{60} * minutes);
        host.SetPaused(false);
        return TakeNames();
    };
    EXPECT_THAT(namesAfter(60), IsEmpty());
    EXPECT_THAT(namesAfter(61), ElementsAre("gameEnded", "gameStarted"));
    EXPECT_EQ(analytics->GetPreviousSessionId(), first);
    EXPECT_NE(analytics->GetCurrentSessionId(), first);
}

TEST_F(AnalyticsService, ABucketComesAfterAChangeAndOnANewDayAndEventsCarryItsId)
{
    int32_t lives = 5;
    Start();
    analytics->Register(MakeRef<LivesParameter>([&lives] { return lives; }));
    EXPECT_THAT([&] { analytics->Register(MakeRef<LivesParameter>(nullptr)); },
        ThrowsMessage<std::exception>("Stateful parameter with name UserLives is already registered."));
    // The first event after the registration may bring a bucket with the new parameter, so the
    // list is cleared; the second finds nothing changed and goes alone.
    Log();
    events.clear();
    Log();
    EXPECT_THAT(TakeNames(), ElementsAre("clientError"));

    lives = 4;
    Log();
    // The bucket goes out first, and the event that follows names it by the same number.
    const Value id = ValueOf(events.at(0), "globalStateIdHash");
    EXPECT_EQ(ValueOf(events.at(1), "PlayerGlobalState"), id);
    EXPECT_THAT(Stored(), HasSubstr(R"("globalStateIdHash":)" + ToText(id) + ","));
    EXPECT_THAT(TakeNames(), ElementsAre("PlayerGlobalState", "clientError"));

    Start(); // Nobody registers the lives in this run.
    EXPECT_THAT(TakeNames(), ElementsAre("gameEnded", "gameStarted"));
    // Half a day on, a new date brings both buckets though nothing changed. UserLives is still 4,
    // which can only come from storage, since this run has no parameter for it.
    SkipSeconds(int64_t{12} * 60 * 60);
    Log();
    EXPECT_EQ(ValueOf(events.at(1), "UserLives"), Value(4));
    EXPECT_THAT(TakeNames(), ElementsAre("DeviceGlobalState", "PlayerGlobalState", "clientError"));
}

TEST_F(AnalyticsService, AChangeOfANonTriggeringParameterSendsNothing)
{
    // The marker interface is the sole difference from LivesParameter: it keeps the value from
    // causing a new bucket.
    struct Quiet final : LivesParameter, INonTriggeringStatefulParameter {
        using LivesParameter::LivesParameter;
    };
    Start();
    events.clear();
    analytics->Register(MakeRef<Quiet>([] { return 3; }));
    Log();
    EXPECT_THAT(TakeNames(), ElementsAre("clientError"));
}

TEST_F(AnalyticsService, ValuesOfEveryTypeAreStoredAsTheyWere)
{
    // The long number is 2^53 + 1, the first whole number that a double cannot hold; a detour
    // through double would turn its last digit into 2.
    for (const Value& value : {Value("a \"b\""), Value(""), Value(-5), Value(int64_t{9007199254740993}), Value(0.25),
             Value(true), Value(Engine::DateTime(2026, 5, 1, 2, 3, 4))})
        EXPECT_EQ(PersistedParameter::Of({"Id", value, TypeOf(value)}).Decode().value().Value, value);
}

TEST_F(AnalyticsService, DevelopersGetTheErrorOfAFeature)
{
    std::function<Value()> read = [this] {
        Log();
        return 1;
    };
    Start();
    // Calls through a reference to read, so the lines below can swap the function without
    // registering again.
    analytics->Register(MakeRef<LivesParameter>([&read] { return read(); }));
    EXPECT_THAT(
        [this] { Log(); }, ThrowsMessage<std::exception>(HasSubstr("Event clientError is being logged recursively")));
    read = [] { return int64_t{1}; };
    EXPECT_THAT([this] { Log(); },
        ThrowsMessage<std::exception>(
            "Parameter UserLives has value of type System.Int64 but expected type is System.Int32"));
    // An empty value is no error; the parameter is sent as 0.
    read = [] { return Value(); };
    events.clear();
    Log();
    EXPECT_EQ(ValueOf(events.at(0), "UserLives"), Value(0));
}

TEST_F(AnalyticsService, ForPlayersAFailingFeatureIsLoggedOnceAndTheEventGoesOn)
{
    struct Failing final : KorvaneModules::Analytics::Interfaces::IEventDecorator<ClientErrorEvent> {
        void Decorate(ClientErrorEvent&) override { throw std::runtime_error("decorator"); }
    };
    // With errors not raised, a failing parameter, decorator and subscriber leave both events
    // stored and lead to one warning in all.
    configuration.RaisesErrors = false;
    Start();
    analytics->Register(MakeRef<LivesParameter>([]() -> Value { throw std::runtime_error("parameter"); }));
    analytics->RegisterDecorator(MakeRef<Failing>());
    const auto failing =
        analytics->EventLogged().Subscribe([](const Logged&) { throw std::runtime_error("subscriber"); });
    Log("one");
    Log("two");
    EXPECT_THAT(Stored(), testing::ContainsRegex("one.*two"));
    EXPECT_EQ(host.Count(LogKind::Warning), 1u);
}

TEST_F(AnalyticsService, EachMissingRequiredParameterIsReportedAfterItsEvent)
{
    Start();
    events.clear();
    analytics->LogEvent(MakeRef<KorvaneModules::Analytics::Events::UserIdChangedEvent>());
    // The report names the C++ class in MissingEventType, not the event name userIdChanged.
    EXPECT_EQ(ValueOf(events.at(1), "MissingParamName"), Value("LastUserId"));
    EXPECT_EQ(ValueOf(events.at(1), "MissingEventType"), Value("UserIdChangedEvent"));
    EXPECT_THAT(TakeNames(), ElementsAre("userIdChanged", "requiredParamMissing"));
    EXPECT_EQ(host.Count(LogKind::Warning), 1u);
}

TEST_F(AnalyticsService, StartsAndLogsWithOneLineWhateverRecordIsDamaged)
{
    const struct {
        const char* name;
        const char* text;
        bool isSigned = true;
    } cases[] = {
        {"KorvaneAnalyticsLastActiveTimestamp", "noon", false},
        {"KorvaneAnalyticsCurrentSessionId", "7", false},
        {"KorvaneAnalyticsLastSessionId", "7", false},
        {"korvane-analyticsunregistered-device-session", R"({"sessionId":"7"})"},
        {"KorvaneAnalyticsGlobalStateEventIdRepository", R"({"eventIds":{"Device":"7"}})"},
        {"KorvaneAnalyticsGlobalStateTimestampStorage", R"({"timestamps":{"Device":"noon"}})"},
        {"KorvaneAnalyticsGlobalStateRepository",
            R"({"parameters":{"A":{"id":"A","rawValue":"1","valueTypeName":"System.Ant"},)"
            R"("B":{"id":"B","rawValue":"[","valueTypeName":"System.Int32"}}})"},
        {"ECVS_CountsStoreproduction", R"({"Events":{"a|b":1,"a|b|1|c|noon":2}})"},
        {"ECVS_PackagesStorestaging", R"({"Packages":[{"eventDate":"noon"}]})"},
    };
    installId->Delete();
    Start();
    for (const auto& [name, text, isSigned] : cases) {
        isSigned ? KorvanePlayerPrefs::SetSignedString(name, text) : KorvanePlayerPrefs::SetString(name, text);
        // Warnings add up over the cases, so each compares with the count just before its own
        // start. A record with two damaged entries still gives one line.
        const size_t before = host.Count(LogKind::Warning);
        Start();
        EXPECT_EQ(events.back().Name, "gameStarted") << name;
        EXPECT_EQ(host.Count(LogKind::Warning), before + 1) << name;
    }
}

TEST_F(AnalyticsService, LosesNoEventOfEightThreads)
{
    constexpr int EventsEach = 1000;
    Start();
    events.clear();
    std::vector<std::jthread> threads;
    threads.reserve(8);
    for (int thread = 0; thread < 8; ++thread) {
        threads.emplace_back([this] {
            for (int count = 0; count < EventsEach; ++count)
                Log("~");
        });
    }
    host.Step();
    // Destroying the jthreads joins them; only then can the last step pick up all that they left.
    // The step before runs while they may still be logging.
    threads.clear();
    host.Step();
    EXPECT_EQ(std::ranges::count(Stored(), '~'), 8 * EventsEach);
}

TEST_F(AnalyticsService, ASecondOneTakesNoPartAndTheFirstEndsWhoeverHoldsIt)
{
    Start();
    // The first service is still running, so the second neither becomes Instance() nor stores its
    // event.
    Service second(installId, configuration, lifeCycle);
    second.LogEvent(MakeRef<ClientErrorEvent>("~", "here"));
    EXPECT_EQ(Service::Instance(), analytics.Get());
    // End() counts even though analytics still holds the object: Instance() becomes null and later
    // events are not stored.
    analytics->End();
    Log("~");
    EXPECT_EQ(Service::Instance(), nullptr);
    EXPECT_THAT(Stored(), testing::Not(HasSubstr("~")));
}

TEST_F(AnalyticsService, ADeviceFactKeepsItsLastGoodValueAndIsStillRefreshed)
{
    // Shared with the function that the repository calls on its own schedule, so the counter and
    // the promise live as long as either side needs them.
    const auto calls = std::make_shared<int>(0);
    const auto fourthCall = std::make_shared<std::promise<void>>();
    DeviceParameterRepository repository;
    repository.Register("Broken", 600.0, []() -> Value { throw std::runtime_error("no"); });
    repository.Register("Fickle", 0.001, [calls, fourthCall]() -> Value {
        // The test is == rather than >=, because a promise can be set only once and the calls may
        // go on.
        if (++*calls == 4)
            fourthCall->set_value();
        if (*calls == 3)
            return 3;
        throw std::runtime_error("no");
    });
    // Once the fourth call has begun, the third has delivered its 3. The failures from then on
    // must not remove that value.
    fourthCall->get_future().wait();
    EXPECT_EQ(repository.Get("Fickle"), Value(3));
    EXPECT_FALSE(HasValue(repository.Get("Broken")));
    EXPECT_THAT(
        [&] { repository.Get("X"); }, ThrowsMessage<std::exception>("Parameter with id 'X' not found in cache."));
}

TEST_F(AnalyticsService, DescribesTheDeviceInTheWordsOfTheDashboards)
{
    using enum Engine::SystemLanguage;
    // The minutes are cut off towards zero: 330 is 5 h 30 min and gives +05, while -210 is -3 h 30
    // min and gives -03, not -04.
    for (const auto& [minutes, text] : {std::pair(0, "+00"), {330, "+05"}, {-210, "-03"}}) {
        host.SetLocalOffsetTicks(Engine::Clock::TicksPerSecond * 60 * minutes);
        EXPECT_EQ(ClientDeviceEventUtils::GetTimezoneOffset(), text);
    }
    for (const auto& [language, code] :
        {std::pair(Norwegian, "nn"), {ChineseSimplified, "zh"}, {ChineseTraditional, "en"}}) {
        Engine::DeviceFacts::Set({.model = "Amazon KFX", .language = language});
        EXPECT_EQ(ClientDeviceEventUtils::GetDeviceLanguageCode(), code);
    }
    EXPECT_EQ(ClientDeviceEventUtils::GetOperatingSystem(), "FIREOS");
}

TEST_F(AnalyticsService, TheViewerBeginsEmptyEachTimeAndListsEachEventOnce)
{
    Start();
    Engine::SceneObject& canvas =
        KorvaneModules::CanvasViewPresentation::DeveloperCanvas::Create("Viewer").GetSceneObject();
    const auto shownTexts = [&canvas] {
        std::vector<std::string> texts;
        for (const auto& label : canvas.FindAllBelow<Engine::TextLabel>())
            texts.push_back(label->Text());
        return texts;
    };
    Engine::Scene::Create("Touches").AddComponent<Engine::EventSystem>();
    EventViewController viewer(MakeRef<EventView>(canvas), analytics);
    viewer.Show();
    host.Step();
    // The first button found is the one that closes the view, so the event logged next is not
    // shown.
    host.Tap(canvas.FindBelow<Engine::Button>()->GetSceneObject());
    Log();
    EXPECT_THAT(shownTexts(), IsEmpty());

    viewer.Show();
    viewer.HideCloseButton();
    // The event logged while the view was closed is counted as number 1 but not listed. The next
    // two become 2 and 3, with the newest on top.
    EXPECT_THAT(shownTexts(), ElementsAre("Events: 1"));
    Log();
    Log("newest");
    EXPECT_THAT(shownTexts(), ElementsAre("Events: 3", "3 - clientError", "2 - clientError"));
    host.Step();
    // With the close button hidden, the first button is the entry of the newest event, and a tap
    // opens its details.
    host.Tap(canvas.FindBelow<Engine::Button>()->GetSceneObject());
    EXPECT_THAT(shownTexts(), testing::IsSupersetOf({"Encoded:", "errorName = newest", "data0 = ", "Default:"}));
}

TEST_F(AnalyticsService, EventsAreStillLoggedWhenTheViewersCanvasIsGone)
{
    Start();
    Engine::SceneObject& canvas =
        KorvaneModules::CanvasViewPresentation::DeveloperCanvas::Create("Viewer").GetSceneObject();
    EventViewController viewer(MakeRef<EventView>(canvas), analytics);
    viewer.Show();
    Engine::Scene::Destroy(canvas);
    // The step lets the destruction take effect first, so the viewer meets both an event and
    // Close() with no canvas left.
    host.Step();

    EXPECT_NO_THROW(Log());
    EXPECT_NO_THROW(viewer.Close());
}

} // namespace
