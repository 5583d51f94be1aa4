/*
 * Builds the Java objects that the game would meet on an Android phone, as tables from method
 * names to lambdas, and registers their classes by name. `AddClasses` sets up the classes; a call
 * on one of them often makes a further object, such as activity, window manager and display in
 * turn. Most answers are read from `DeviceFacts`, `Screen` or the system at the time of the call.
 * What a phone would report by itself goes the other way, as messages posted to the main thread
 * for the scene's "ActivityManager". The device id behind several answers is kept in two files in
 * the persistent folder.
 */
#include "engine/device/internal/StandInPhone.h"

#include "engine/core/Log.h"
#include "engine/core/MainThread.h"
#include "engine/crash/CrashReportingPlugin.h"
#include "engine/device/DeviceFacts.h"
#include "engine/device/Java.h"
#include "engine/device/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/text/Ascii.h"
#include "engine/text/Guid.h"
#include "engine/text/Hashes.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <optional>
#include <unistd.h>

namespace Engine {

namespace {

using Arguments = JavaObject::Arguments;
using Methods = JavaObject::Methods;

constexpr const char* ActivityManager = "ActivityManager";

Ref<JavaObject> Argument(Arguments arguments, size_t index)
{
    return arguments[index].To<Ref<JavaObject>>();
}

/// None when the file is missing or damaged.
std::optional<std::string> ReadId(const std::string& path)
try {
    // Only the length and the kind of characters are checked, not where the hyphens stand. A file
    // that was cut short fails by its length and counts as damaged.
    constexpr size_t lengthOfGuid = 36;
    const auto fits = [](char character) { return character == '-' || IsAsciiLetterOrDigit(character); };
    const std::string id(Text::Trim(Files::ReadText(path)));
    return id.size() == lengthOfGuid && std::ranges::all_of(id, fits) ? std::optional(id) : std::nullopt;
} catch (const FileError&) {
    return std::nullopt;
}

/// Made once for each installation. It is kept twice: with another id this would be another device to every service.
std::string ReadOrMakeId(const std::string& folder)
{
    const std::array paths = {Paths::Combine(folder, "device-id"), Paths::Combine(folder, "device-id.copy")};
    // The first file wins; the copy is asked only when the first is missing or damaged, and a new
    // id is made only when both are.
    std::optional<std::string> id = ReadId(paths[0]);
    if (!id)
        id = ReadId(paths[1]);
    if (!id)
        id = Guid::New();
    try {
        for (const std::string& path : paths) {
            // A missing or damaged file reads as none, which differs from the id, so this also
            // restores whichever of the two was lost. Files that already agree are not written
            // again.
            if (ReadId(path) != id)
                Files::WriteText(path, *id, Files::Readers::OwnerOnly);
        }
    } catch (const FileError& error) {
        // A home that can't be written is reported once, by the preferences.
        if (Files::Exists(paths[0]) && ReadId(paths[0]) != id)
            Log::Error("The device has another id after the next start: {}", error.what());
    }
    // The id is given back even when it could not be written, so the running game has one in any
    // case.
    return *id;
}

// Reads the files once for each persistent folder and then answers from memory; a change of folder
// makes it read again. The lock covers the reading too, so that two threads can't make two
// different ids for one installation.
std::string DeviceId()
{
    static Mutex mutex;
    static std::string home;
    static std::string id;

    const Lock lock(mutex);
    if (std::string now = Folders::Persistent(); now != home) {
        // `home` changes after the id is there: if reading throws, the next call tries again.
        id = ReadOrMakeId(now);
        home = std::move(now);
    }
    return id;
}

/// What follows the language in a locale: "en_US" is of "US".
std::string Country(const std::string& locale)
{
    const size_t separator = locale.find_first_of("_-");
    return separator == std::string::npos ? "" : locale.substr(separator + 1);
}

// Reads the number behind "API-". In "X / API-33 (Y)" the mark starts at 4, the digits at 8 and
// end before 10, which gives 33. Without the mark, or when no number can be read there, the level
// is 0.
int32_t ApiLevel(const std::string& operatingSystem)
{
    constexpr std::string_view Mark = "API-";
    const size_t start = operatingSystem.find(Mark);
    if (start == std::string::npos)
        return 0;
    const size_t digits = start + Mark.size();
    const size_t end = operatingSystem.find_first_not_of("0123456789", digits);
    // When the digits reach the end of the text, `end` is `npos`; the length is then far too
    // large, and `substr` cuts it to what is left.
    return NumberText::ParseInt32(std::string_view(operatingSystem).substr(digits, end - digits)).value_or(0);
}

// Takes a pointer to a member, not a value, so the fact is looked up at each call and a later
// change of the facts shows.
auto TextOf(std::string DeviceFacts::* fact)
{
    return [fact](Arguments) -> JavaValue { return DeviceFacts::Current().*fact; };
}

/// Bytes of the disk that holds the game's state.
auto DiskSpace(std::uintmax_t std::filesystem::space_info::* part)
{
    return [part](Arguments) -> JavaValue {
        // With an error code `space` doesn't throw; a folder that can't be examined counts as 0
        // bytes.
        std::error_code error;
        const auto space = std::filesystem::space(Folders::Persistent(), error);
        return error ? int64_t(0) : static_cast<int64_t>(space.*part);
    };
}

/// What both native plugins know of the device and of the installed game.
Methods Facts()
{
    using Space = std::filesystem::space_info;
    // Internal and external storage are the same disk here, so both give the same numbers.
    const auto available = DiskSpace(&Space::available);
    const auto total = DiskSpace(&Space::capacity);
    const auto none = [](Arguments) -> JavaValue { return ""; };
    // The Android id is the first 16 characters of the hash of the device id, so it stays the same
    // as long as that id does. Whether advertising info is available and tracking is enabled both
    // follow from one thing, whether the facts hold an advertising id.
    return {
        {"getModel", TextOf(&DeviceFacts::model)},
        {"getDevice", TextOf(&DeviceFacts::device)},
        {"getManufacturer", TextOf(&DeviceFacts::manufacturer)},
        {"getTypeAllocationCode", none},
        {"getPackageName", TextOf(&DeviceFacts::packageName)},
        {"getPackageVersionName", TextOf(&DeviceFacts::versionName)},
        {"getPackageVersionCode", [](Arguments) -> JavaValue { return DeviceFacts::Current().versionCode; }},
        {"uniqueGlobalDeviceIdentifier", [](Arguments) -> JavaValue { return DeviceId(); }},
        {"getAndroidId", [](Arguments) -> JavaValue { return Hashes::Of(HashKind::Sha256, DeviceId()).substr(0, 16); }},
        {"getIsAdvertisingInfoAvailable",
            [](Arguments) -> JavaValue { return !DeviceFacts::Current().advertisingId.empty(); }},
        {"getAdvertisingId", TextOf(&DeviceFacts::advertisingId)},
        {"getAdvertisingIdType", none},
        {"getAppSetId", none},
        {"getIsAdTrackingEnabled",
            [](Arguments) -> JavaValue { return !DeviceFacts::Current().advertisingId.empty(); }},
        {"getCurrentLocale", TextOf(&DeviceFacts::locale)},
        {"getLocaleCountryCode", [](Arguments) -> JavaValue { return Country(DeviceFacts::Current().locale); }},
        {"getOperatingSystemVersion", TextOf(&DeviceFacts::operatingSystem)},
        {"getStandardizedTimeZoneId", TextOf(&DeviceFacts::timeZone)},
        {"isPackageInstalled",
            [](Arguments arguments) -> JavaValue {
                // The game itself is the one package that counts as installed.
                return arguments[0].To<std::string>() == DeviceFacts::Current().packageName;
            }},
        {"externalStorageAvailable", [](Arguments) -> JavaValue { return true; }},
        {"getAvailableStorage", available},
        {"getAvailableInternalStorageSize", available},
        {"getAvailableExternalStorageSize", available},
        {"getTotalInternalStorageSize", total},
        {"getTotalExternalStorageSize", total},
        {"update", [](Arguments) { return JavaValue(); }},
    };
}

Ref<JavaObject> MakeActivityPlugin()
{
    // Starts from the shared facts and adds what only the activity can do: opening other apps and
    // asking for permissions.
    Methods methods = Facts();
    methods["launchOtherApp"] = [](Arguments arguments) {
        Log::Plain("The phone would open the app {}", arguments[0].To<std::string>());
        return JavaValue();
    };
    methods["checkSelfPermission"] = [](Arguments) -> JavaValue { return true; };
    methods["shouldShowRequestPermissionRationale"] = [](Arguments) -> JavaValue { return false; };
    methods["requestPermissions"] = [](Arguments) {
        // The answer to a request is not its return value but a message to the scene, as the game
        // expects it from a phone. It says "True" whichever permission was asked for, in line with
        // `checkSelfPermission`.
        MainThread::Post([] {
            const std::string granted = "True";
            Scene::SendMessage(ActivityManager, "onRequestPermissionsResult", &granted);
        });
        return JavaValue();
    };
    return MakeRef<JavaObject>("dk.korvane.activity.ActivityPlugin", std::move(methods));
}

Ref<JavaObject> MakeDisplay()
{
    return MakeRef<JavaObject>("android.view.Display",
        Methods{{"getMetrics",
                    [](Arguments arguments) {
                        // The caller brings the object and the method fills it in; nothing is
                        // returned. `getRealSize` and `getMemoryInfo` work the same way.
                        const Ref<JavaObject> metrics = Argument(arguments, 0);
                        metrics->Set("xdpi", Screen::DotsPerInch());
                        metrics->Set("ydpi", Screen::DotsPerInch());
                        metrics->Set("densityDpi", static_cast<int32_t>(Screen::DotsPerInch()));
                        // Android counts density in multiples of 160 dots per inch: a screen of
                        // 320 has a density of 2.
                        metrics->Set("density", Screen::DotsPerInch() / 160.0f);
                        return JavaValue();
                    }},
            {"getRealSize",
                [](Arguments arguments) {
                    Argument(arguments, 0)->Set("x", int32_t(Screen::Width()));
                    Argument(arguments, 0)->Set("y", int32_t(Screen::Height()));
                    return JavaValue();
                }},
            {"getRotation", [](Arguments) -> JavaValue { return int32_t(0); }}});
}

// `getSystemService` hands this out for whatever service name it is given, so a second service
// would need a look at the argument there.
Ref<JavaObject> MakeActivityService()
{
    return MakeRef<JavaObject>(
        "android.app.ActivityManager", Methods{{"getMemoryInfo", [](Arguments arguments) {
                                                    // The page size is an `int64_t`, so the products are
                                                    // computed in 64 bits. With pages of 4096 bytes,
                                                    // 2097152 of them are 8 GiB; the threshold is then
                                                    // 512 MiB, and memory counts as low below that.
                                                    const int64_t page = sysconf(_SC_PAGESIZE);
                                                    const int64_t total = sysconf(_SC_PHYS_PAGES) * page;
                                                    const int64_t available = sysconf(_SC_AVPHYS_PAGES) * page;
                                                    const int64_t threshold = total / 16;
                                                    const Ref<JavaObject> info = Argument(arguments, 0);
                                                    info->Set("availMem", available);
                                                    info->Set("totalMem", total);
                                                    info->Set("threshold", threshold);
                                                    info->Set("lowMemory", available < threshold);
                                                    return JavaValue();
                                                }}});
}

Ref<JavaObject> MakeActivity()
{
    // Gives a new object of a class whose one method leads further.
    const auto leadsTo = [](const char* className, const char* method, Ref<JavaObject> (*make)()) {
        // Copies the two name pointers and the function pointer into the lambda, which outlives
        // this function; the names must therefore be literals. `make` runs at the inner call, so
        // each one gives a new object.
        return [=](Arguments) -> JavaValue {
            return MakeRef<JavaObject>(className, Methods{{method, [make](Arguments) -> JavaValue { return make(); }}});
        };
    };
    return MakeRef<JavaObject>("android.app.Activity",
        Methods{{"getWindowManager", leadsTo("android.view.WindowManager", "getDefaultDisplay", &MakeDisplay)},
            {"getSystemService", [](Arguments) -> JavaValue { return MakeActivityService(); }},
            {"getContentResolver",
                [](Arguments) -> JavaValue { return MakeRef<JavaObject>("android.content.ContentResolver"); }},
            {"getPackageName", TextOf(&DeviceFacts::packageName)},
            {"startActivity", [](Arguments arguments) {
                 // Relies on the "action" that `MakeIntent` stores in the intent.
                 Log::Plain("The phone would show {}", Argument(arguments, 0)->Get("action").To<std::string>());
                 return JavaValue();
             }}});
}

// Needs the action as the first argument and ignores any others. Categories and flags are accepted
// and dropped, because `startActivity` only logs the action.
Ref<JavaObject> MakeIntent(Arguments arguments)
{
    const auto accept = [](Arguments) { return JavaValue(); };
    auto intent = MakeRef<JavaObject>("android.content.Intent", Methods{{"addCategory", accept}, {"setFlags", accept}});
    intent->Set("action", arguments[0]);
    return intent;
}

/// A class whose objects only hold what others put into them.
Ref<JavaObject> RecordClass(const std::string& name)
{
    // The class and its objects share a name but are different objects: the class has the
    // constructor, and what it makes starts without methods or fields.
    return MakeRef<JavaObject>(
        name, Methods{{Java::Constructor, [name](Arguments) -> JavaValue { return MakeRef<JavaObject>(name); }}});
}

// Searches the tree depth first. An object that is no longer alive hides its children too, even if
// one of them has the name.
bool IsThere(const std::vector<std::unique_ptr<SceneObject>>& objects, std::string_view name)
{
    return std::any_of(objects.begin(), objects.end(), [name](const std::unique_ptr<SceneObject>& object) {
        return object->IsAlive() && (object->Name() == name || IsThere(object->Children(), name));
    });
}

// `message` is kept as a bare pointer until the main thread gets to it, so it must be a literal;
// the text is moved into the lambda. Without a text the message is sent with no argument.
void Tell(const char* message, std::optional<std::string> text)
{
    MainThread::Post([message, text = std::move(text)] {
        // Looked up when the message is due, not when it is posted, since the scene may have
        // changed in between.
        if (IsThere(Scene::Current().Roots(), ActivityManager))
            Scene::SendMessage(ActivityManager, message, text ? &*text : nullptr);
    });
}

} // namespace

void StandInPhone::AddClasses()
{
    auto player = MakeRef<JavaObject>(Java::PlayerClass);
    player->Set("currentActivity", MakeActivity());
    Java::Add(player);

    // The class offers just a constructor; the object that it makes carries the facts.
    Java::Add(MakeRef<JavaObject>("dk.korvane.SystemInfo", Methods{{Java::Constructor, [](Arguments) -> JavaValue {
                                                                        return MakeRef<JavaObject>(
                                                                            "dk.korvane.SystemInfo", Facts());
                                                                    }}}));
    Java::Add(MakeRef<JavaObject>("dk.korvane.player.PluginManager",
        Methods{{"instance", [](Arguments) -> JavaValue {
                     // The plugin is made together with the manager, so repeated `getPlugin` calls
                     // on one manager give the same object, while another call of `instance` makes
                     // a new pair. A name other than the plugin's class gives null.
                     return MakeRef<JavaObject>("dk.korvane.player.PluginManager",
                         Methods{{"getPlugin", [plugin = MakeActivityPlugin()](Arguments arguments) -> JavaValue {
                                      return arguments[0].To<std::string>() == plugin->ClassName() ? plugin : nullptr;
                                  }}});
                 }}}));

    CrashReportingPlugin::AddClass();

    // The game makes one of these and passes it to `getMetrics`, `getRealSize` or `getMemoryInfo`
    // to be filled.
    for (const char* const name :
        {"android.util.DisplayMetrics", "android.graphics.Point", "android.app.ActivityManager$MemoryInfo"})
        Java::Add(RecordClass(name));
    auto version = MakeRef<JavaObject>("android.os.Build$VERSION");
    // Read once, here, unlike the facts that are looked up at each call: the operating system must
    // be known before the classes are added.
    version->Set("SDK_INT", ApiLevel(DeviceFacts::Current().operatingSystem));
    Java::Add(version);
    auto context = MakeRef<JavaObject>("android.content.Context");
    context->Set("ACTIVITY_SERVICE", "activity");
    Java::Add(context);
    // Nobody has changed a setting: the default that is asked with is the answer.
    Java::Add(MakeRef<JavaObject>("android.provider.Settings$System",
        Methods{{"getInt", [](Arguments arguments) -> JavaValue { return arguments[2]; }}}));
    // The parts are dropped, and the `Uri` has no content; it only has to exist to be passed on.
    Java::Add(MakeRef<JavaObject>("android.net.Uri",
        Methods{{"fromParts", [](Arguments) -> JavaValue { return MakeRef<JavaObject>("android.net.Uri"); }}}));
    Java::Add(MakeRef<JavaObject>("android.content.Intent",
        Methods{{Java::Constructor, [](Arguments arguments) -> JavaValue { return MakeIntent(arguments); }}}));
}

// The focus travels as text, "1" or "0". The handler captures nothing and so doesn't depend on
// where this object lies.
StandInPhone::Activity::Activity(Event<bool>& focusChanged)
    : focusChange(focusChanged.Subscribe([](bool hasFocus) { Tell("onWindowFocusChanged", hasFocus ? "1" : "0"); }))
{
}

void StandInPhone::Activity::Return()
{
    Tell("onResume", std::nullopt);
}

} // namespace Engine
