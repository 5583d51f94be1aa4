#pragma once

#include "analytics/events/ClientErrorEvent.h"
#include "analytics/events/DeclaredStatefulParameter.h"
#include "analytics/events/KorvaneAnalytics.h"
#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "runtime/lifecycle/IApplicationLifeCycleEvents.h"
#include "services/cloud/IInstallId.h"

#include <algorithm>
#include <gmock/gmock.h>

/// The analytics service without the game, for a device that is registered unless the test says otherwise.
struct AnalyticsFixture : testing::Test {
    using Logged = KorvaneModules::KorvaneAnalyticsModule::Event;
    using Value = KorvaneModules::KorvaneAnalyticsModule::ParameterValue;
    using Service = KorvaneAnalytics::KorvaneAnalytics;

    // Has an ID from the beginning; a test that wants an unregistered device calls `Delete` before
    // `Start`.
    struct InstallId final : KorvaneModules::InstallIdentification::IInstallId {
        Engine::Event<>& ValueSet() override { return valueSet; }
        std::optional<std::string> Get() const override { return id; }
        void Set(std::string value) override
        {
            // Stored before the event is raised, so a listener that calls `Get` finds the new ID.
            id = std::move(value);
            valueSet.Raise();
        }
        bool IsSet() const override { return id.has_value(); }
        // Raises nothing, unlike `Set`.
        void Delete() override { id.reset(); }

        std::optional<std::string> id = "first-install";
        Engine::Event<> valueSet;
    };

    // Its events come only when a test raises them, apart from the end of the boot, which `Start`
    // raises.
    struct LifeCycle final : KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents {
        Engine::Event<>& ApplicationWillEnterForeground() override { return foreground; }
        Engine::Event<>& BootCompleted() override { return completed; }
        void BootWasCompleted() override { completed.Raise(); }
        bool DidCompleteBootstrappingPreviousSession() const override { return true; }

        Engine::Event<> foreground;
        Engine::Event<> completed;
    };

    /// "UserLives" of the player's bucket, as the test says it.
    struct LivesParameter : KorvaneModules::KorvaneAnalyticsModule::DeclaredStatefulParameter {
        // The function is asked anew at each `GetValue`, so a test can change the answer between
        // two events.
        explicit LivesParameter(std::function<Value()> read)
            : DeclaredStatefulParameter(
                  {"UserLives", KorvaneModules::KorvaneAnalyticsModule::ParameterValueType::Int32, ""})
            , read(std::move(read))
        {
        }
        Value GetValue() const override { return read(); }

        std::function<Value()> read;
    };

    /// As a new run on what is stored, up to the end of its boot.
    void Start()
    {
        // The former service goes first, so that it can't add to the list after it is cleared or
        // live beside the new one.
        analytics = nullptr;
        events.clear();
        // Read before the new service is built, as what the run before left behind.
        const std::string lastUserId = Service::LastUserId();
        analytics = Engine::MakeRef<Service>(installId, configuration, lifeCycle);
        // Must come before the default events are logged, or they would be missing from `events`.
        // What the constructor itself might log isn't heard.
        hearing = analytics->EventLogged().Subscribe([this](const Logged& event) { events.push_back(event); });
        analytics->LogDefaultEvents(true, lastUserId);
        lifeCycle->BootWasCompleted();
    }

    void Kill()
    {
        // The service ends before its host does. Until the next `Start` there is none, and `Log`
        // must not be called.
        analytics = nullptr;
        host.KillAndRestart();
    }

    /// A "clientError" of that name.
    void Log(const std::string& name = "") const
    {
        analytics->LogEvent(Engine::MakeRef<ClientErrorEvent>(name, "here"));
    }

    /// Of the events since it was last asked.
    std::vector<std::string> TakeNames()
    {
        std::vector<std::string> names;
        // The exchange leaves an empty list behind, so a second call right after gives no names.
        for (const Logged& event : std::exchange(events, {}))
            names.push_back(event.Name);
        return names;
    }

    static Value ValueOf(const Logged& event, const std::string& name)
    {
        // The event's own parameters come before the default ones, so they win where both have the
        // name. A name found in neither gives an empty value.
        for (const auto& parameters : {event.EncodedParameters, event.DefaultParameters}) {
            for (const auto& parameter : parameters) {
                if (parameter.Id == name)
                    return parameter.Value;
            }
        }
        return {};
    }

    std::string Folder(const std::string& store = "production/PersistedEvents") const
    {
        return host.Home() + "/KorvaneAnalytics/" + store;
    }

    /// All pools of a store, one after the other.
    std::string Stored(const std::string& store = "production/PersistedEvents") const
    {
        std::string text;
        // A pool is added without a separator, in the order in which the folder is listed.
        for (const std::string& pool : Engine::Files::List(Folder(store)))
            text += Engine::Files::ReadText(pool);
        return text;
    }

    void SkipSeconds(int64_t seconds)
    {
        // Moves only the host's UTC time and runs no frames; what waits for a frame needs a step
        // afterwards.
        host.SetUtcTicks(Engine::Clock::UtcTicks() + seconds * Engine::Clock::TicksPerSecond);
    }

    // Declared first and so destroyed last, after the service that works on its files.
    Engine::TestHost host;
    // Outlives each service, so an ID set in one run is still there at the next `Start`.
    const Engine::Ref<InstallId> installId = Engine::MakeRef<InstallId>();
    const Engine::Ref<LifeCycle> lifeCycle = Engine::MakeRef<LifeCycle>();
    AnalyticsConfiguration configuration{.AppId = "quarlow", .DisableEventCountLogging = true};
    Engine::Ref<Service> analytics;
    std::vector<Logged> events;
    // Declared after `events` and so gone before it, as its callback writes to that list.
    Engine::Subscription hearing;
};
