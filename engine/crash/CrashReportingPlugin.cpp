/*
 * Registers a Java class whose constructor hands out objects that give the preferences as JSON
 * and, in development builds, crash on request. Each value is filtered by its kind and by a list
 * of keys that the application supplies through a callback. `AddClass` forgets that callback, so
 * `SetHarmlessTexts` has to come after it.
 */
#include "engine/crash/CrashReportingPlugin.h"

#include "engine/crash/internal/CrashSession.h"
#include "engine/device/Java.h"
#include "engine/storage/Preferences.h"

#include <algorithm>
#include <csignal>
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace Engine {

namespace {

std::function<std::vector<std::string>()> listHarmlessKeys;

// Asks twice with different defaults to learn the kind. A stored 7 reads as 7 both times; a text
// reads as 0 and then 1, so it goes on to the next test. A text that isn't listed gives null,
// which keeps its key in the result.
nlohmann::json ValueThatMayLeave(const std::string& key, const std::vector<std::string>& harmless)
{
    // A value of another kind reads as whichever default is offered.
    if (Preferences::GetInt(key, 0) == Preferences::GetInt(key, 1))
        return Preferences::GetInt(key);
    if (Preferences::GetFloat(key, 0.0f) == Preferences::GetFloat(key, 1.0f))
        return Preferences::GetFloat(key);
    if (std::ranges::count(harmless, key) > 0)
        return Preferences::GetText(key);
    return nullptr;
}

JavaValue GetPreferencesAsJson(JavaObject::Arguments)
{
    // Asked once for each request, so a changed list takes effect at the next one.
    const std::vector<std::string> harmless = listHarmlessKeys ? listHarmlessKeys() : std::vector<std::string>();
    nlohmann::json all = nlohmann::json::object();
    for (const std::string& key : Preferences::Keys())
        all[key] = ValueThatMayLeave(key, harmless);
    return ToOneLine(all);
}

#if QUARLOW_DEVELOPMENT

JavaValue ForceCrashNullPointer(JavaObject::Arguments)
{
    // Volatile twice: the compiler may neither assume that the pointer is null nor drop the read
    // whose result hardly matters.
    const volatile int32_t* volatile const nothing = nullptr;
    return int32_t{*nothing}; // NOLINT(clang-analyzer-core.NullDereference)
}

// The exception can't pass its `noexcept` caller, so it ends in `std::terminate`.
[[noreturn]] void ThrowForcedCrash()
{
    throw std::runtime_error("A crash was forced");
}

/// As on a phone, nothing catches it on its way out of the plugin.
JavaValue ForceCrashThrowException(JavaObject::Arguments) noexcept
{
    ThrowForcedCrash();
}

JavaValue ForceCrashRaiseException(JavaObject::Arguments)
{
    // Returns only if the signal is ignored or its handler lets the program go on; the call then
    // gives an empty value.
    std::raise(SIGFPE);
    return {};
}

JavaValue ForceCrashNative(JavaObject::Arguments)
{
    __builtin_trap();
}

#endif

JavaValue MakeCrashReportingPlugin(JavaObject::Arguments)
{
    JavaObject::Methods methods = {{"getPreferencesAsJson", GetPreferencesAsJson}};
#if QUARLOW_DEVELOPMENT
    methods["forceCrashNullPointer"] = ForceCrashNullPointer;
    methods["forceCrashThrowException"] = ForceCrashThrowException;
    methods["forceCrashRaiseException"] = ForceCrashRaiseException;
    methods["forceCrashNative"] = ForceCrashNative;
#endif
    return MakeRef<JavaObject>(CrashReportingPlugin::ClassName, std::move(methods));
}

} // namespace

void CrashReportingPlugin::SetHarmlessTexts(std::function<std::vector<std::string>()> listKeys)
{
    listHarmlessKeys = std::move(listKeys);
}

void CrashReportingPlugin::AddClass()
{
    listHarmlessKeys = nullptr;
    Java::Add(MakeRef<JavaObject>(ClassName, JavaObject::Methods{{Java::Constructor, MakeCrashReportingPlugin}}));
}

} // namespace Engine
