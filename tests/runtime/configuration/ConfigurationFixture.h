/*
 * Gives configuration tests an installed game in the temporary folder. The constructor writes the
 * shipped configuration and starts a host on it; Begin then builds the life cycle and
 * configuration systems, and BeginAndBoot also announces the end of the boot. Both return a Run,
 * through which a test reads the version and the typed sections.
 */
#pragma once

#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/configuration/ConfigurationSystemBuilder.h"
#include "runtime/device/SystemInfo.h"
#include "runtime/lifecycle/ApplicationLifeCycleSystemBuilder.h"

#include <gtest/gtest.h>
#include <optional>

// The defaults differ from the shipped price 10 and open true, so a test can tell a section that
// was read from one that was not.
struct TestShop {
    int32_t Price = 1;
    bool IsOpen = false;

    static void Describe(Engine::TypeDescription<TestShop>& type)
    {
        type.Json<&TestShop::Price>("price").Json<&TestShop::IsOpen>("open").Attribute(
            Korvane::ConfigProviderAttribute{"TestShop"});
    }
};

// The shipped text has no section for this type, which makes it the case of a feature the file
// does not mention.
struct TestEvent {
    int32_t Level = 5;

    static void Describe(Engine::TypeDescription<TestEvent>& type)
    {
        type.Json<&TestEvent::Level>("level").Attribute(Korvane::ConfigProviderAttribute{"TestEvent"});
    }
};

/// One installation of a game that ships with a small configuration of its own.
class ConfigurationFixture : public testing::Test {
protected:
    static constexpr const char* Shipped = R"({"Version": 3, "TestShop": {"price": 10, "open": true}})";

    struct Run {
        Engine::Ref<KorvaneModules::ApplicationLifeCycle::IApplicationLifeCycleEvents> events;
        Engine::Ref<KorvaneModules::Configuration::ConfigurationSystem> configuration;

        int32_t Version() const { return configuration->configurationRepository->GetVersion(); }
        template <class T> Engine::Ref<T> Get() const
        {
            // Asks the factory on every call and keeps nothing, so one Run can be read before and
            // after an update.
            return configuration->configurationGetterFactory->GetConfiguration<T>()->Get();
        }
    };

    static std::string ShippedFile() { return testing::TempDir() + "content/Configuration/configuration.txt"; }
    static void SetUpTestSuite()
    {
        // Registration lasts for the whole process, while this runs once for every suite built on
        // the fixture; the check keeps the types from being added twice.
        if (!Engine::Types::Find(typeid(TestShop)))
            Engine::Types::AddModule("com.vudaradidave.test-features").Add<TestShop, TestEvent>();
    }

    ConfigurationFixture()
    {
        Engine::TestHost::Options options;
        options.content = testing::TempDir() + "content";
        Engine::Files::CreateFolder(options.content + "/Configuration");
        // Written anew for each test, and before the host starts, so that the host finds the
        // content complete.
        Engine::Files::WriteText(ShippedFile(), Shipped);
        host.emplace(options);
    }

    /// What the boot does up to the first system that reads a configuration.
    static Run Begin()
    {
        using namespace KorvaneModules;
        Run run;
        // The events come first because the configuration builder takes them.
        run.events = Engine::Cast<ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder::System>(
            ApplicationLifeCycle::ApplicationLifeCycleSystemBuilder().Build())
                         ->applicationLifeCycleEvents;
        run.configuration = Engine::Cast<Configuration::ConfigurationSystem>(
            Configuration::ConfigurationSystemBuilder(MakeRef<SystemInfoHelperModule::SystemInfo>(), run.events)
                .Build());
        return run;
    }
    static Run BeginAndBoot()
    {
        Run run = Begin();
        // Sent only after the configuration system exists, so that it can react to the event.
        run.events->BootWasCompleted();
        return run;
    }

    // Optional so that it can be made in the constructor's body, after the files. A Run local to a
    // test is gone before the host is.
    std::optional<Engine::TestHost> host;
};
