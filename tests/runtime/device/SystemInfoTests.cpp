#include "engine/core/Workers.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/device/Screen.h"
#include "engine/testing/TestHost.h"
#include "runtime/device/ActivityAndroid.h"
#include "runtime/device/AndroidPluginManager.h"
#include "runtime/device/AndroidSystemInfo.h"
#include "runtime/device/DeviceUtilsAndroid.h"
#include "runtime/device/LogCategories.h"
#include "runtime/device/OperatingSystemVersion.h"
#include "runtime/device/SystemInfo.h"
#include "runtime/device/SystemInfoHelperSystemBuilder.h"
#include "runtime/device/VersionName.h"
#include "tests/support/PackageLog.h"

#include <atomic>
#include <gtest/gtest.h>

using namespace KorvaneModules::SystemInfoHelperModule;
using Engine::DeviceFacts;
using Engine::Java;
using Engine::JavaObject;
using Engine::JavaValue;
using Engine::TestHost;
using KorvaneModules::DeviceUtils::VersionName;

namespace {

/// Puts a plugin in the place of the phone's.
void ReplacePlugin(JavaObject::Methods methods)
{
    const auto plugin = Engine::MakeRef<JavaObject>("dk.korvane.SystemInfo", std::move(methods));
    Java::Add(Engine::MakeRef<JavaObject>("dk.korvane.SystemInfo",
        JavaObject::Methods{{Java::Constructor, [plugin](JavaObject::Arguments) -> JavaValue { return plugin; }}}));
}

} // namespace

TEST(SystemInfo, TakesVersionsApart)
{
    struct Case {
        const char* version;
        int32_t major;
        int32_t minor;
        int32_t patch;
        const char* majorAndMinor;
    };
    for (const Case& one : {Case{"2.15.1", 2, 15, 1, "2.15"}, {"1.2", 1, 1, 2, "1.1"}, {"3", 3, 3, 3, "3.3"},
             {"abc", 0, 0, 0, "0.0"}, {".5", 0, 0, 0, "0.0"}, {"", 0, 0, 0, "0.0"}}) {
        SCOPED_TRACE(one.version);
        EXPECT_EQ(SystemInfoHelper::ParseMajorVersion(one.version), one.major);
        EXPECT_EQ(SystemInfoHelper::ParseMinorVersion(one.version), one.minor);
        EXPECT_EQ(SystemInfoHelper::ParsePatchVersion(one.version), one.patch);
        EXPECT_EQ(SystemInfoHelper::ParseMajorAndMinorVersion(one.version), one.majorAndMinor);
    }
}

TEST(SystemInfo, FindsTheVersionOfTheOperatingSystem)
{
    struct Case {
        const char* description;
        const char* version;
    };
    for (const Case& one : {Case{"Android OS 13 / API-33 (x)", "13.0.0"}, {"Android OS 8.1.0 / API-27 (x)", "8.1.0"},
             {"Android OS 13", "0.0.1"}, {"Android OS 4..2 / API-1", "0.0.1"}, {"", "0.0.1"}}) {
        TestHost host;
        DeviceFacts facts;
        facts.operatingSystem = one.description;
        DeviceFacts::Set(facts);
        EXPECT_EQ(SystemInfo().GetOperatingSystemVersion().ToString(), one.version) << one.description;
    }
}

TEST(SystemInfo, GivesTheDefaultVersionWhileTheSystemFailsToDescribeItself)
{
    struct Failing final : IEngineSystemInfo {
        std::string OperatingSystem() const override
        {
            return hasRecovered ? "Android OS 13 / API-33 (x)" : throw std::runtime_error("not yet");
        }
        bool hasRecovered = false;
    };
    const auto source = Engine::MakeRef<Failing>();
    OperatingSystemVersion version(Engine::MakeRef<Platform>(), source);
    EXPECT_EQ(version.Get().ToString(), "0.0.1");
    source->hasRecovered = true;
    EXPECT_EQ(version.Get().ToString(), "13.0.0");
}

TEST(SystemInfo, TellsTabletsAndMakersApart)
{
    TestHost host;
    EXPECT_FALSE(SystemInfo().IsTablet());

    DeviceFacts facts;
    facts.manufacturer = "Amazon";
    facts.model = "Amazon KFTT";
    DeviceFacts::Set(facts);
    EXPECT_EQ(SystemInfo().GetDeviceType(), "FireOS");

    host.QuitAndRestart();
    facts.manufacturer = "HUAWEI";
    DeviceFacts::Set(facts);
    EXPECT_TRUE(SystemInfo().IsHuawei());
    EXPECT_EQ(SystemInfo().GetDeviceType(), "Android");

    host.QuitAndRestart();
    Engine::Screen::SetSize(1080, 2400); // 2.7 inches wide, 6 high.
    EXPECT_NEAR(DeviceUtilsAndroid::getScreenInches(), 6.58f, 0.005f);
    EXPECT_TRUE(SystemInfo().IsTablet());
    Engine::Screen::SetSize(2400, 1080);
    EXPECT_EQ(DeviceUtilsAndroid::getWidthPixels(), 1080) << "measured once";
}

TEST(SystemInfo, AsksAgainOnlyForWhatIsStillEmpty)
{
    TestHost host;
    int asked = 0;
    std::string name;
    ReplacePlugin({{"getPackageName", [&](JavaObject::Arguments) -> JavaValue { return ++asked, name; }}});
    EXPECT_EQ(SystemInfo().GetPackageName(), "");
    name = "a.game";
    EXPECT_EQ(SystemInfo().GetPackageName(), "a.game");
    name = "another";
    EXPECT_EQ(SystemInfo().GetPackageName(), "a.game");
    EXPECT_EQ(asked, 2);
}

TEST(SystemInfo, HidesTheAdvertisingIdOfPlayersWhoDontShareOne)
{
    TestHost host;
    EXPECT_EQ(SystemInfo().GetAid(), "");
    EXPECT_TRUE(SystemInfo().GetAdTrackingEnabled());
    DeviceFacts facts;
    facts.advertisingId = "ad";
    DeviceFacts::Set(facts);
    EXPECT_EQ(SystemInfo().GetAid(), "ad");
}

/// The thread sanitizer or a crash tells when the answers are written without a lock.
TEST(SystemInfo, AnswersManyThreadsAtOnce)
{
    TestHost host;
    const std::string deviceId = SystemInfo().GetDeviceId();
    host.QuitAndRestart();
    std::atomic<int> right = 0;
    for (int i = 0; i < 64; ++i) {
        Engine::Workers::Run([&] {
            SystemInfo info;
            right += info.GetDeviceId() == deviceId && info.GetManufacturer() == "Korvane"
                && info.GetVersionName() == DeviceFacts::Current().versionName;
        });
    }
    Engine::Workers::Finish();
    EXPECT_EQ(right, 64);
}

TEST(SystemInfo, RefreshesWhenTheGameComesBack)
{
    TestHost host;
    int updates = 0;
    ReplacePlugin({{"update", [&](JavaObject::Arguments) { return ++updates, JavaValue(); }}});
    const auto system = SystemInfoHelperSystemBuilder().Build();
    host.SetPaused(true);
    EXPECT_EQ(updates, 0);
    host.SetPaused(false);
    EXPECT_EQ(updates, 1);
}

TEST(DeviceUtils, ReleaseEveryJavaObjectAlsoWhenACallFails)
{
    TestHost host;
    DeviceUtilsAndroid::getWidthInches(); // Keeps two.
    const size_t living = JavaObject::LivingCount();

    EXPECT_GT(DeviceUtilsAndroid::getMemoryInfo().totalMem, 0);
    EXPECT_EQ(DeviceUtilsAndroid::getAPILevel(), 33);
    EXPECT_EQ(DeviceUtilsAndroid::getUserRotation(2), 2);
    EXPECT_EQ(DeviceUtilsAndroid::getRotation(), 0);
    DeviceUtilsAndroid::openAppSettings();
    EXPECT_EQ(JavaObject::LivingCount(), living);

    Java::Add(Engine::MakeRef<JavaObject>("android.app.ActivityManager$MemoryInfo"));
    EXPECT_THROW(DeviceUtilsAndroid::getMemoryInfo(), Engine::JavaError);
    EXPECT_EQ(JavaObject::LivingCount(), living);
}

TEST(AndroidPluginManager, LogsMissingPluginsUnderACategoryThatCanBeReplaced)
{
    using KorvaneModules::KorvaneAndroidPlayer::LogCategory;
    TestHost host;
    const PackageLog log;
    const auto& usual = LogCategory::Instance();
    EXPECT_FALSE(AndroidPluginManager::GetPlugin("no.such.Plugin"));
    LogCategory::SetInstance(KorvaneModules::ActivityPlugin::LogCategory::Instance());
    EXPECT_FALSE(AndroidPluginManager::GetPlugin("nor.this.One"));
    LogCategory::SetInstance(usual);
    EXPECT_EQ(log.Lines(),
        (std::vector<std::string>{"Error KorvaneAndroidPlayer: Failed to get plugin named no.such.Plugin",
            "Error ActivityPlugin: Failed to get plugin named nor.this.One"}));
}

TEST(ActivityAndroid, AsksThePluginOnAndroidOnly)
{
    TestHost host;
    EXPECT_EQ(ActivityAndroid::getModel(), DeviceFacts::Current().model);
    EXPECT_GT(ActivityAndroid::getTotalInternalStorageSize(), 0);
    ActivityAndroid::launchOtherApp("other.app", std::nullopt);

    Java::SetRunningOnAndroid(false);
    EXPECT_EQ(ActivityAndroid::getModel(), "");
    EXPECT_EQ(ActivityAndroid::getPackageVersionCode(), -1);
    EXPECT_EQ(ActivityAndroid::getTotalInternalStorageSize(), -1);
    EXPECT_TRUE(ActivityAndroid::getIsAdTrackingEnabled());
    EXPECT_FALSE(ActivityAndroid::checkSelfPermission("camera"));
}

TEST(ActivityAndroid, LooksForItsPluginOnce)
{
    TestHost host;
    const PackageLog log;
    const auto knowsNone = Engine::MakeRef<JavaObject>("dk.korvane.player.PluginManager",
        JavaObject::Methods{{"getPlugin", [](JavaObject::Arguments) { return JavaValue(); }}});
    Java::Add(Engine::MakeRef<JavaObject>("dk.korvane.player.PluginManager",
        JavaObject::Methods{{"instance", [knowsNone](JavaObject::Arguments) -> JavaValue { return knowsNone; }}}));
    EXPECT_THROW(ActivityAndroid::getModel(), Engine::NoneError);
    EXPECT_THROW(ActivityAndroid::checkSelfPermission("camera"), Engine::NoneError);
    EXPECT_THROW(ActivityAndroid::requestPermissions({"camera"}, 1), Engine::NoneError);
    EXPECT_EQ(log.Lines(),
        std::vector<std::string>{
            "Error KorvaneAndroidPlayer: Failed to get plugin named dk.korvane.activity.ActivityPlugin"});
}

TEST(VersionName, ComparesByNumbers)
{
    EXPECT_TRUE(VersionName("1.10.0").IsGreaterThan(VersionName("1.9.9")));
    EXPECT_TRUE(VersionName("2.0.0").IsGreaterThan(VersionName("1.9.9")));
    EXPECT_TRUE(VersionName("1.2.3").Equals(VersionName("1.2.3.9")));
    EXPECT_FALSE(VersionName("1.2.3").IsGreaterThan(VersionName("1.2.3")));
    EXPECT_TRUE(VersionName("1.2.3").IsGreaterThanOrEquals(VersionName("1.2.3")));
    EXPECT_EQ(VersionName("3").ToString(), "3.0.0");
    EXPECT_EQ(VersionName("3").GetRaw(), "3");
    EXPECT_EQ(VersionName("a.b.c").ToString(), "0.0.0");
}

TEST(SystemInfo, ThePluginKnowsWhatIsInstalledAndTheBuildOverridesNoVersionName)
{
    const TestHost host;
    EXPECT_TRUE(AndroidSystemInfo::isPackageInstalled(SystemInfoHelper::BundleIdentifier()));
    EXPECT_FALSE(AndroidSystemInfo::isPackageInstalled("other.game"));
    EXPECT_EQ(SystemInfoHelper::GetOverrideVersionName(), std::nullopt);
}
